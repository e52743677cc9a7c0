namespace Shogi.Game.Board;

/// <summary>The balloon that explains a piece held down for a while.</summary>
public interface IPieceHelp
{
    void LongPushSet(PanelNode panel, bool isSente);
    void DialogClose();
}
