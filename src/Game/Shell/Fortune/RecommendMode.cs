namespace Shogi.Game.Shell;

/// <summary>The way to play that a fortune suggests.</summary>
public enum RecommendMode { Online, Normal, Tsume }
