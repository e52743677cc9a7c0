namespace Shogi.Game.Store;

/// <summary>The two ways to explain to beginners where a piece goes.</summary>
public enum MoveDisplaySettingType
{
    None,
    Arrow,
    Balloon,
}
