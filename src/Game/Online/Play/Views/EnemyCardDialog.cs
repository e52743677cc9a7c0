/*
 * Shows the opponent's profile card in a frame whose whole surface closes the dialog, as does the
 * labelled button.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>The opponent's card alone. The clock runs on, so any click takes it away.</summary>
internal sealed class EnemyCardDialog : DialogOpenClose
{
    private readonly OnlineDto _enemy;
    private readonly OnlineVsProfile _card;

    public EnemyCardDialog(OnlineDto enemy) : base(UiDialog.ResultScrim)
    {
        _enemy = enemy;
        // Takes no focus, which leaves the keyboard to the close button with its FirstFocus.
        Frame.Add(new Button(0, 0, Width, Height) { Clicked = Close, Focusable = false });
        _card = Frame.Add(new OnlineVsProfile(32, 300));
        Frame.Add(new UiButton(200, 768, 320, 88, Localization.Label("common.close")) { Clicked = Close }).Attach<FirstFocus>();
    }

    public override void Open()
    {
        // The card is filled from the opponent's data at each opening, before the base opens the
        // dialog.
        _card.Initialize(_enemy, first: false);
        base.Open();
    }
}
