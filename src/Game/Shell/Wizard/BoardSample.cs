using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>A piece of a board that shows what a setting means.</summary>
internal static class BoardSample
{
    /// <summary>Draws the squares around the middle of the board into a box, in the player's own design.</summary>
    public static void Draw(
        SKCanvas canvas, SKRect box, float cell, IReadOnlyDictionary<(int File, int Rank), int> pieces,
        Action<SKCanvas, BoardGeometry>? over = null, params ReadOnlySpan<(Mark Mark, int File, int Rank)> marks)
    {
        float height = cell * 80 / 74, margin = 19 * cell / 74;
        var board = new BoardGeometry(box.MidX - cell * 4.5f - margin, box.MidY - height * 4.5f - margin, cell, height, margin);
        canvas.Save();
        canvas.ClipRect(box);
        BoardArt.Draw(canvas, board, (BoardStyle)SaveData.LooksOfBoard, (PieceStyle)SaveData.LooksOfKoma,
            (file, rank) => pieces.GetValueOrDefault((file, rank)), false, marks);
        over?.Invoke(canvas, board);
        canvas.Restore();
    }
}
