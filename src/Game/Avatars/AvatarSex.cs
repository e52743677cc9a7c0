namespace Shogi.Game.Avatars;

/// <summary>The body types, as the save, the catalogue and the server number them.</summary>
public static class AvatarSex
{
    /// <summary>A part that everybody may wear.</summary>
    public const int Any = 0;
    public const int Male = 1;
    public const int Female = 2;
    public const int WholeBody = 3;
}
