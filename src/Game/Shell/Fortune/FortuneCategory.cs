namespace Shogi.Game.Shell;

/// <summary>The grades of a fortune, from the lowest. The id of a fortune is its grade plus its place in the grade.</summary>
public enum FortuneCategory { Kichi = 0, Tyukichi = 100, Daikichi = 200, TyoukiChi = 300 }
