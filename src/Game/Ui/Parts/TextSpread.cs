/*
 * Animates text from one timer: the attached Player zeroes it when enabled and advances it each
 * frame, and Draw derives each letter's place, size and opacity from it.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>An announcement: its letters open out from the middle, stand for a moment and go while they grow. It plays whenever it is shown.</summary>
public class TextSpread : UiText
{
    private const float SpreadPower = 5, FinalScale = 1.2f, FinalGrowth = .5f;

    private double _timer;

    public TextSpread(float x, float middle, TextSource text, float size = 64, Tone tone = default, Font font = Font.SerifBold)
        : base(x, middle, text, size, tone, TextAlign.Centre, font) => Attach(new Player());

    public double SpreadTime { get; init; } = 1;
    public double IntervalTime { get; init; } = .5;
    public double AlphaTime { get; init; } = 1;

    private double Length => SpreadTime + IntervalTime + AlphaTime;

    protected override void Draw(SKCanvas canvas)
    {
        // Falls from 1 to 0 over the whole Length, fastest at first: with the default times, 1
        // second of 2.5 gives 0.6^5, about 0.08, so letters are already 92% of the way out.
        float gathered = MathF.Pow((float)(1 - _timer / Length), SpreadPower);
        float alpha = (float)Math.Clamp((Length - _timer) / AlphaTime, 0, 1);
        Layout.DrawLetters(canvas, Width / 2, Height / 2, CurrentColour, (_, centre) =>
            new LetterPlace((1 - gathered) * FinalScale * centre, 1 + (1 - alpha) * FinalGrowth, alpha));
    }

    private sealed class Player : Component
    {
        protected override void OnEnabled() => ((TextSpread)Node)._timer = 0;

        protected override void Step()
        {
            var owner = (TextSpread)Node;
            if (owner._timer >= owner.Length) return;
            // Capped at Length, so the last frame drawn has alpha 0 and the power's base can't go
            // negative.
            owner._timer = Math.Min(owner._timer + App.Current.Clock.Delta, owner.Length);
            owner.Invalidate();
        }
    }
}
