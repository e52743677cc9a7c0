using Shogi.Game.Art;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Covers the screen while it waits for the server: switch it on before and off in either answer. It never stays longer than 30 s.</summary>
public sealed class LoadingOverlay : ModalLayer
{
    private const double LimitTime = 30;

    private static LoadingOverlay? instance;

    private LoadingOverlay()
    {
        Active = false;
        Scrim = Palette.Scrim.Fade(.2);
        Back = static () => { };
        Add(new UiLoading(257, 517, 206, 246, Localization.Label("common.loading")));
        Attach(new LoadingTimer());
    }

    public static LoadingOverlay Instance => instance is { Alive: true } ? instance : instance = App.Current.Persistent.Add(new LoadingOverlay());

    private sealed class LoadingTimer : Component
    {
        private double _activeTimer;

        protected override void OnEnabled()
        {
            _activeTimer = LimitTime;
            Node.BringToFront();
        }

        protected override void Step()
        {
            _activeTimer -= App.Current.Clock.Delta;
            if (_activeTimer < 0) Node.Active = false;
        }
    }
}
