using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The large sheet of an event: its picture from 132 down, a way to its help, and a row of buttons at the foot.</summary>
public class EventDialog : UiDialog
{
    protected const float Left = 32, Inner = 608, PeriodLine = 102, PictureTop = 132;

    private UiButton? _close, _main;

    /// <param name="help">Makes the sheet that explains the event; null when there is nothing to explain.</param>
    protected EventDialog(TextSource title, Func<DialogOpenClose?> help) : base(24, 64, 672, 1160, title, ResultScrim)
    {
        (TitleText!.X, TitleText.Width) = (96, 480);
        Sheet.Add(new UiButton(584, 22, 72, 76, Icon.Help, ButtonKind.Quiet, 29) { Clicked = () => ShowInstead(help()) });
    }

    /// <summary>Opens another sheet in the place of this one.</summary>
    protected void ShowInstead(DialogOpenClose? other)
    {
        if (other is null) return;
        other.InPlaceOf = this;
        other.OpenOnce();
    }

    /// <summary>While <paramref name="main"/> is absent or hidden, the button that closes takes its place.</summary>
    protected void AddButtons(UiButton? main)
    {
        (_close, _main) = (Sheet.Add(CloseButton()), main);
        if (main is not null) Sheet.Add(main).SetBox(272, 1036, 368, 92);
        Arrange();
    }

    /// <summary>To be called when the main button has come or gone.</summary>
    protected void Arrange()
    {
        bool alone = _main is not { Active: true };
        _close?.SetBox(Left, 1036, alone ? Inner : 224, 92);
        _close?.Kind = alone ? ButtonKind.Primary : ButtonKind.Normal;
    }
}
