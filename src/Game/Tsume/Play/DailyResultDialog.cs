/*
 * Shows one figure and one button, in a form chosen by sakin. Without it the figure is the time of
 * the run, over a scrim; with it the sheet lies below the calendar's stamps and shows the reward
 * beside a picture. DailyScreen opens the first form, and its button starts the steps that may end
 * in the second.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>A figure to be proud of at the end of a run, and the one way on: first the time, then the reward.</summary>
internal sealed class DailyResultDialog : OneStepDialog
{
    public DailyResultDialog(string title, string figure, string button, Action chosen, bool sakin = false)
        : base(72, sakin ? CalenderManager.StampBottom + 12 : 440, 576, 392, title: null, scrim: sakin ? 0 : ResultScrim)
    {
        // The next step hangs on the button alone, so closing by the back key would leave the
        // run's end without a way on.
        ClosesOnBack = false;
        Sheet.Add(new Picture(0, 0, 576, 60, static (canvas, box) => canvas.GoldLeaf(SKRect.Create(box.Width, 400), depth: 34)) { KeepPicture = true });
        Sheet.Add(new UiText(288, 88, Localization.Label(title), 31, Tone.Text, TextAlign.Centre, Font.SerifBold, 512));
        if (sakin) Sheet.Add(new Picture(166, 130, 108, 108, Gift));
        else Sheet.Add(new UiText(288, 146, Localization.Label("tsume.daily.time"), 22, Tone.Soft, TextAlign.Centre));
        Sheet.Add(new UiText(sakin ? 350 : 288, sakin ? 182 : 200, figure, 58, Tone.Accent, TextAlign.Centre, Font.SerifBold));
        var on = First = Sheet.Add(new UiButton(32, 264, 512, 96, Localization.Label(button), sakin ? ButtonKind.Primary : ButtonKind.Reward, size: 29));
        on.Clicked = () =>
        {
            // Disabled before closing, so that a second click does not run chosen again.
            on.Enabled = false;
            Close();
            chosen();
        };
    }

    private static void Gift(SKCanvas canvas, SKRect box)
    {
        canvas.FillCircle(box.MidX, box.MidY, box.Width / 2, Palette.GoldTint);
        canvas.Sakin(box.MidX, box.MidY, box.Width * .64f);
    }
}
