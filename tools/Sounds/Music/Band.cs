/*
 * Turns note strings, chord names and beat patterns into sounds and mixes them into one shared
 * Loop. Each playing method works out a start with Time, renders or takes a sound, adds it and
 * returns the band, so calls can be chained. Bars count from 0. All chance comes from one seeded
 * generator, so adding or reordering calls changes the timing and force of everything played
 * later.
 */
using Shogi.Tools.Sounds.Instruments;

namespace Shogi.Tools.Sounds.Music;

/// <summary>Plays written music into a loop, never quite on the beat and never twice with the same force, as people do.</summary>
public sealed class Band(double beatsPerMinute, int bars, int beatsPerBar = 4, int seed = 1, double looseness = .011)
{
    /// <summary>Strings for the accompanying hand, from the bass up.</summary>
    private static readonly Dictionary<string, string[]> Voicings = new(StringComparer.Ordinal)
    {
        ["D"] = ["D3", "A3", "D4", "F#4", "A4"],
        ["Bm"] = ["B2", "F#3", "B3", "D4", "F#4"],
        ["G"] = ["G2", "D3", "B3", "D4", "G4"],
        ["A"] = ["A2", "E3", "A3", "B3", "E4"],
        ["Em"] = ["E3", "B3", "E4", "G4", "B4"],
        ["C"] = ["C3", "G3", "C4", "E4", "G4"],
        ["Am"] = ["A2", "E3", "A3", "C4", "E4"],
        ["Dm"] = ["D3", "A3", "D4", "F4", "A4"],
        ["F"] = ["F2", "C3", "A3", "C4", "F4"],
        ["D5"] = ["D3", "A3", "D4", "E4", "A4"],
        ["E5"] = ["E2", "B2", "E3", "B3", "E4"],
        ["A5"] = ["A2", "E3", "A3", "E4", "A4"],
        ["G5"] = ["G2", "D3", "G3", "D4", "G4"],
    };

    private readonly Random random = new(seed);

    private double BeatSeconds => 60 / beatsPerMinute;

    public Clip Loop { get; } = new(bars * beatsPerBar * 60 / beatsPerMinute, loops: true);

    /// <summary>
    /// Time is drawn once per note, so the strings of a chord keep their order and their 16 ms
    /// spacing, while Human is drawn for each string. Undamped notes longer than 1.2 seconds are
    /// rocked, and pressed ones bend up two half tones.
    /// </summary>
    public Band Koto(int bar, string notes, double gain = .5, double pan = 0, double force = .65, double bright = 1, bool damped = false)
    {
        foreach (var note in Score.Read(notes, beatsPerBar))
        {
            double at = Time(bar, note.Beat), accent = note.Beat % beatsPerBar == 0 ? 1.08 : 1;
            for (int i = 0; i < note.Pitches.Length; i++)
            {
                // Damped notes stop after 80% of their written length, but not before .09 seconds.
                double mute = damped ? Math.Max(.09, note.Beats * BeatSeconds * .8) : 0;
                // A pick runs over the strings of a chord.
                Loop.Add(Instruments.Koto.Pluck(note.Pitches[i], Human(force * accent), 0, mute,
                    note.Pressed ? 2 : 0, !damped && note.Beats * BeatSeconds > 1.2 ? 1 : 0, bright), at + (i * .016), gain, pan);
            }
        }
        return this;
    }

    /// <summary>Broken chords, one a bar; a pattern names a string (0 is the bass) for every half beat, and several take turns.</summary>
    public Band Chords(int bar, string names, string patterns, double gain = .3, double pan = .15, double force = .42, double bright = .7, bool damped = false)
    {
        string[] turns = patterns.Split(' ');
        foreach (var (turn, name) in names.Split(' ').Index())
        {
            // With two patterns the third chord takes the first again. Eight characters fill a bar
            // of four beats; a longer pattern runs on into the next bar.
            string pattern = turns[turn % turns.Length];
            // The name must be a key of Voicings, and the digits in the pattern must be 0 to 4, as
            // each voicing has five strings.
            string[] strings = Voicings[name];
            for (int i = 0; i < pattern.Length; i++)
            {
                if (pattern[i] == '-') continue;
                Loop.Add(
                    Instruments.Koto.Pluck(Pitch.Of(strings[pattern[i] - '0']), Human(i == 0 ? force * 1.15 : force), 0, damped ? .16 : 0, bright: bright),
                    Time(bar, i * .5), gain, pan);
            }
            bar++;
        }
        return this;
    }

    public Band Flute(int bar, string notes, double gain = .3, double pan = -.2)
    {
        var phrase = new List<Tone>();
        double beat = 0;
        foreach (var note in Score.Read(notes, beatsPerBar))
        {
            // Gaps in the score become rests, which make Play start the next tone with a new
            // attack.
            if (note.Beat > beat) phrase.Add(new Tone(0, (note.Beat - beat) * BeatSeconds));
            phrase.Add(new Tone(note.Pitches[0], note.Beats * BeatSeconds, Human(.66)));
            beat = note.Beat + note.Beats;
        }
        // The phrase goes in as one sound, so only its start is shifted and the tones inside keep
        // their exact lengths.
        Loop.Add(Instruments.Flute.Play(phrase, random.Next()), Time(bar, 0), gain, pan);
        return this;
    }

    /// <summary>Repeats a pattern of half beats: "x" plays, "o" plays softly, anything else rests.</summary>
    public Band Beat(int bar, int count, string pattern, Func<double, double[]> strike, double gain, double pan = 0)
    {
        int perBar = beatsPerBar * 2;
        for (int i = 0; i < count * perBar; i++)
        {
            // The pattern runs on across bar lines: six characters against eight half beats start
            // the second bar at the third character.
            double force = pattern[i % pattern.Length] switch { 'x' => .7, 'o' => .4, _ => 0 };
            if (force > 0) Loop.Add(strike(Human(force)), Time(bar, i * .5), gain, pan);
        }
        return this;
    }

    /// <summary>
    /// The sound comes ready made, so its force is left alone and only its start varies.
    /// </summary>
    public Band Once(int bar, double beat, double[] sound, double gain, double pan = 0)
    {
        Loop.Add(sound, Time(bar, beat), gain, pan);
        return this;
    }

    /// <summary>
    /// Two draws added together favour small shifts, at most looseness seconds either way. At bar
    /// 0, beat 0 the result can be slightly negative.
    /// </summary>
    private double Time(int bar, double beat) => (((bar * beatsPerBar) + beat) * BeatSeconds) + ((random.NextDouble() + random.NextDouble() - 1) * looseness);

    /// <summary>
    /// Varies force by up to 9% either way, so .65 gives about .59 to .71, then holds it within .05
    /// to 1.
    /// </summary>
    private double Human(double force) => Math.Clamp(force * (1 + ((random.NextDouble() - .5) * .18)), .05, 1);
}
