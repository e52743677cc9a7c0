namespace Shogi.Game.Art.Figures;

/// <summary>An expression, and the years that it has left behind.</summary>
public readonly record struct Face(Eyes Eyes, Mouth Mouth, Brows Brows = Brows.None, Age Age = Age.Young);

public enum Eyes { Open, Smiling, Bright, Lashes, Calm, Small, Narrow, Wink }

public enum Mouth { Smile, Wide, Laugh, Grin, Flat, Small, Frown, Smirk }

public enum Brows { None, Soft, Thick, Stern, Raised, Bushy }

public enum Age { Child, Young, Grown, Old, VeryOld }
