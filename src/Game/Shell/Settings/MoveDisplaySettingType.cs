namespace Shogi.Game.Shell;

/// <summary>Which help with the moves of the pieces the server lets players switch on.</summary>
public enum MoveDisplaySettingType
{
    None,

    /// <summary>Arrows on the board for the piece in hand.</summary>
    Arrow,

    /// <summary>A balloon about a piece that is held down.</summary>
    Balloon,
}
