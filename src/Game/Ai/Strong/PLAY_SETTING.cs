namespace Shogi.Game.AI;

/// <summary>The engine's game: who plays, the handicap and the level.</summary>
public struct PLAY_SETTING
{
    public const byte Unset = 255;
    public const byte SS_HUMAN_PLAYER = 0;
    public const byte SS_COM_PLAYER = 1;

    public byte nUpPlayer;
    public byte nDownPlayer;
    public byte nTeaiHatu;
    public byte nComLevel;

    public static PLAY_SETTING None => new() { nUpPlayer = Unset, nDownPlayer = Unset, nTeaiHatu = Unset, nComLevel = Unset };
}
