namespace Shogi.Game.Board;

/// <summary>What became of a game that was to be kept in a record slot.</summary>
public enum KifuSaveResult
{
    Saved,
    NoTitle,

    /// <summary>All slots are taken.</summary>
    Full,
    NoGame,
}
