/*
 * Composes the background music in code and renders it to clips. Program picks an entry of All and
 * calls it; the method makes a Band, lays parts on it by bar number and hands it to Finish, which
 * puts the band's loop in a room. Tunes use the notation of Score in bars of four beats, and chord
 * rows name one chord per bar. Sections follow each other closely, so a change of length in one
 * moves the bar numbers of those after it. Parts must be on the band before Finish runs.
 */
using Shogi.Tools.Sounds.Instruments;

namespace Shogi.Tools.Sounds.Music;

/// <summary>The four loops. Each has a first and a second theme, comes back to the first and ends in a pause, in which it starts again.</summary>
public static class Songs
{
    /// <summary>
    /// The key is also the name of the .ogg file that Program writes and the argument that selects
    /// it, compared by exact case. The values are methods and not clips, so that only the chosen
    /// songs are rendered.
    /// </summary>
    public static IReadOnlyDictionary<string, Func<Clip>> All { get; } = new Dictionary<string, Func<Clip>>(StringComparer.Ordinal)
    {
        ["BGM_Title"] = Welcome,
        ["BGM_Taikyoku"] = Thinking,
        ["BGM_StackShogiTitle"] = Playground,
        ["BGM_StackShogiPlay"] = Stacking,
    };

    /// <summary>
    /// These helpers go to Beat as methods, so that it can ask for a strike at the force it needs,
    /// while Once gets a finished sound such as Pon(.4).
    /// </summary>
    private static double[] Tick(double force) => Wood.Knock(1080, .035, .4, force);

    private static double[] Tock(double force) => Wood.Knock(760, .045, .45, force);

    private static double[] Pon(double force) => Drums.HandDrum(force: force);

    private static double[] Don(double force) => Drums.Taiko(70, force, .8);

    /// <summary>
    /// The second number follows from the force, .5 giving 3 + 500 = 503, so a strike of equal
    /// force gets the same number again.
    /// </summary>
    private static double[] Shake(double force) => Drums.Shaker(force, 3 + (int)(force * 1000));

    /// <summary>The curtain is drawn aside: warm, unhurried, a tune one can hum.</summary>
    private static Clip Welcome()
    {
        // Eight bars, to match the eight chords of home. The space that ends the first half is
        // needed: Score splits at spaces and would refuse "|A4/1" as a tone.
        const string theme =
            "A4/1 B4/1 D5/1.5 B4/.5 | A4/3 F#4/1 | E4/1 F#4/.5 A4/.5 B4/1 A4/1 | F#4/.5 E4/3.5 | " +
            "A4/1 B4/1 D5/1.5 E5/.5 | F#5/2 E5/.5 D5/.5 B4/1 | A4/1 B4/.5 A4/.5 F#4/1 E4/1 | D4/4";
        // Has the same eight bars as theme, since both sound together from bar 26. It rests for
        // the last half beat of its fourth bar and the last beat of its eighth, where the koto's
        // tone is held.
        const string themeHigh =
            "A5/1 B5/1 D6/1.5 B5/.5 | A5/3 F#5/1 | E5/1 F#5/.5 A5/.5 B5/1 A5/1 | F#5/.5 E5/3 -/.5 | " +
            "A5/1 B5/1 D6/1.5 B5/.5 | A5/2 B5/.5 A5/.5 F#5/1 | E5/1 F#5/.5 E5/.5 D5/1 B4/1 | D5/3 -/1";
        const string second =
            "F#5/2 E5/1 D5/1 | B4/4 | D5/1 E5/.5 D5/.5 B4/1 A4/1 | A4/4 | " +
            "F#5/1.5 A5/.5 F#5/1 E5/1 | D5/1 E5/1 B4/2 | A4/1 B4/.5 D5/.5 E5/1 D5/1 | E5/4";
        const string home = "D Bm G A D Bm Em D", away = "Bm G D A Bm G Em A";

        // The second number matches the length in bars: the last part starts at bar 34 and has
        // four, 34 + 4 = 38. The other songs keep to the same sum, so an added section must raise
        // it.
        var band = new Band(76, 38, seed: 5);
        // Two bars of chords lead in. In the second the koto rests for two beats and then plays
        // four tones of half a beat, 2 + 4 x .5 = 4, up to the theme at bar 2.
        band.Chords(0, "D D", "0-1-2-3-")
            .Koto(1, "-/2 A4/.5 B4 D5 E5", .34, -.15, .5);

        band.Koto(2, theme, .52, -.12)
            .Chords(2, home, "0--1-2--", .30);

        band.Flute(10, themeHigh, .23)
            .Chords(10, home, "0-1-2342", .30)
            .Beat(10, 8, "o-------", Don, .22);

        // The flute answers where the koto holds one tone through a bar, in the second, fourth and
        // eighth bars of the tune: 18 + 1, 18 + 3 and 18 + 7. Its first beat is a rest, so the
        // held tone is heard alone first.
        band.Koto(18, second, .50, -.12, .68)
            .Chords(18, away, "0--2-3--", .30)
            .Flute(19, "-/1 F#5/1.5 A5/.5 B5/1", .17)
            .Flute(21, "-/1 E5/1 F#5/.5 E5/1.5", .17)
            .Flute(25, "-/1 A5/1 B5/1 A5/1", .17)
            .Beat(18, 8, "------o-", Pon, .26, .3);

        band.Koto(26, theme, .46, -.12, .7)
            .Flute(26, themeHigh, .19)
            .Chords(26, home, "0-1-2342", .28)
            .Beat(26, 8, "x---o---", Don, .22)
            .Beat(26, 8, "------o-", Pon, .24, .3);

        // Two bars of tune, a held chord, then a bar in which nothing new starts; the chord row
        // has only three names for that reason. The bowl joins the koto's D5 at bar 36.
        band.Koto(34, "B4/1 A4/1 F#4/1 E4/1 | D4/1.5 E4/.5 F#4/1 A4/1 | D4+A4+D5/4 | -/4", .46, -.12, .55)
            .Chords(34, "G A D", "0--1-2--", .28)
            .Once(36, 0, Bells.Bowl(Pitch.Of("D5"), 4, .4), .07, .3);
        return Finish(band, 1.9);
    }

