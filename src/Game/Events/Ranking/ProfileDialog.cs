using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>Another player's card, over a list.</summary>
public sealed class ProfileDialog : DialogOpenClose
{
    private ProfileDialog(OnlineDto profile) : base(UiDialog.ResultScrim)
    {
        Frame.Add(new OnlineVsProfile(32, 370)).Initialize(profile, first: false);
        Frame.Add(CloseButton(ButtonKind.Normal, height: 88)).SetBox(200, 830, 320, 88).Attach<FirstFocus>();
    }

    /// <summary>Nothing opens when the list has gone while the server was asked, or when a card is shown already.</summary>
    public static void Open(Node list, OnlineDto profile)
    {
        if (list is DialogOpenClose { IsOpen: false } || !list.Alive || App.Current.Scenes.Root!.Children.Any(static node => node is ProfileDialog { IsOpen: true })) return;
        new ProfileDialog(profile).OpenOnce();
    }
}
