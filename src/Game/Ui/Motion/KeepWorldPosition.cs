using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>Holds its node at a place of the canvas, however its parents move.</summary>
public sealed class KeepWorldPosition : Component
{
    /// <summary>Where it stands at first, unless another place is given.</summary>
    public SKPoint VecKeep { get; set; }

    protected override void Start()
    {
        if (VecKeep.IsEmpty) VecKeep = Node.Position();
    }

    protected override void LateStep()
    {
        // The way through the parents and back is not exact, and the least step would have the screen drawn in every frame.
        if (SKPoint.Distance(Node.Position(), VecKeep) > .001f) Node.SetPosition(VecKeep.X, VecKeep.Y);
    }
}
