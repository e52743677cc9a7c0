namespace Shogi.Game.Art.Sprites;

/// <summary>One part may lie at several depths of a figure: a ponytail hangs behind the body, paint lies under the eyes.</summary>
public enum Pass { Behind, OnSkin, Front }
