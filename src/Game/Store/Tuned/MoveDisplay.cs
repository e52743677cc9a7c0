namespace Shogi.Game.Store;

/// <summary>The help for beginners that is on offer.</summary>
public static class MoveDisplay
{
    /// <summary>Set at every entry to the title; until then no help is offered.</summary>
    public static MoveDisplaySettingType MoveType { get; set; }
}
