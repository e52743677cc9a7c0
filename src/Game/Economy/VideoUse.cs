namespace Shogi.Game.Economy;

/// <summary>A clip watched to its end, and what it was watched for.</summary>
public readonly record struct VideoUse(string Title, int TypeId, int Level, int Moves);
