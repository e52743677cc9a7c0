using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>One side's pieces in hand, as a part of a <see cref="BoardView"/>. Its measures are the canvas's.</summary>
internal abstract class HandView(PanelNode[] slots)
{
    protected static PieceStyle Style => (PieceStyle)SaveData.LooksOfKoma;

    /// <summary>By kind, 1 to 7.</summary>
    protected PanelNode[] Slots => slots;

    public abstract SKRect Slot(int kind);

    /// <summary>The kind whose slot is under a point, or 0.</summary>
    public abstract int KindAt(SKPoint point);

    public virtual void DrawGround(SKCanvas canvas)
    {
    }

    public abstract void DrawFrame(SKCanvas canvas, int kind, SKColor colour);

    public abstract void DrawSlot(SKCanvas canvas, int kind, int count, float lift = 0, double light = 1);
}
