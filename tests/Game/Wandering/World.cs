using Shogi.Game.Account;
using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>The game with everything that happens to it: time, the server's moods, restarts.</summary>
internal sealed class World(Random dice, IPreferences profile, DateTime now) : IDisposable
{
    public const double FrameTime = .05;

    private readonly List<(DateTime Due, TaskCompletionSource Turn)> _delayed = [];
    private Headless? _game;
    private double _serverBehind;

    public enum Weather { Fine, Away, Slow, Maintenance }

    /// <summary>Nothing depends on threads or real time: quick stand-ins play for the computer, and work takes turns. The hub must be closed.</summary>
    public bool Repeatable { get; init; }

    /// <summary>The game's own computer players, which take their time.</summary>
    public bool Thinks { get; init; }

    /// <summary>The folder in which the game runs its own server, on the machine's clock. Without one it talks to the fixture's.</summary>
    public string? Home { get; init; }

    public Headless Game => _game ?? throw new InvalidOperationException("The game has not been started");
    public IPreferences Profile { get; set; } = profile;
    public DateTime Now { get; private set; } = now;
    public Weather Sky { get; private set; }

    /// <summary>How far the machine's clock, and with it the server's, is from the right time.</summary>
    public TimeSpan ClockError { get; private set; }

    public event Action? FramePassed;

    /// <param name="orderly">The window is closed; else the process just ends.</param>
    public void Start(bool orderly = true)
    {
        if (orderly) _game?.Quit();
        Dispose();
        GameTest.Forget();
        if (Home is null) GameTest.Server.Now = Now;
        else Connection.OtherHome = null;
        DateTimeConverter.Machine = () => Now;
        RandomProvider.Loaded = Repeatable ? new Random(dice.Next()) : null;
        Connection.Departure = Depart;
        if (!Thinks) GameMoveController.UsualPlayers = new FakePlayers(dice.Next());
        _game = new Headless(Features.Scenes(), Profile) { KeptFolder = Home };
        _game.App.Background.TakesTurns = Repeatable;
        UserKey.Place = Path.Combine(_game.DataFolder, "user.key");
        Features.Begin(_game.App);
        Pass(FrameTime);
    }

    public void Pass(double seconds)
    {
        for (double left = seconds; left > FrameTime / 2 && !Game.HasQuit; left -= FrameTime) Frame(FrameTime);
    }

    public void Frame(double seconds)
    {
        // The hub answers in real time.
        if (OnlineManager.Match is not null) Thread.Sleep(1);
        Game.AwaitWork();
        Now = Now.AddSeconds(seconds);
        if (Home is null && (_serverBehind += seconds) >= 1) MoveServer();
        foreach (var request in _delayed.FindAll(request => request.Due <= Now))
        {
            _delayed.Remove(request);
            request.Turn.SetResult();
        }
        Game.App.Step(seconds);
        FramePassed?.Invoke();
    }

    /// <summary>The machine sleeps with the game open.</summary>
    public void Sleep(DateTime until)
    {
        Game.App.Pause();
        Frame((until - Now).TotalSeconds);
        Game.App.Resume();
    }

    /// <summary>The game is closed, and started again at that time.</summary>
    public void ComeBack(DateTime time)
    {
        Game.Quit();
        Game.AwaitWork();
        if (Sky != Weather.Away && !Repeatable) GameTest.Server.Pass(Math.Min((time - Now).TotalSeconds, 400));
        Now = time;
        Start();
    }

    /// <summary>The clock jumps while the game is open.</summary>
    public void SetClock(TimeSpan error)
    {
        Game.AwaitWork();
        var leap = error - ClockError;
        (ClockError, Now) = (error, Now + leap);
        for (int i = 0; i < _delayed.Count; i++) _delayed[i] = (_delayed[i].Due + leap, _delayed[i].Turn);
        if (Home is null) GameTest.Server.SetClock(leap);
    }

    public void Turn(Weather sky)
    {
        Game.AwaitWork();
        if (Sky == Weather.Away) GameTest.Server.Away = false;
        if (Sky == Weather.Maintenance) GameTest.Server.Command("maintenance", "off");
        Sky = sky;
        if (Sky == Weather.Away) GameTest.Server.Away = true;
        if (Sky == Weather.Maintenance) GameTest.Server.Command("maintenance", "on", "15:00");
    }

    public void Dispose()
    {
        _game?.AwaitWork();
        _game?.Dispose();
        _game = null;
        _delayed.Clear();
    }

    private Task Depart()
    {
        if (Sky != Weather.Slow) return Task.CompletedTask;
        _delayed.Add((Now.AddSeconds(dice.NextDouble() * (dice.Next(8) == 0 ? 14 : 3)), new TaskCompletionSource()));
        return _delayed[^1].Turn.Task;
    }

    /// <summary>Its timers fire only for a game on the hub, and not for every second of a night.</summary>
    private void MoveServer()
    {
        if (OnlineManager.Match is not null && Sky != Weather.Away) GameTest.Server.Pass(Math.Min(_serverBehind, 300));
        GameTest.Server.Now = Now;
        _serverBehind = 0;
    }
}
