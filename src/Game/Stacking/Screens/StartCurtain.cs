/*
 * Plays one tween of 1.2 seconds over the whole screen, with _part as its progress: the halves
 * shut until .2, stay shut until .6 and then part. Play calls hidden, then ended, in that order.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>A curtain that closes on what was there and parts on a new game.</summary>
internal sealed class StartCurtain : Node
{
    private const float Closed = .2f, Parting = .6f;

    private float _part;

    public StartCurtain() : base(0, 0, App.CanvasWidth, App.CanvasHeight) => (Touchable, Modal) = (true, true);

    /// <param name="hidden">Runs while nothing is seen behind it.</param>
    public void Play(Action hidden, Action ended) => Tween.RunReal(this, 1.2, static part => part, part =>
    {
        // Tests for crossing the mark, so hidden runs once even if a slow frame jumps from .1 to
        // .5. _part must change only after this test.
        if (_part < Closed && part >= Closed) hidden();
        Change(ref _part, part);
        if (part < 1) return;
        Destroy();
        ended();
    });

    protected override void Draw(SKCanvas canvas)
    {
        // 1 is fully open and 0 shut. At part .8 the halves are at Ease.Out(.2 / .4), the eased
        // middle of the parting.
        float half = Width / 2, open = _part < Closed ? 1 - Ease.Out(_part / Closed) : Ease.Out(Math.Max(0, _part - Parting) / (1 - Parting));
        foreach (int side in (int[])[-1, 1])
        {
            canvas.Save();
            canvas.Translate(side * open * half, 0);
            // Both sides draw the same whole picture; the clip, set after the shift, keeps one
            // half of it and travels along.
            canvas.ClipRect(SKRect.Create(side < 0 ? 0 : half, 0, half, Height));
            canvas.DrawColor(Palette.Ai);
            canvas.Line(half, 0, half, Height, Palette.AiDeep, 4);
            canvas.GoldDisc(half, 600, 190);
            canvas.FillCircle(half, 600, 156, Palette.Paper);
            canvas.Write(Localization.GetText("stack.go"), half, 600, 76, Palette.Ink, TextAlign.Centre, Font.SerifBold, 270);
            canvas.Restore();
        }
    }
}
