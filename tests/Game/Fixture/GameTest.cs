using Shogi.Game.AI;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests;

/// <summary>
/// The base of every check of the game. Each begins with the statics of a process that has just started, and fails on any logged error that it
/// hasn't announced. The log is printed only for a check that fails.
/// </summary>
public abstract class GameTest : IDisposable
{
    /// <summary>What the machine's clock shows unless a check sets another time. It stands still, so a check goes the same way on any day.</summary>
    public static readonly DateTime Noon = new(2026, 12, 26, 12, 0, 0);

    private static readonly Statics Fresh = Remember();

    private readonly List<string> _errors = [];
    private readonly List<string> _announced = [];
    private readonly ITestOutputHelper? _output;

    /// <param name="greets">The day's greetings on the title are still to come, as on a player's first start of a day.</param>
    /// <param name="quiet">The log is never printed.</param>
    protected GameTest(bool greets = false, bool quiet = false)
    {
        _output = quiet ? null : TestContext.Current.TestOutputHelper;
        Log.Echo = false;
        Log.Written += Hear;
        (Server, Greets) = (new GameServer(), greets);
        Forget();
    }

    /// <summary>The server that the game of this check talks to. It outlives a restart of the game.</summary>
    public static GameServer Server { get; private set; } = null!;

    /// <summary>The greetings are part of the check.</summary>
    internal static bool Greets { get; set; }

    /// <summary>The whole game, wired as the program wires it, without a window: on the title, registered or logged in, with the server's settings.</summary>
    /// <param name="preferences">A new profile unless one is given.</param>
    public static Headless Start(IPreferences? preferences = null)
    {
        var game = Launch(preferences);
        game.WaitFor(() => game.App.Scenes.Active != Scene.Start, 11, "for the end of the start");
        game.Settle();
        return game;
    }

    /// <summary>The same before its first frame, when the server has not answered yet.</summary>
    public static Headless Launch(IPreferences? preferences = null)
    {
        preferences ??= new Profile();
        SaveData.Open(preferences);
        PassGreetings();
        var game = new Headless(Features.Scenes(), preferences);
        Features.Begin(game.App);
        return game;
    }

    /// <summary>Quits the game and starts it as a new process would: only the profile is left of it. Replies on their way are lost.</summary>
    public static Headless Restart(Headless game)
    {
        game.Quit();
        GameServer.AwaitRequests();
        game.Dispose();
        Forget();
        return Start(game.App.Preferences);
    }

    /// <summary>A profile that has answered the first questions.</summary>
    public static Profile KnownPlayer()
    {
        var profile = new Profile();
        profile.SetInt("BGConfSave", -1);
        return profile;
    }

    /// <summary>
    /// Leaves the open profile as it is once the login bonus of the server's day has been had and the news are ticked away, unless the check wants that itself.
    /// A new player has the first questions to answer, and then meets everything.
    /// </summary>
    public static void PassGreetings()
    {
        string today = Server.Now.Date.ToString(DateTimeConverter.StandardCultureInfo);
        if (Greets || SaveData.BGConf == -2 || SaveData.LoginBonusGetDate == today) return;
        (SaveData.FirstLoginAction, SaveData.LoginBonusGetDate, SaveData.CanGachaNow) = (1, today, true);
        SaveData.TotalLogin++;
        foreach (int news in (int[])[1, 2, 3]) SaveData.SetShowNewsID(news, 1);
    }

    /// <summary>Leaves nothing of a game that has run in this process.</summary>
    public static void Forget()
    {
        Close();
        MLayer.Instance.SS_DeleteEngine();
        Fresh.Restore();
        var server = Server;
        Connection.OtherHome = () => server.Away ? Task.FromException<Uri>(new HttpRequestException("The server is away")) : Task.FromResult(server.Running.Address);
        SpriteStore.DropJoined();
        Fonts.Language = TextLanguage.Japanese;
    }

    public virtual void Dispose()
    {
        Close();
        _errors.AddRange(Server.Errors.Select(static error => $"(the server) {error}"));
        Server.Dispose();
        Log.Written -= Hear;
        GC.SuppressFinalize(this);
        string[] faults =
        [
            .. _errors.Where(error => !_announced.Any(part => Says(error, part))).Distinct().Take(5).Select(static error => $"Logged: {error}"),
            .. _announced.Where(part => !_errors.Any(error => Says(error, part))).Select(static part => $"Announced and never logged: {part}"),
        ];
        if (faults.Length > 0) Assert.Fail(string.Join('\n', faults));

        static bool Says(string error, string part) => error.Contains(part, StringComparison.Ordinal);
    }

    /// <summary>Errors with these words are part of the check: of each at least one must come.</summary>
    protected void ExpectErrors(params ReadOnlySpan<string> parts) => _announced.AddRange(parts);

    /// <summary>The driver with its game, or its folder would stay behind.</summary>
    private static void Close()
    {
        if (App.Exists) ((Headless)App.Current.Host).Dispose();
    }

    private static Statics Remember()
    {
        // The engine's bridge is made once, and is the same object in every check.
        MLayer.Instance.SS_DeleteEngine();
        DateTimeConverter.Machine = static () => Noon;
        return new Statics(typeof(Features).Assembly);
    }

    private void Hear(LogLevel level, string text)
    {
        if (level == LogLevel.Error) _errors.Add(text);
        _output?.WriteLine(level == LogLevel.Info ? text : $"{level}: {text}");
    }
}
