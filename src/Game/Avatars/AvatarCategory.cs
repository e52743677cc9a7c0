namespace Shogi.Game.Avatars;

/// <summary>The numbers are stored and sent. <see cref="HairSub"/> is reserved and has no parts.</summary>
public enum AvatarCategory { Hair, HairSub, Face, Head, Body, Accessory1, Accessory2, Decoration, Food, Cushion, WholeBody, Effect }
