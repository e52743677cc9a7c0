/*
 * Composes the short sounds of the game from synthesized instruments. Each recipe creates a clip
 * of fixed length, mixes its voices in with a start in seconds, a gain and a pan, then passes it
 * through one of two shared rooms and fades out the end. Strum and Chord add runs and chords of
 * koto tones to the clip they are given. The clips don't loop, so a voice that rings past the end
 * is cut off there. Where chance is used the seed is fixed, so a sound comes out alike each time.
 */
using Shogi.Tools.Sounds.Instruments;

namespace Shogi.Tools.Sounds;

/// <summary>The short sounds of the game, by the names under which it asks for them.</summary>
public static class Effects
{
    private static readonly Room Small = new(.32, .55, .8);
    private static readonly Room Hall = new(1.1, .6, 1.3);

    /// <summary>
    /// The values are functions, so a sound is computed only when its entry is called, and again on
    /// each call. Names must match exactly, including case.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Clip>> All { get; } = new Dictionary<string, Func<Clip>>(StringComparer.Ordinal)
    {
        ["SE_Button"] = Button,
        ["SE_Koma"] = () => OnBoard(Wood.Clap()),
        ["SE_Win"] = Win,
        ["SE_Lose"] = Lose,
        ["SE_Zevovu_1"] = () => Insight("E5", "B5", "F#6"),
        ["SE_Zevovu_2"] = () => Insight("A5", "C#6", "E6", "A6"),
        ["SE_Event_Drawer"] = Drawer,
        ["SE_Daily_Stamp"] = Stamp,
        ["SE_Avatar_Change"] = Dress,
        ["SE_Item_Get"] = Reward,
        ["SE_Omikuji"] = Fortune,
        ["SE_Senkei"] = Formation,
        ["SE_Furikoma"] = Toss,
        ["SE_Shishiodoshi"] = BambooFountain,
        // The formal set is larger and lies on a heavier board, the calligrapher's is fine and lively.
        ["SE_KinkiKoma"] = () => OnBoard(Wood.Clap(size: 1.17, liveliness: 1.25, brightness: .86, gapMilliseconds: 5.2)),
        ["SE_MinaseKoma"] = () => OnBoard(Wood.Clap(size: .86, liveliness: .85, brightness: 1.18, gapMilliseconds: 3.3)),
        ["SE_ReleasePiece"] = Release,
        ["SE_PromoteStackShogi"] = Promote,
        ["SE_Gacha_Wait"] = BoxWaits,
        ["SE_Gacha_Open_Box"] = BoxOpens,
        ["SE_Gacha_Appear_Item"] = () => Sparkle(["D6", "E6", "A6", "B6", "D7", "E7", "A7"], .062),
        ["SE_Gacha_Open_Item"] = ItemTurns,
        ["SE_Gacha_Promote"] = ItemShines,
        ["SE_OnlineBattleStart"] = BattleStarts,
        ["SE_CompleteBuildCastle"] = CastleStands,
    };

    /// <summary>
    /// Shared by the three piece sounds, which differ only in the clap they pass in.
    /// </summary>
    private static Clip OnBoard(double[] clap) => Small.Around(new Clip(.46).Add(clap), .42, .11).FadeOut(.12);

    /// <summary>
    /// The higher knock follows the lower by a millisecond and sits to the right, so both are heard
    /// as one click.
    /// </summary>
    private static Clip Button() =>
        Small.Around(new Clip(.22).Add(Wood.Knock(640, .045, .55)).Add(Wood.Knock(1480, .020, .35), .001, .35), .25, .05).FadeOut(.06);

    /// <summary>
    /// A run of seven tones leads to three beats at .40, .86 and 1.16 s, each a drum and a chord on
    /// the same instant. The last tone of the run starts at .312 s, so a longer or slower run would
    /// collide with the first beat.
    /// </summary>
    private static Clip Win()
    {
        var clip = new Clip(3.6);
        Strum(clip, 0, .052, .62, "D4", "E4", "F#4", "A4", "B4", "D5", "E5");
        clip.Add(Drums.Taiko(force: .75), .40, .55);
        Chord(clip, .40, .85, "D4", "A4", "F#5", "A5");
        clip.Add(Drums.Taiko(88, .5), .86, .38);
        Chord(clip, .86, .65, "E5", "B5");
        clip.Add(Drums.Taiko(force: .95), 1.16, .7);
        Chord(clip, 1.16, .95, "D4", "A4", "D5", "F#5", "D6");
        clip.Add(Flute.Play([new(Pitch.Of("A5"), .30), new(Pitch.Of("B5"), .16), new(Pitch.Of("D6"), 1.25, .8)]), .86, .30, .25);
        clip.Add(Bells.Chime(Pitch.Of("D7"), 1.6), 1.18, .10, -.3);
        return Hall.Around(clip, .3, .22).FadeOut(.7);
    }