    /// <summary>For the game itself: few tones and much air between them, so that nothing asks for attention.</summary>
    private static Clip Thinking()
    {
        var band = new Band(56, 34, seed: 9, looseness: .03);
        // A length holds until another is written, so in "E4/3 D4/.5 E4" the last tone also gets
        // half a beat and the bar makes 4. The ^ of "A4^/3" stands before the slash because Score
        // looks for it at the end of the tone.
        band.Koto(0, "-/1 B4/1.5 A4/.5 G4/1 | E4/3 D4/.5 E4 | -/4 | -/2 G4/1 A4", .46, -.1, .5)
            .Koto(4, "B4/3 D5/1 | B4/1.5 A4/.5 G4/1 A4 | E4/4 | -/4", .46, -.1, .5)
            .Koto(8, "-/1 E5/1.5 D5/.5 B4/1 | D5/2 B4/1 A4 | G4/1 A4^/3 | -/4", .46, -.1, .52)
            .Koto(12, "-/1 A4 G4 E4 | D4/2 E4/1 G4 | E4/4 | -/4", .46, -.1, .48);
        band.Chords(0, "E5 E5 A5 D5 E5 G5 E5 E5 A5 G5 D5 A5 D5 G5 E5 E5", "0---1--- 0------- 0----1-2 0-----1-", .34, .12, .40, .55);

        // The flute tells the same in one long breath; the strings only mark the ground.
        band.Flute(16, "B4/4 | D5/2 E5/2 | B4/3 -/1 | -/4 | G5/3 E5/1 | D5/1 E5/1 B4/2 | A4/2 B4/2 | -/4", .21)
            .Chords(16, "E5 G5 E5 E5 A5 G5 D5 E5", "0---2--- 0------- 0--1--2- 0-------", .34, .12, .40, .55)
            .Koto(19, "-/1 E4/.5 G4 A4/1 B4", .34, -.1, .42)
            .Koto(23, "-/2 B4/1 C5", .34, -.1, .42);

        // A cloud passes: two strings are tuned a half tone lower.
        band.Koto(24, "E5/2 F5/.5 E5 C5/1 | B4/3 A4/1 | F4/1 E4/3 | -/4", .46, -.1, .5)
            .Chords(24, "A5 E5 E5 E5", "0---1--- 0-------", .34, .12, .40, .55);

        // Six bars, the last two of them rests. The four chords end with bar 31 and the single one
        // below fills bar 32, so that nothing new starts in bar 33.
        band.Koto(28, "B4/3 D5/1 | B4/1 A4 G4/2 | E4/1.5 G4/.5 D4/2 | E4/4 | -/4 | -/4", .46, -.1, .48)
            .Chords(28, "E5 G5 D5 E5", "0---1--- 0-------", .34, .12, .38, .55);

        band.Chords(32, "E5", "0-1-----", .30, .12, .32, .5);
        foreach (int bar in new[] { 0, 8, 16, 24, 28 }) band.Once(bar, 0, Bells.Bowl(Pitch.Of("E4"), 7, .45), .10, .35);
        // These bars follow the tune: it rests in 2, 11, 15 and 27 and holds an E4 in 6 and 31,
        // while in 19 the flute rests and the koto fills in. If a phrase moves, its bar here must
        // move too.
        foreach (int bar in new[] { 2, 6, 11, 15, 19, 27, 31 }) band.Once(bar, 2, Pon(.4), .24, .3).Once(bar, 3, Don(.35), .32);
        return Finish(band, 2.6);
    }

