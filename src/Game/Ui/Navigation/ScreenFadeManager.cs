/*
 * Fades one black node over the canvas by a routine that runs on real time. SceneChanger covers
 * the screen with it, loads the scene in the done callback, then uncovers it. A new fade replaces
 * the running one.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A colour over the whole picture that comes and goes.</summary>
public sealed class ScreenFadeManager : Node
{
    private static ScreenFadeManager? instance;

    private Routine? _fade;

    private ScreenFadeManager() => SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);

    public static ScreenFadeManager Instance => instance is { Alive: true } ? instance : instance = App.Current.Persistent.Add(new ScreenFadeManager { Alpha = 0 });

    /// <summary>Covers the picture. Meanwhile neither clicks nor keys reach what lies under it.</summary>
    public void FadeOut(float seconds, Action? done = null) => Fade(0, 1, seconds, done);

    public void FadeIn(float seconds, Action? done = null) => Fade(1, 0, seconds, done);

    protected override void Draw(SKCanvas canvas) => canvas.DrawColor(SKColors.Black);

    private void Fade(float from, float to, float seconds, Action? done)
    {
        _fade?.Stop();
        BringToFront();
        // True from the start of a fade out until the next fade in begins; EscapeManager drops the
        // back key meanwhile.
        Touchable = Modal = to > from;
        Alpha = from;
        _fade = Run(Steps());

        System.Collections.IEnumerator Steps()
        {
            for (double elapsed = 0; elapsed < seconds;)
            {
                yield return null;
                elapsed += App.Current.Clock.RealDelta;
                Alpha = from + (to - from) * (float)Math.Clamp(elapsed / seconds, 0, 1);
            }
            Alpha = to;
            // Waits a frame at the final alpha, so that done doesn't load a scene before the
            // picture is fully covered.
            yield return null;
            done?.Invoke();
        }
    }
}
