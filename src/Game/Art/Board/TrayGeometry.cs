using SkiaSharp;

namespace Shogi.Game.Art.Board;

/// <summary>
/// Where a tray of captured pieces lies. The near player's slots are rook, bishop, gold, silver, knight, lance, pawn from the left; the far
/// player's run the other way and hold pieces that point down.
/// </summary>
public readonly record struct TrayGeometry(SKRect Area, bool Far)
{
    public static readonly TrayGeometry Near = new(SKRect.Create(288, 1010, 424, 110), false);
    public static readonly TrayGeometry Opposite = new(SKRect.Create(8, 100, 424, 110), true);

    private float SlotWidth => (Area.Width - 28) / 7;

    /// <summary>The slot of a kind of piece, 1 (pawn) to 7 (rook), as a touch area.</summary>
    public SKRect Slot(int kind) => SKRect.Create(Area.Left + 14 + SlotWidth * (Far ? kind - 1 : 7 - kind), Area.Top, SlotWidth, Area.Height);

    /// <summary>Where the piece in a slot has its centre.</summary>
    public SKPoint Centre(int kind)
    {
        var slot = Slot(kind);
        return new SKPoint(slot.MidX, slot.MidY + (Far ? 4 : -2));
    }

    /// <summary>The kind of piece whose slot is under a point, 1 to 7, or 0.</summary>
    public int KindAt(float x, float y)
    {
        if (!Area.Contains(x, y)) return 0;
        int slot = Math.Clamp((int)((x - Area.Left - 14) / SlotWidth), 0, 6);
        return Far ? slot + 1 : 7 - slot;
    }
}
