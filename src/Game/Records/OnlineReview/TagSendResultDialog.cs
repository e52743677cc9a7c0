using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Says for a moment that the server has done as it was asked, then the review goes on. A click or the back key cuts the moment short.</summary>
internal sealed class TagSendResultDialog : ColumnDialog
{
    private const double Shown = 2;

    private TagSendResultDialog(string text) : base(width: 480)
    {
        Back = OnlineKansouGameController.LoadAgain;
        Body.Put(new Picture(0, 0, 88, 88, static (canvas, box) =>
        {
            canvas.FillCircle(box.MidX, box.MidY, 44, Palette.Matsu);
            Icons.Draw(canvas, Icon.Check, box.MidX, box.MidY, 52, Palette.White, 2.6f);
        }));
        Body.Line(Localization.Label(text), 28, Tone.Text, Font.SerifBold);
        BackFilter.Add(new Button(0, 0, App.CanvasWidth, App.CanvasHeight) { Clicked = Back, Focusable = false });
    }

    /// <summary>Holds the screen until the action that it gives is told whether the server has succeeded. After a failure everything is as it was.</summary>
    public static Action<bool> Await(Node screen, string success, string failure)
    {
        LoadingOverlay.Instance.Active = true;
        return succeeded =>
        {
            LoadingOverlay.Instance.Active = false;
            if (!succeeded) UiToast.Fail(failure);
            else if (screen.Alive)
            {
                var dialog = new TagSendResultDialog(success);
                dialog.OpenOnce();
                dialog.Run(Pass());
            }
        };
    }

    private static IEnumerator Pass()
    {
        yield return Wait.RealSeconds(Shown);
        OnlineKansouGameController.LoadAgain();
    }
}
