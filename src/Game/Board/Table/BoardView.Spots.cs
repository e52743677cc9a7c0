using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Board;

// The squares ("7g") and the pieces in hand ("hand.G") by the names that checks in the window use. The second player's pieces are small letters.
public partial class BoardView
{
    // An online game heeds no click before both players are ready, nor while the line is lost.
    protected override string Shows =>
        _game.animating || _play is { komaMoving: true } or { mattaCyecling: true } or { IsPersonToMove: false } or { netPlay: true, AcceptsInput: false } ? "busy" : "still";

    protected override IEnumerable<Spot> Spots
    {
        get
        {
            foreach (var square in Squares())
                yield return new(square.Pos.Latin, PlaceOf(square), square.HasPiece ? Letter((int)square.komaInf) : "empty");
            for (int side = 0; side < 2; side++)
                for (int kind = 1; kind <= 7; kind++)
                {
                    var slot = _game.handPanels[side][kind];
                    yield return new(NameOf(slot), PlaceOf(slot), slot.Count.ToString(CultureInfo.InvariantCulture));
                }
            if (_game.HintTe is { } hint) yield return new("HintedSquare", PlaceOf(_game.Panel(hint._to)));
        }
    }

    internal static string NameOf(PanelNode panel) =>
        panel.isHand ? $"hand.{Letter((int)panel.komaInf + 16 * panel.handPlayerIndex)}" : panel.Pos.Latin;

    private static string Letter(int koma)
    {
        string letter = (koma % 16 > 8 ? "+" : "") + "KPLNSGBR"[koma % 8];
        return koma > 16 ? letter.ToLowerInvariant() : letter;
    }
}
