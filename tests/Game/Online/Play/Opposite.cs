using System.Diagnostics;
using Shogi.Game.Events;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Server.Tests;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.OnlinePlay;

/// <summary>The whole game, seated opposite a scripted player on the real hub. The hub's clocks stand still unless a check moves them.</summary>
internal sealed class Opposite : IDisposable
{
    /// <summary>Ten moves after which nothing has happened yet.</summary>
    public static readonly string[] Quiet = ["7g7f", "3c3d", "6g6f", "4c4d", "2g2f", "8c8d", "1g1f", "1c1d", "9g9f", "9c9d"];

    private static readonly string[] FirstMates = ["7g7f", "6a7b", "8h3c+", "4a4b", "3c4b", "5a6a", "G*5b"];
    private static readonly string[] SecondMates = ["1g1f", "3c3d", "4i3h", "2b7g+", "6i6h", "7g6h", "5i4i", "G*5h"];

    private readonly bool _events;

    /// <param name="profile">What the player has before the search.</param>
    /// <param name="events">The calendar's dialogs follow a game, whichever the day brings.</param>
    public Opposite(int rate = 1500, int enemyRate = 1600, Action? profile = null, int language = 0, bool night = false, bool events = false)
    {
        // A hub whose time stands still gives no signs of life.
        GameTest.Server.Setting(29, "int1", 0);
        var saved = new Profile();
        saved.SetInt("LanguageKeySave", language);
        saved.SetInt("BGConfSave", night ? 0 : 1);
        App = GameTest.Start(saved);
        (SaveData.UserName, SaveData.OnlineRate, SaveData.OnlineRank) = ("あおい", rate, MyPageData.RateToRankIndex(rate));
        (SaveData.OnlineCountAll, SaveData.SocialOnlineCountAll, SaveData.OnlineCountWin, SaveData.HaveBattleCards) = (30, 30, 17, "1_2_3_4_5");
        _events = events;
        KeepEventsOff();
        profile?.Invoke();
        Enemy = GameTest.Server.Do(server => ScriptedPlayer.Register(server.Address, "Haru", MyPageData.RateToRankIndex(enemyRate), enemyRate));
    }

    public Headless App { get; private set; }
    public ScriptedPlayer Enemy { get; }

    public OnlineGameController Game => App.Find<OnlineGameScreen>().Game;

    public Opposite AsStrangers(int roomType = 0, bool introduced = true)
    {
        Matching.MatchingRoomType = roomType;
        Let(() => Enemy.Join(roomType: roomType));
        return Search(introduced);
    }

    public Opposite AsFriends(bool movesFirst)
    {
        Matching.FriendPassword = "sakura";
        Let(() => Enemy.Host("sakura", movesFirst: !movesFirst));
        return Search(introduced: true);
    }

    /// <summary>Waits for the screen of a new game, and gets the opponent ready for it.</summary>
    public void Begin(bool introduced = true)
    {
        Until(() => OnlineManager.Match?.State >= MatchState.Seated && OnlineManager.Match.State != MatchState.Ended);
        App.WaitFor(() => App.App.Scenes.Active == Scene.OnlineGame && Game.Phase == MatchPhase.Waiting);
        Let(Enemy.Begin);
        Until(() => Game.Phase == MatchPhase.Introducing);
        App.Wait(introduced ? Define.FirstClockDelay + .6 : 1);
    }

    /// <summary>Each move is made by whoever's turn it is, the player's with clicks.</summary>
    public void Play(params ReadOnlySpan<string> moves)
    {
        foreach (string move in moves)
        {
            int before = Game.Played;
            if (Game.SideOnTurn == Game.PersonSide) Click(move);
            else Let(() => Enemy.Move(move));
            App.WaitFor(() => !Game.komaMoving);
            Until(() => Enemy.MoveCount > before && Game.Match.Game.Moves.Count > before);
            App.WaitFor(() => !Game.komaMoving);
        }
    }

    public void PlayToMate(Outcome outcome) => Play(Game.isSente == (outcome == Outcome.Won) ? FirstMates : SecondMates);

    /// <summary>Plays quiet moves until so many are made and it is the player's turn.</summary>
    public void PlayUpTo(int moves) => Play([.. Quiet.Append("3i4h").Take(moves + (moves + Game.PersonSide) % 2)]);

    public void Click(string move)
    {
        App.Tap(move[1] == '*' ? "hand." + (Game.gameProgram.gameSengo == 0 ? move[..1] : move[..1].ToLowerInvariant()) : move[..2]);
        App.Tap(move[2..4]);
        if (Game.komaNariCheck) App.Tap(move.EndsWith('+') ? "board.promote.yes" : "board.promote.no");
        App.WaitFor(() => !Game.komaMoving);
    }

    public void Resign()
    {
        App.Tap("board.resign");
        App.Tap("play.resign.yes");
        Until(() => Game.gameEnd);
    }

    public void EnemyResigns()
    {
        Let(Enemy.Resign);
        Until(() => Game.gameEnd);
    }

    public void SeeResult()
    {
        // A way over the title has fetched them again.
        App.Settle();
        KeepEventsOff();
        App.WaitFor(() => Game.Presentation.Shown == Presentation.Step.Sheet, 15);
        App.Wait(.6);
    }

    /// <summary>Lets time pass on the hub, and what it then says arrive.</summary>
    public static void HubWaits(double seconds) => GameTest.Server.Pass(seconds);

    public void Restart() => App = GameTest.Restart(App);

    public void Let(Func<Task> deed)
    {
        var task = Task.Run(deed);
        Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Frames pass, but no more time than really does, however quickly they are made.</summary>
    public void Until(Func<bool> holds)
    {
        for (var waited = Stopwatch.StartNew(); !holds(); Thread.Sleep(1))
        {
            if (waited.Elapsed.TotalSeconds > 30) throw new TimeoutException($"Waited in vain in {OnlineManager.Match?.State}: {string.Join(" | ", App.Texts())}");
            App.App.Step(.001);
        }
        App.App.Step(.001);
    }

    public void Dispose()
    {
        Task.Run(() => Enemy.DisposeAsync().AsTask()).GetAwaiter().GetResult();
        App.Dispose();
    }

    private void KeepEventsOff()
    {
        if (_events) return;
        DrawerBox.End();
        ShishiodoshiEventManager.End();
        CupEventManager.Initialize(new CupEventJson(), default);
    }

    private Opposite Search(bool introduced)
    {
        OnlineManager.FindInternetMatch();
        Begin(introduced);
        return this;
    }
}
