using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A short message that goes by itself: <c>UiToast.Show("棋譜を保存しました")</c>. Touches go through it.</summary>
public class UiToast(float x, float y, float width, TextSource text, ToastKind kind = ToastKind.Success, Icon icon = Icon.None)
    : Node(x, y, width, 60)
{
    private const float Side = 84;

    private static UiToast? _last;

    /// <summary>Shows it at the foot of the screen for a while, in place of an earlier one.</summary>
    public static UiToast Show(TextSource text, ToastKind kind = ToastKind.Success, Icon icon = Icon.None, double seconds = 2.5, float top = 1196)
    {
        if (_last is { Alive: true }) _last.Destroy();
        float width = Math.Min(656, Fonts.Width(text.ToString(), 22, Font.SansBold) + Side + 4);
        _last = App.Current.Persistent.Add(new UiToast((App.CanvasWidth - width) / 2, top, width, text, kind, icon));
        _last.Run(_last.Pass(seconds));
        return _last;
    }

    /// <summary>Says, by the text of a key, that something could not be done.</summary>
    public static void Fail(string key) => Show(Localization.Label(key), ToastKind.Failure);

    protected override float KeptMargin => 27;

    protected override void Draw(SKCanvas canvas)
    {
        var (colour, sign) = kind switch
        {
            ToastKind.Success => (Palette.Matsu, Icon.Check),
            ToastKind.Failure => (Palette.Shu, Icon.Close),
            _ => (Palette.Ink, Icon.Bell),
        };
        canvas.ShadowRound(Box, 30, 4, 7, .28);
        canvas.FillRound(Box, 30, colour);
        Icons.Draw(canvas, icon == Icon.None ? sign : icon, 34, 30, 28, Palette.White, 2.6f);
        canvas.Write(text.ToString(), 60, 30, 22, Palette.White, font: Font.SansBold, max: Width - Side);
    }

    private IEnumerator Pass(double seconds)
    {
        float y = Y;
        yield return Tween.RunReal(this, .18, Ease.Out, t => (Alpha, Y) = (t, y + 12 * (1 - t)));
        yield return Wait.RealSeconds(seconds);
        yield return Tween.RunReal(this, .2, Ease.In, t => Alpha = 1 - t);
        Destroy();
    }
}
