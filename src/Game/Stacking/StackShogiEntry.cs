using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>The title's tile, with the time that is left of the period and a dot once a game may start.</summary>
public sealed class StackShogiEntry : UiTile
{
    public StackShogiEntry(TextSource text) : base(0, 0, 0, 0, text, Icon.Stack) => Attach(new Parts(this));

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        Icons.Draw(canvas, Icon, 38, face.MidY, 32, Palette.Ai, 2);
        canvas.Write(Text.ToString(), 66, face.MidY - 13, Size, colour, font: Font.SansBold, max: TextRoom, fit: TextFit.OneLine);
    }

    private sealed class Parts(StackShogiEntry tile) : Component
    {
        protected override void Start() => Run(Mark());

        private System.Collections.IEnumerator Mark()
        {
            // The menu gives the tile its box only before the next picture.
            while (tile.Width == 0) yield return null;
            var left = StackShogiEventManager.EndDateTime - DateTimeConverter.DateTimeNow();
            tile.Add(new TimerText(66, tile.Height / 2 + 15, 18, Palette.InkSoft, max: tile.TextRoom)).Initialize(left);
            while (StackShogiEventManager.RestTime > TimeSpan.Zero) yield return Wait.RealSeconds(1);
            tile.Add(new UiDot(tile.Width - 8, 4));
        }
    }
}