    /// <summary>
    /// The tones fall .34 s apart, then the last step waits .54 s. D4, D3 and A3 come within .08 s
    /// of each other and close the phrase as a loosely spread chord.
    /// </summary>
    private static Clip Lose()
    {
        var clip = new Clip(3.4);
        clip.Add(Koto.Pluck(Pitch.Of("A4"), .6), 0, .8, -.1);
        clip.Add(Koto.Pluck(Pitch.Of("G4"), .5), .34, .8, -.1);
        clip.Add(Koto.Pluck(Pitch.Of("E4"), .55), .68, .8, -.1);
        clip.Add(Koto.Pluck(Pitch.Of("D4"), .55), 1.22, .8, .1);
        clip.Add(Koto.Pluck(Pitch.Of("D3"), .55), 1.24, .8, .1);
        clip.Add(Koto.Pluck(Pitch.Of("A3"), .4), 1.30, .6, .1);
        clip.Add(Flute.Play([new(Pitch.Of("E5"), .5, .5), new(Pitch.Of("D5"), 1.2, .45)]), .70, .30, .2);
        return Hall.Around(clip, .3, .25).FadeOut(.8);
    }

    /// <summary>The assistant thinks in soft glass.</summary>
    private static Clip Insight(params string[] tones)
    {
        var clip = new Clip(1.5);
        for (int i = 0; i < tones.Length; i++)
        {
            double hz = Pitch.Of(tones[i]);
            // Chimes alternate between pan -.4 and .4, and the bowl an octave below takes the
            // opposite side, so every tone spreads over both.
            clip.Add(Bells.Chime(hz, 1.3, .6), i * .085, .6, (i % 2 * .8) - .4);
            clip.Add(Bells.Bowl(hz / 2, 1.2, .3), i * .085, .35, .4 - (i % 2 * .8));
        }
        return Hall.Around(clip, .2, .30).FadeOut(.5);
    }

    private static Clip Drawer()
    {
        var clip = new Clip(.95);
        clip.Add(Air.Slide(.42), 0, 3.2);
        // The drawer hits its stop at .42 s, the same figure that the slide gets, so the two
        // should be changed together. The lighter knocks after it are the contents settling on
        // either side.
        clip.Add(Wood.Knock(235, .12, 1.1), .42, .8);
        clip.Add(Wood.Knock(610, .06, .6), .424, .35);
        clip.Add(Wood.Knock(900, .04, .5), .50, .14, .3);
        clip.Add(Wood.Knock(1040, .04, .5), .55, .09, -.3);
        return Small.Around(clip, .4, .14).FadeOut(.2);
    }

    private static Clip Stamp()
    {
        var clip = new Clip(1.3);
        // Two knocks a millisecond apart make one thud with both a deep and a harder part. The
        // chimes wait until .16 s so as not to blur it.
        clip.Add(Wood.Knock(128, .13, 1.8), 0, 1.1);
        clip.Add(Wood.Knock(340, .07, 1.1), .001, .5);
        clip.Add(Air.Whoosh(.09, 2400, 900), 0, .10);
        clip.Add(Bells.Chime(Pitch.Of("A6"), .9, .5), .16, .60, .2);
        clip.Add(Bells.Chime(Pitch.Of("D7"), .9, .5), .24, .52, -.2);
        return Small.Around(clip, .4, .12).FadeOut(.4);
    }

    private static Clip Dress()
    {
        var clip = new Clip(1.1);
        clip.Add(Air.Whoosh(.24, 900, 3200), 0, .55, -.3);
        // The second whoosh starts at .15 s on the other side and runs down in pitch where the
        // first runs up, so the movement seems to cross and return.
        clip.Add(Air.Whoosh(.22, 3000, 1100, seed: 6), .15, .45, .3);
        clip.Add(Koto.Pluck(Pitch.Of("A5"), .5), .27, .55, .1);
        clip.Add(Koto.Pluck(Pitch.Of("E6"), .5), .34, .5, -.1);
        return Small.Around(clip, .3, .18).FadeOut(.4);
    }

