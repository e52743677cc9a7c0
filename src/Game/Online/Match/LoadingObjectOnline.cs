/*
 * A layer that Show and Hide switch on and off and that can be used again and again. Show starts a
 * wait after which the cancel button appears, provided the server's settings allow it; Hide ends
 * that wait.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Covers the screen while a room is looked for. When that takes too long it offers to give up.</summary>
internal sealed class LoadingObjectOnline : ModalLayer
{
    private readonly UiButton _cancel;
    private Routine? _patience;

    public LoadingObjectOnline(Action giveUp)
    {
        Active = false;
        Scrim = Palette.Scrim.Fade(.2);
        Add(new UiLoading(257, 517, 206, 246, Localization.Label("online.connecting")));
        _cancel = Add(new UiButton(232, 790, 256, 84, Localization.Label("common.cancel")) { Clicked = giveUp });
        // Going back works only once the button is there, so it can't get round the wait.
        Back = () =>
        {
            if (_cancel.Active) giveUp();
        };
    }

    public void Show()
    {
        // A wait left from an earlier Show would bring the button out too soon, so each Show
        // starts afresh with it hidden.
        _patience?.Stop();
        (Active, _cancel.Active) = (true, false);
        BringToFront();
        if (ServerSave.OnlineMatchingForceEscapeUse == 1) _patience = Run(Offer());

        System.Collections.IEnumerator Offer()
        {
            yield return Wait.RealSeconds(ServerSave.OnlineMatchingForceEscapeTime);
            _cancel.Active = true;
        }
    }

    public void Hide()
    {
        _patience?.Stop();
        Active = false;
    }
}
