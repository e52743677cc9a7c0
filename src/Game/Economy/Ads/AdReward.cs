using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>
/// Gives something for watching a clip. There is no advertising on a desktop: the game shows a short clip of its own, and says so. The action
/// runs once, after the clip has run to its end; closed earlier it earns nothing. What a view tells is acted on in the next step.
/// </summary>
public sealed class AdReward(AdLauncher adLauncher) : Component, IAdEvent
{
    private const double LoadTimeout = 10;

    /// <summary>A shorter wait isn't worth a cover that flashes.</summary>
    private const double CoverAfter = .25;

    private static AdReward? instance;

    private Action? _adRewardAction;
    private Node? _scene;
    private State _state;
    private AdStatus _load;
    private bool _adClosed, _adRewarded;
    private double _waited;

    private enum State { Idle, Wanted, Asked, OnScreen }

    public static AdReward Instance =>
        instance is { Alive: true } ? instance : instance = App.Current.Persistent.Attach(new AdReward(new AdLauncher(AdManager.RewardSpot, new RewardClipView())));

    /// <summary>A clip is being shown, or about to be.</summary>
    public bool IsShowing => _state != State.Idle;

    private bool IsWaiting => _state is State.Wanted or State.Asked;

    /// <summary>Shows a clip for a reward. A start while one is under way takes its reward's place.</summary>
    public void RewardStart(Action reward)
    {
        _adRewardAction = reward;
        if (_state == State.OnScreen) return;
        Uncover();
        (_state, _scene) = (State.Wanted, App.Current.Scenes.Root);
        if (_load is not (AdStatus.Loading or AdStatus.Loaded)) Load();
    }

    /// <summary>Ends a clip that is under way, without its reward.</summary>
    public void Stop()
    {
        if (IsWaiting) Drop();
        else adLauncher.CloseAd();
    }

    void IAdEvent.OnAdLoaded() => _load = AdStatus.Loaded;

    void IAdEvent.OnAdFailedToLoad() => _load = AdStatus.FailedToLoad;

    void IAdEvent.OnAdOpening()
    {
        Uncover();
        _state = State.OnScreen;
    }

    void IAdEvent.OnAdClosed() => _adClosed = true;

    void IAdEvent.OnAdRewarded() => _adRewarded = true;

    protected override void Awake() => Node.Attach(adLauncher).Listeners.Add(this);

    protected override void Step()
    {
        if (IsWaiting && _scene is not { Alive: true }) Drop();
        if (_state == State.Wanted && _load == AdStatus.Loaded)
        {
            (_state, _load) = (State.Asked, AdStatus.None);
            adLauncher.ShowAd();
        }
        if (IsWaiting && _load == AdStatus.FailedToLoad) Fail();
        if (_adClosed)
        {
            (_adClosed, _state) = (false, State.Idle);
            Load();
        }
        if (_adRewarded && _state != State.OnScreen)
        {
            var action = _adRewardAction;
            (_adRewarded, _adRewardAction) = (false, null);
            action?.Invoke();
        }
        if (!IsWaiting) return;
        _waited += App.Current.Clock.RealDelta;
        if (_waited > LoadTimeout) Fail();
        else if (_waited > CoverAfter) LoadingOverlay.Instance.Active = true;
    }

    private void Load()
    {
        _load = AdStatus.Loading;
        // The list is still on its way, and without it every load fails.
        if (AdManager.AdStatus == AdStatus.Loading)
        {
            AdManager.OnLoaded += Load;
            return;
        }
        adLauncher.LoadAd();
        // No row was drawn, so nothing will answer: the next start draws again.
        if (_load == AdStatus.Loading && adLauncher.CurrenrtAdView?.AdStatus != AdStatus.Loading) _load = AdStatus.None;
    }

    private void Fail()
    {
        Drop();
        UiToast.Fail("clip.none");
    }

    private void Drop()
    {
        Uncover();
        (_state, _adRewardAction) = (State.Idle, null);
    }

    private void Uncover()
    {
        if (_waited > CoverAfter) LoadingOverlay.Instance.Active = false;
        _waited = 0;
    }
}