    private static Clip Reward()
    {
        var clip = new Clip(1.5);
        clip.Add(Bells.Coin(), 0, .26, -.2);
        clip.Add(Bells.Coin(1.06), .07, .30, .2);
        // The koto tones rise .08 s apart, from the middle to the left and then to the right,
        // while the two coins are still close to the start.
        clip.Add(Koto.Pluck(Pitch.Of("D5"), .7), .05, .6);
        clip.Add(Koto.Pluck(Pitch.Of("A5"), .7), .13, .6, -.15);
        clip.Add(Koto.Pluck(Pitch.Of("D6"), .8), .21, .65, .15);
        return Hall.Around(clip, .25, .14).FadeOut(.5);
    }

    /// <summary>A wooden box of bamboo sticks is shaken until one falls out.</summary>
    private static Clip Fortune()
    {
        var clip = new Clip(2.3);
        // The order of the draws is part of the sound: one more or one fewer call changes every
        // knock after it.
        var random = new Random(17);
        for (int shake = 0; shake < 4; shake++)
            for (int stick = 0; stick < 15; stick++)
            {
                // Odd shakes come .02 s late, which gives an uneven swing: they start at 0, .29,
                // .54 and .83 s. Each spreads its fifteen knocks over .10 s, so the rattling is
                // over by .93 s and the falling stick at 1.24 s is heard alone.
                double at = (shake * .27) + (random.NextDouble() * .10) + (shake % 2 * .02);
                clip.Add(Wood.Knock(820 + (900 * random.NextDouble()), .03, .35), at, .16 + (.20 * random.NextDouble()), (random.NextDouble() * 1.2) - .6);
            }
        // The stick lands and bounces twice, each time weaker and after a shorter wait.
        clip.Add(Wood.Knock(960, .09, .4), 1.24, .60);
        clip.Add(Wood.Knock(1010, .06, .4), 1.36, .35, .2);
        clip.Add(Wood.Knock(990, .05, .4), 1.43, .18, .3);
        clip.Add(Bells.Chime(Pitch.Of("E6"), 1.2, .5), 1.50, .20);
        return Small.Around(clip, .4, .16).FadeOut(.5);
    }

    private static Clip Formation()
    {
        var clip = new Clip(2.0);
        clip.Add(Wood.Clappers(), 0, .26);
        // The seven tones start between .16 and .376 s, so the single high tone at .43 s tops the
        // run.
        Strum(clip, .16, .036, .62, "E4", "A4", "B4", "D5", "E5", "A5", "B5");
        clip.Add(Koto.Pluck(Pitch.Of("E6"), .8), .43, .7);
        return Hall.Around(clip, .3, .18).FadeOut(.6);
    }

    /// <summary>Five pawns tumble over the cloth; each bounces a little lower and quicker.</summary>
    private static Clip Toss()
    {
        var clip = new Clip(1.25);
        var random = new Random(23);
        for (int piece = 0; piece < 5; piece++)
        {
            // The pieces land at least .034 s apart on average, and each has its own gap, so their
            // bounces don't fall into step.
            double at = .01 + (piece * .034) + (random.NextDouble() * .03), gap = .11 + (.06 * random.NextDouble()), force = 1;
            double pan = (piece * .35) - .7, size = .78 + (.12 * random.NextDouble());
            for (int bounce = 0; bounce < 5; bounce++)
            {
                clip.Add(Wood.Clap(force, size, .6, .85, 2 + (2 * random.NextDouble())), at, .5, pan);
                at += gap;
                // With a first gap of .11 s the next are .068, .042 and .026 s, while the force
                // falls from 1 to about .07 at the fifth bounce. Even the latest bounce comes
                // before .56 s, which leaves room for the fade.
                gap *= .62;
                force *= .52;
            }
        }
        return Small.Around(clip, .35, .12).FadeOut(.25);
    }

    private static Clip BambooFountain()
    {
        var clip = new Clip(2.6);
        double[] water = Air.Trickle(2.4);
        // The water swells over the first 9000 samples, about .2 s, because it would otherwise
        // start with a jump. The divisor must stay a double, or whole division would keep the
        // swell silent until its end.
        for (int i = 0; i < water.Length; i++) water[i] *= Math.Min(1, i / 9000.0);
        clip.Add(water, 0, .60, .25);
        // The bamboo strikes at .42 s, after the water has reached its full level, and the knock
        // on the same instant sharpens the attack.
        clip.Add(Modes.Ring(Modes.Blow(.7), .8, new Mode(412, .24, 1), new Mode(1135, .13, .45), new Mode(1990, .07, .28), new Mode(3050, .04, .16)), .42, 1);
        clip.Add(Wood.Knock(1720, .03, .3), .42, .25);
        return Hall.Around(clip, .4, .30).FadeOut(.9);
    }

