namespace Shogi.Tools.Sounds.Instruments;

/// <summary>One way a body swings: its pitch, the seconds until it has lost 60 dB, and how strongly it answers.</summary>
public readonly record struct Mode(double Hz, double Seconds, double Gain);
