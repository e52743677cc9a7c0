/*
 * Draws a ring of eight pieces, shaded by their distance from _step, with a text below. The
 * attached component moves _step on by one every tenth of a second of real time, but only while it
 * is enabled.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A dark panel with eight pieces taking turns while something is on its way.</summary>
public class UiLoading : Node
{
    private const string Piece = "M0 -9 L5.6 -6 L7.5 9 L-7.5 9 L-5.6 -6Z";

    private readonly TextSource _text;
    private int _step;

    public UiLoading(float x, float y, float width, float height, TextSource text) : base(x, y, width, height)
    {
        _text = text;
        Attach(new Turning());
    }

    /// <summary>Only the pieces, as large as the node.</summary>
    public bool Bare { get; init; }

    protected override void Draw(SKCanvas canvas)
    {
        if (!Bare) canvas.FillRound(Box, 18, Palette.Scrim.Fade(.66));
        string text = _text.ToString();
        // With a text the ring moves up by 22 to make room for it.
        float x = Width / 2, y = Height / 2 - (text.Length > 0 ? 22 : 0);
        for (int i = 0; i < 8; i++)
        {
            canvas.Save();
            canvas.Translate(x, y);
            // The ring is laid out for a width of 100: pieces reach 38 + 9 = 47 from the centre.
            if (Bare) canvas.Scale(Width / 100);
            canvas.RotateDegrees(i * 45 + 90);
            canvas.Translate(0, -38);
            // Adding 64 keeps the remainder from going negative. At _step 1, piece 1 gets 0 and
            // piece 0 gets 63 % 8 = 7, the full mix.
            canvas.FillPath(Art.Draw.Svg(Piece), Palette.Mix(Palette.Rgb(0x6E604C), Palette.Rgb(0xFFE3A6), (i - _step + 64) % 8 / 7.0));
            canvas.Restore();
        }
        canvas.Write(text, x, y + 80, 22, Palette.Rgb(0xFFF5E2), TextAlign.Centre, max: Width - 24);
    }

    private sealed class Turning : Component
    {
        private Routine? _turning;

        protected override void OnEnabled() => _turning = Run(Turn());

        /// <summary>
        /// The loop has no end of its own, so it is stopped here; enabling starts a new one that
        /// goes on from the same _step.
        /// </summary>
        protected override void OnDisabled() => _turning?.Stop();

        private IEnumerator Turn()
        {
            var loading = (UiLoading)Node;
            while (true)
            {
                yield return Wait.RealSeconds(.1);
                loading.Change(ref loading._step, (loading._step + 1) % 8);
            }
        }
    }
}