    private static Clip Release()
    {
        var clip = new Clip(.6);
        // Three claps of force 1, .45 and .2 with waits of .085 and .05 s let the pieces come to
        // rest.
        clip.Add(Wood.Clap(1, 1.3, .9, .7, 6));
        clip.Add(Wood.Clap(.45, 1.2, .7, .7, 3), .085, 1, .15);
        clip.Add(Wood.Clap(.2, 1.15, .6, .7, 3), .135, 1, -.1);
        return Small.Around(clip, .35, .10).FadeOut(.2);
    }

    private static Clip Promote()
    {
        var clip = new Clip(1.2);
        clip.Add(Air.Whoosh(.2, 700, 2600), 0, .5);
        clip.Add(Wood.Clap(), .14, .13);
        // The three tones rise .06 s apart and move from left to right, just after the quiet clap
        // at .14 s.
        clip.Add(Koto.Pluck(Pitch.Of("B4"), .8), .15, .5, -.2);
        clip.Add(Koto.Pluck(Pitch.Of("E5"), .8), .21, .5);
        clip.Add(Koto.Pluck(Pitch.Of("B5"), .8), .27, .55, .2);
        return Hall.Around(clip, .3, .12).FadeOut(.45);
    }

    private static Clip BoxWaits()
    {
        var clip = new Clip(2.9);
        double at = 0;
        // The strokes quicken and swell: the wait shrinks from .21 s towards .12 s and the force
        // grows from .30 to below .94. The wait stays positive up to the limit of 2.0 s, so the
        // loop ends; a later limit or steeper factor must keep it so.
        for (int stroke = 0; at < 2.0; stroke++)
        {
            clip.Add(Drums.Taiko(92, .30 + (.32 * at), .5), at, .55, stroke % 2 == 0 ? -.15 : .15);
            at += .21 - (.045 * at);
        }
        string[] tones = ["A5", "B5", "E6", "B5"];
        // Twenty chimes .105 s apart end at 1.995 s, together with the drum roll, and their
        // strength climbs from .15 to .53. Tones repeat every four and pans every three, so the
        // same pair returns only after twelve.
        for (int i = 0; i < 20; i++)
            clip.Add(Bells.Chime(Pitch.Of(tones[i % 4]), .8, .15 + (.02 * i)), i * .105, .24, (i % 3 * .5) - .5);
        return Hall.Around(clip, .3, .22).FadeOut(.7);
    }

    private static Clip BoxOpens()
    {
        var clip = new Clip(1.7);
        clip.Add(Air.Slide(.16, 760, 9), 0, 1.2);
        clip.Add(Wood.Knock(310, .10, .8), .15, .28);
        clip.Add(Air.Whoosh(.45, 600, 4200, .9), .14, .45);
        // The last of the six tones starts at .31 s, just before the three chimes that ring
        // together at .34 s.
        Strum(clip, .20, .022, .55, "D5", "E5", "A5", "B5", "D6", "E6");
        foreach (string tone in new[] { "D6", "A6", "E7" }) clip.Add(Bells.Chime(Pitch.Of(tone), 1.3, .5), .34, .16);
        return Hall.Around(clip, .3, .2).FadeOut(.6);
    }

    private static Clip Sparkle(string[] tones, double step)
    {
        var clip = new Clip(1.5);
        // The pan goes through -.6, 0 and .6 in turn, so neighbouring tones never share a place.
        for (int i = 0; i < tones.Length; i++)
            clip.Add(Bells.Chime(Pitch.Of(tones[i]), 1.0, .6), i * step, .4, (i % 3 * .6) - .6);
        return Hall.Around(clip, .2, .2).FadeOut(.5);
    }

