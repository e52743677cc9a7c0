namespace Shogi.Game.Art.Sprites;

/// <summary>One part may lie at several depths of a figure: a ponytail hangs behind the body, paint lies under the eyes.</summary>
[Flags]
public enum Pass { Behind = 1, OnSkin = 2, Front = 4 }
