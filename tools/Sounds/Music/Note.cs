namespace Shogi.Tools.Sounds.Music;

/// <summary>One thing to play: its tones together, from which beat, for how many beats.</summary>
public readonly record struct Note(double Beat, double Beats, double[] Pitches, bool Pressed);