    private static Clip ItemTurns()
    {
        var clip = new Clip(1.2);
        // The gain of .12 keeps the clap a faint touch under the tones.
        clip.Add(Wood.Clap(.9, .9), 0, .12);
        clip.Add(Koto.Pluck(Pitch.Of("A5"), .8), .03, .6, -.1);
        clip.Add(Koto.Pluck(Pitch.Of("E6"), .8), .10, .55, .1);
        clip.Add(Bells.Chime(Pitch.Of("A6"), .9, .5), .10, .14);
        return Hall.Around(clip, .3, .14).FadeOut(.45);
    }

    private static Clip ItemShines()
    {
        var clip = new Clip(2.4);
        // Ten tones .04 s apart run until .36 s, and drum and chord answer at .42 s. The chimes
        // follow .02 s later so that the stroke keeps its edge.
        Strum(clip, 0, .040, .6, "D4", "E4", "A4", "B4", "D5", "E5", "A5", "B5", "D6", "E6");
        clip.Add(Drums.Taiko(force: .9), .42, .6);
        Chord(clip, .42, .85, "A4", "E5", "A5");
        foreach (string tone in new[] { "A6", "E7", "B6" }) clip.Add(Bells.Chime(Pitch.Of(tone), 1.7, .5), .44, .15);
        return Hall.Around(clip, .3, .2).FadeOut(.8);
    }

    private static Clip BattleStarts()
    {
        var clip = new Clip(2.5);
        // The first wait is .36 s and the next two .24 s, so the drums press forward until the two
        // clappers, set to opposite sides, answer.
        foreach (var (at, force) in new[] { (0, .8), (.36, .65), (.60, .7), (.84, 1.0) }) clip.Add(Drums.Taiko(force: force), at, 1.6);
        clip.Add(Wood.Clappers(), 1.26, .20, -.15);
        clip.Add(Wood.Clappers(1.01), 1.62, .25, .15);
        return Hall.Around(clip, .35, .2).FadeOut(.7);
    }

    private static Clip CastleStands()
    {
        var clip = new Clip(4.4);
        // Three beams are set down .26 s apart, each about a whole tone higher than the one
        // before. The quieter knock at three times the pitch gives each its woody top.
        foreach (var (at, hz) in new[] { (0, 150), (.26, 168), (.52, 189) })
        {
            clip.Add(Wood.Knock(hz, .2, 1.2), at, .5);
            clip.Add(Wood.Knock(hz * 3, .07, .5), at, .13);
        }
        // The run ends with a tone at 1.085 s and leads into the beat at 1.20 s, where drum, chord
        // and flute enter together. The chords then keep .4 s apart up to the last one at 2.00 s.
        Strum(clip, .86, .045, .6, "D4", "E4", "A4", "B4", "D5", "E5");
        clip.Add(Drums.Taiko(force: .9), 1.20, .6);
        Chord(clip, 1.20, .85, "D4", "A4", "D5", "A5");
        Chord(clip, 1.60, .7, "E5", "B5");
        clip.Add(Drums.Taiko(force: 1), 2.00, .7);
        Chord(clip, 2.00, .95, "D4", "A4", "D5", "F#5", "D6");
        clip.Add(Flute.Play([new(Pitch.Of("D5"), .4), new(Pitch.Of("E5"), .4), new(Pitch.Of("A5"), 1.3, .8)]), 1.20, .32, .2);
        clip.Add(Bells.Bowl(Pitch.Of("D5"), 3, .5), 2.02, .14, -.2);
        return Hall.Around(clip, .3, .22).FadeOut(.9);
    }

    /// <summary>
    /// Adds the tones one after another, growing louder and moving from left to right. Of seven
    /// tones the first has .7 of the force at pan -.3 and the last about .96 at pan .21. The
    /// products start with a fraction, so the division by the count isn't a whole one.
    /// </summary>
    private static void Strum(Clip clip, double at, double step, double force, params string[] tones)
    {
        for (int i = 0; i < tones.Length; i++)
            clip.Add(Koto.Pluck(Pitch.Of(tones[i]), force * (.7 + (.3 * i / tones.Length))), at + (i * step), .5, (i * .6 / tones.Length) - .3);
    }

    /// <summary>
    /// Starts the tones .009 s apart, close enough to be heard as one chord but not as a hard
    /// block. All have the same force; four tones lie at pans -.2, -.075, .05 and .175.
    /// </summary>
    private static void Chord(Clip clip, double at, double force, params string[] tones)
    {
        for (int i = 0; i < tones.Length; i++)
            clip.Add(Koto.Pluck(Pitch.Of(tones[i]), force), at + (i * .009), .5, (i * .5 / tones.Length) - .2);
    }
}