    /// <summary>Children pile up pieces after school.</summary>
    private static Clip Playground()
    {
        const string theme =
            "G4/.5 B4 D5/1 E5/.5 D5 B4/1 | A4/.5 B4 A4 G4 E4/1 -/1 | G4/.5 A4 B4/1 A4/.5 B4 D5/1 | B4/.5 A4 G4 B4 A4/1 -/1 | " +
            "G4/.5 B4 D5/1 E5/.5 D5 B4/1 | E5/.5 G5 E5 D5 B4/1 -/1 | A4/.5 B4 D5/1 B4/.5 A4 E4/1 | G4/2 -/2";
        const string second =
            "E5/1.5 D5/.5 B4/1 D5 | E5/1 G5 E5/2 | D5/1.5 B4/.5 A4/1 B4 | D5/3 -/1 | " +
            "E5/1.5 G5/.5 A5/1 G5 | E5/1 D5 B4/2 | A4/1 B4 D5 E5 | D5/3 -/1";
        const string home = "G Em G D G C D G", away = "Em C G D Em C Am D";

        var band = new Band(104, 44, seed: 13);
        // Tick runs through all 44 bars, but Tock covers 2 to 39 (2 + 38 = 40), so that it is gone
        // when the closing phrase begins.
        band.Chords(0, "G C G D", "0-3-2-3-", .34, .15, .45, .8, true)
            .Beat(0, 44, "--o---o-", Tick, .10, .4)
            .Beat(2, 38, "o---o---", Tock, .06, -.4);

        band.Koto(4, theme, .50, -.12, .66)
            .Chords(4, home, "0-3-2-3-", .32, .15, .45, .8, true);

        band.Koto(12, theme, .48, -.12, .68)
            .Chords(12, home, "0-3-2-3-", .32, .15, .45, .8, true)
            .Flute(12, "B5/2 G5/2 | E5/3 -/1 | D5/2 G5/2 | A5/3 -/1 | B5/2 G5/2 | G5/1 E5 D5/2 | A5/2 E5/2 | G5/2 -/2", .16)
            .Beat(12, 8, "x-----o-", Pon, .29, .2);

        // In bars 23 and 27 the flute holds D5 for three beats and breathes for one. The koto's
        // run takes the last two beats of each, the second time falling towards the G4 that opens
        // the theme at bar 28.
        band.Flute(20, second, .23)
            .Chords(20, away, "0-2-3-4-", .34, .15, .48, .8, true)
            .Koto(23, "-/2 A4/.5 B4 D5 A5", .36, -.12, .5)
            .Koto(27, "-/2 F#5/.5 E5 D5 A4", .36, -.12, .5)
            .Beat(20, 8, "o---o---", Don, .20);

        band.Koto(28, theme, .50, -.12, .7)
            .Chords(28, home, "0-3-2-3-", .32, .15, .45, .8, true)
            .Beat(28, 8, "x-----o-", Pon, .29, .2)
            .Beat(28, 8, "x---o---", Don, .20);

        // A dash without a slash rests for the length in force: "B4/.5 - B4 - D5/1 -/1" makes 4 x
        // .5 + 1 + 1 = 4 beats. No chords sound here, and this Tock comes on top of the one begun
        // at bar 2.
        band.Koto(36, "B4/.5 - B4 - D5/1 -/1 | A4/.5 - A4 - B4/1 -/1 | G4/.5 - G4 - A4/1 -/1 | E4/.5 G4 A4 B4 D5/1 -/1", .42, -.12, .6, 1, true)
            .Beat(36, 4, "x-x-xox-", Tock, .07, -.3);
        band.Koto(40, "G5/.5 E5 D5/1 B4/.5 A4 G4/1 | A4/.5 B4 D5/1 E5/1 D5 | G4+D5+G5/2 -/2 | -/4", .46, -.12, .62)
            .Chords(40, "C D G", "0-3-2-3-", .32, .15, .45, .8, true);
        return Finish(band, 1.3);
    }

