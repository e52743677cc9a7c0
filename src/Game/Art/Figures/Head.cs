namespace Shogi.Game.Art.Figures;

/// <summary>The outline of the head and the colour of the skin.</summary>
public readonly record struct Head(HeadShape Shape, SkinTone Skin);

public enum HeadShape { Round, Chubby, Oval, Square, Pointed }

public enum SkinTone { Light, Tan, Brown, Deep }
