using SkiaSharp;

namespace Shogi.Game.Art.Board;

/// <summary>
/// Where a board lies and how large it is: squares to places and back. Files are 1 to 9 from the right, ranks 1 to 9 from the top, as the first
/// side sees them; on a turned board both run the other way.
/// </summary>
public readonly record struct BoardGeometry(float X, float Y, float CellWidth, float CellHeight, float Margin = 19, bool Turned = false)
{
    /// <summary>The board one plays on.</summary>
    public static readonly BoardGeometry Game = new(8, 230, 74, 80);
    /// <summary>The smaller board of replays and reviews.</summary>
    public static readonly BoardGeometry Review = new(44, 156, 66, 71.4f);

    /// <summary>The unit of all fixed lengths: 1 on the board one plays on.</summary>
    public float Unit => CellWidth / 74;

    /// <summary>The wood, without the edge that shows 7 units below it.</summary>
    public SKRect Outer => SKRect.Create(X, Y, CellWidth * 9 + Margin * 2, CellHeight * 9 + Margin * 2);

    /// <summary>The nine by nine squares.</summary>
    public SKRect Grid => SKRect.Create(X + Margin, Y + Margin, CellWidth * 9, CellHeight * 9);

    public SKRect Square(int file, int rank)
    {
        var (column, row) = Turned ? (file - 1, 9 - rank) : (9 - file, rank - 1);
        // Neighbours share their edge to the last bit: a shade laid between them would show a line.
        var grid = Grid.Location;
        return new SKRect(
            grid.X + column * CellWidth, grid.Y + row * CellHeight, grid.X + (column + 1) * CellWidth, grid.Y + (row + 1) * CellHeight);
    }

    public SKPoint Centre(int file, int rank)
    {
        var square = Square(file, rank);
        return new SKPoint(square.MidX, square.MidY);
    }

    /// <summary>The square under a point, or null beside the squares.</summary>
    public (int File, int Rank)? SquareAt(float x, float y)
    {
        float column = MathF.Floor((x - X - Margin) / CellWidth), row = MathF.Floor((y - Y - Margin) / CellHeight);
        if (column is not (>= 0 and < 9) || row is not (>= 0 and < 9)) return null;
        return Turned ? ((int)column + 1, 9 - (int)row) : (9 - (int)column, (int)row + 1);
    }

    /// <summary>The piece as it must be drawn on this board: on a turned one each side's pieces point the other way.</summary>
    public int Seen(int piece) => Turned ? Pieces.PieceCode.OtherSide(piece) : piece;
}