    /// <summary>The tower grows: a bouncing bass under short calls, with a wide second theme to breathe in.</summary>
    private static Clip Stacking()
    {
        const string theme =
            "A4/.5 C5 D5 E5 - D5 C5/1 | A4/1 G4/.5 A4 -/2 | A4/.5 C5 D5 E5 G5/1 E5 | D5/1.5 C5/.5 D5/2 | " +
            "E5/.5 G5 A5 G5 E5/1 D5 | C5/.5 D5 C5 A4 G4/1 -/1 | A4/.5 C5 D5/1 C5/.5 A4 G4/1 | A4/2 -/2";
        const string second =
            "G5/3 E5/1 | D5/2 E5/2 | G5/2 A5/1 G5 | E5/3 -/1 | C6/2 A5/1 G5 | E5/1 G5 D5/2 | C5/1 D5 E5 G5 | A5/3 -/1";
        const string home = "Am C Am G F C G Am", away = "C G Am Em F C Dm Am";

        var band = new Band(116, 48, seed: 21);
        // Shaker and taiko both stop after bar 45 (0 + 46 and 2 + 44), which leaves the last chord
        // at bar 46 and the empty bar after it without drums.
        band.Chords(0, "Am Am F G", "0-120-21", .38, .12, .5, .75, true)
            .Beat(0, 46, "--o---o-", Shake, .38, .45)
            .Beat(2, 44, "x---x---", Don, .20);

        band.Koto(4, theme, .48, -.12, .66)
            .Chords(4, home, "0-120-21", .36, .12, .5, .75, true);

        band.Koto(12, theme, .48, -.12, .7)
            .Chords(12, home, "0-120-21", .36, .12, .5, .75, true)
            .Beat(12, 8, "---o--o-", Pon, .27, .25)
            .Beat(12, 8, "o-o-o-oo", Tick, .07, -.45);

        band.Flute(20, second, .22)
            .Chords(20, away, "0-2342-3", .32, .12, .46, .75)
            .Beat(20, 8, "------o-", Pon, .26, .25);

        band.Koto(28, theme, .50, -.12, .7)
            .Flute(28, "E5/4 | G5/2 E5/2 | A5/4 | G5/3 -/1 | C6/2 A5/2 | G5/3 -/1 | D5/2 G5/2 | A5/2 -/2", .14)
            .Chords(28, home, "0-120-21", .36, .12, .5, .75, true)
            .Beat(28, 8, "---o--o-", Pon, .27, .25)
            .Beat(28, 8, "o-o-o-oo", Tick, .07, -.45);

        // The chords of the opening return for four bars; the koto joins only in the last, with a
        // two-beat run into bar 40.
        band.Chords(36, "Am Am F G", "0-120-21", .36, .12, .5, .75, true)
            .Beat(36, 4, "x-oxx-o-", Tock, .06, -.35)
            .Koto(39, "-/2 G4/.5 A4 C5 D5", .40, -.12, .55);
        band.Koto(40, "E5/1 D5 C5/2 | D5/1 C5 A4/2 | G4/1 A4 C5/1 D5 | C5/1 A4/3", .44, -.12, .58)
            .Chords(40, "C G F Am", "0-2342-3", .32, .12, .46, .75);
        band.Koto(44, "A4/.5 C5 D5 E5 G5/1 E5 | D5/.5 C5 A4 G4 A4/2 | A3+E4+A4/4 | -/4", .44, -.12, .58)
            .Chords(44, "F G Am", "0-120-2-", .34, .12, .46, .75, true);
        return Finish(band, 1.2);
    }

    /// <summary>
    /// Room's feedback lets the tail fall to a thousandth, 60 dB, in roomSeconds. Brightness .5
    /// puts the low-pass of the reflections at 2500 + 6000 x .5 = 5500 Hz, and size 1.45 stretches
    /// the delays, the longest from 73 to 106 ms. If the clip loops, Room carries the tail of its
    /// end into its start, so the whole mix must be ready before this.
    /// </summary>
    private static Clip Finish(Band band, double roomSeconds) => new Room(roomSeconds, .5, 1.45).Around(band.Loop, .22, .26);
}
