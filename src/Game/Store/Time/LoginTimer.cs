using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>The app's clock: the server's time plus the time the app has run since. It counts on every screen, unseen ones included.</summary>
public sealed class LoginTimer : Component
{
    private static LoginTimer? instance;

    /// <summary>The app pauses or quits, and the account is not being deleted.</summary>
    public static event Action? Leaving;

    /// <summary>The time the clock started from; the zero date before the first one arrived.</summary>
    public static DateTime BaseDateTime { get; private set; }

    /// <summary>Seconds since then.</summary>
    public static double UsingTime { get; private set; }

    /// <summary>Seconds until the title may look for new master data; below 0 it stands.</summary>
    public static double TitleLoadMasterCoolTime { get; set; } = -1;

    public static DateTime NowDateTime =>
        BaseDateTime == default ? DateTimeConverter.DateTimeNow() : BaseDateTime.AddSeconds(Math.Truncate(UsingTime));

    /// <summary>Starts the clock from a time. The time it already started from changes nothing: screens that hand it back must not set it back.</summary>
    public static void SetBase(DateTime time)
    {
        if (time == BaseDateTime) return;
        BaseDateTime = time;
        UsingTime = 0;
    }

    public static void Advance(double seconds)
    {
        EventTimers.CountDown(seconds);
        UsingTime += seconds;
        if (TitleLoadMasterCoolTime >= 0) TitleLoadMasterCoolTime -= seconds;
    }

    internal static void Reset()
    {
        BaseDateTime = default;
        UsingTime = 0;
        TitleLoadMasterCoolTime = -1;
    }

    protected override void Awake()
    {
        // A second one would make the clock run twice as fast.
        if (instance is { Alive: true })
        {
            Enabled = false;
            return;
        }
        instance = this;
        App.Current.Paused += Upload;
        App.Current.Quitting += Upload;
    }

    protected override void Step() => Advance(App.Current.Clock.RealDelta);

    protected override void OnDestroyed()
    {
        if (instance != this) return;
        App.Current.Paused -= Upload;
        App.Current.Quitting -= Upload;
    }

    /// <summary>Keeps the server's copy of the player current whenever the player leaves.</summary>
    private static void Upload()
    {
        if (SaveData.DeleteAccountStatus > 0) return;
        Leaving?.Invoke();
    }
}
