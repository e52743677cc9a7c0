using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using SkiaSharp;

namespace Shogi.Bench;

/// <summary>Draws the opening position and two trays full of pieces: the first time, when every picture has to be made, and once they are kept.</summary>
internal sealed class BoardBenchmark : IBenchmark
{
    private static readonly int[] FirstRank = [2, 3, 4, 5, 8, 5, 4, 3, 2];

    public string Name => "board";

    public void Run() => DrawingTimer.Measure(Draw);

    private static void Draw(SKCanvas canvas)
    {
        TrayArt.Draw(canvas, TrayGeometry.Opposite, PieceStyle.Japanese, static kind => 2);
        TrayArt.Draw(canvas, TrayGeometry.Near, PieceStyle.Japanese, static kind => 2);
        BoardArt.Draw(canvas, BoardGeometry.Game, BoardStyle.Normal, PieceStyle.Japanese, static (file, rank) => rank switch
        {
            1 => FirstRank[file - 1] + 16,
            2 => file switch { 2 => 22, 8 => 23, _ => 0 },
            3 => 17,
            7 => 1,
            8 => file switch { 8 => 6, 2 => 7, _ => 0 },
            9 => FirstRank[file - 1],
            _ => 0,
        });
    }
}
