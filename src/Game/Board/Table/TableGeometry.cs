using Shogi.Game.Art.Board;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>Where a board and its two hands lie. A hand without an area is not shown; <c>with</c> moves any part.</summary>
/// <param name="Near">The hand of the side at the bottom.</param>
public sealed record TableGeometry(BoardGeometry Board, HandStyle Hands = HandStyle.Tray, SKRect Near = default, SKRect Far = default)
{
    private static readonly SKRect FullNear = SKRect.Create(8, 1010, 704, 110), FullFar = SKRect.Create(8, 100, 704, 110);

    /// <summary>Trays that leave room for <see cref="PlayerPlates"/>.</summary>
    public static readonly TableGeometry Play = new(BoardGeometry.Game, HandStyle.Tray, TrayGeometry.Near.Area, TrayGeometry.Opposite.Area);

    public static readonly TableGeometry Problem = new(BoardGeometry.Game, HandStyle.Tray, FullNear);
    public static readonly TableGeometry Tutorial = new(BoardGeometry.Game, HandStyle.Tray, FullNear, FullFar);
    public static readonly TableGeometry Review = new(BoardGeometry.Review, HandStyle.Strip, SKRect.Create(44, 856, 632, 56), SKRect.Create(44, 92, 632, 56));
    public static readonly TableGeometry Lesson = new(BoardGeometry.Game with { Y = 158 }, HandStyle.Strip, SKRect.Create(8, 932, 704, 56), SKRect.Create(8, 94, 704, 56));
    public static readonly TableGeometry Help = new(new BoardGeometry(73, 312, 60, 65, 17));

    /// <summary>The same table further down.</summary>
    public TableGeometry Lowered(float by) => new(Board with { Y = Board.Y + by }, Hands, Lower(Near, by), Lower(Far, by));

    private static SKRect Lower(SKRect area, float by) => area.IsEmpty ? area : SKRect.Create(area.Left, area.Top + by, area.Width, area.Height);
}
