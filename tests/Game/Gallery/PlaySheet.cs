/*
 * Draws the table alone on the components' stage, with a game set up in the middle and the rook on
 * 36 selected.
 */
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The table on which games are played.</summary>
public class PlaySheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("play", canvas => ComponentsStage.Draw(canvas, page => Show(page, Middle, game => game.SelectNode(game.At("36"))))),
    ];

    /// <summary>
    /// The sixth row, 2P3R2, has the rook on file 3, the square 36 that the page selects. The b
    /// after the board gives the first player the move.
    /// </summary>
    private const string Middle = "lnsgk3l/6gs1/p1ppppn1p/9/1r7/2P3R2/PP1PPPP1P/2G6/LNS1KGSNL b B2Pb2p";

    private static void Show(Node page, string sfen, Action<TestGame> act)
    {
        SaveData.Open(App.Current.Preferences);
        var game = new TestGame(PlayerType.Player, PlayerType.Cpu7, sfen);
        var table = page.Add(new PlayLayout(game));
        (table.Plates[0].Player, table.Plates[0].Level, table.Plates[0].Clock) = ("あおい", "初段", "09:41");
        (table.Plates[1].Player, table.Plates[1].Level) = ("CPU", "レベル7");
        // Runs once the table is built on the game, so that the selection shows on it.
        act(game);
    }
}
