using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>A dialog with one clear step, which Enter takes: also after a click beside it has left the keyboard on nothing.</summary>
public abstract class OneStepDialog(float x, float y, float width, float height, TextSource? title, float scrim) : UiDialog(x, y, width, height, title, scrim)
{
    protected Button? First { get; set; }

    public override void Open()
    {
        base.Open();
        App.Current.Input.SetFocus(First, App.Current.Input.FocusVisible);
    }

    protected override bool OnKey(KeyEvent e)
    {
        if (e is not { Key: Key.Enter, Repeated: false }) return base.OnKey(e);
        First?.Click();
        return true;
    }
}
