namespace Shogi.Tools.Sounds.Instruments;

/// <summary>A tone of a phrase: pitch and the seconds it lasts; no pitch is a breath.</summary>
public readonly record struct Tone(double Hz, double Seconds, double Force = .7);
