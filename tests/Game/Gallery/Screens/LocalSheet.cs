using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The games on this machine as the running game shows them, from the choices to the result.</summary>
public class LocalSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Set("local-setup"),
        Set("local-setup-handicaps", then: static game =>
        {
            (SaveData.TeaiSetting, SaveData.CPUTimeLimit) = (14, 60);
            game.App.Scenes.Load(Scene.NormalTikyokuSetup);
            game.Wait(.3);
            game.Tap(528, 790);
            game.Wait(.3);
        }),
        Set("local-setup-persons", static game =>
        {
            game.Tap(360, 150);
            game.Wait(.3);
        }),
        Play("local-versus", static game => game.Wait(1)),
        Play("local-start-second", static game => game.Wait(5), static () => SaveData.senteTypeOriginal = 1),
        Play("local-game", static game =>
        {
            game.Wait(2.5);
            game.Move("77", "76");
            game.Wait(4);
            game.TapSquare("28");
            game.Wait(.3);
        }, static () => (SaveData.CPUTimeLimit, SaveData.HitHaveKey) = (60, 3)),
        Play("local-middle", Middle, static () => (SaveData.cpuLevelOriginal, SaveData.CPUTimeLimit) = (9, 60)),
        Play("local-countdown", static game => game.Wait(2 + 27.3), static () => SaveData.CPUTimeLimit = 30),
        Play("local-time-up", static game => game.Wait(2 + 31), static () => SaveData.CPUTimeLimit = 30),
        Play("local-matta", static game =>
        {
            game.Wait(2.5);
            game.Move("77", "76");
            game.Wait(4);
            game.Tap("board.matta");
            game.Wait(.5);
        }, static () => SaveData.Diamond = 12),
        Play("local-hint", static game =>
        {
            game.Wait(2.5);
            game.Tap("board.hint");
            game.Wait(.5);
        }),
        Play("local-matta-limit", static game =>
        {
            game.Wait(2.5);
            game.Move("77", "76");
            game.Wait(4);
            game.Tap("board.matta");
            game.Wait(.5);
        }, static () => (SaveData.TodayNormalMattaCount, SaveData.NormalMattaDay) = (10, "")),
        Play("local-hint-wait", static game =>
        {
            game.Wait(2.5);
            game.Tap("board.hint");
            game.Wait(.5);
        }, static () => SaveData.HintVideoLastUseTime = DateTimeConverter.DateTimeToString(LoginTimer.NowDateTime, "yyyy/MM/dd HH:mm:ss")),
        Play("local-hint-thinking", static game =>
        {
            game.Wait(2.5);
            ((Board.FakePlayers)game.Game().Players).m_fIsThinking = true;
            game.Game().OnShowHint();
            game.Wait(1);
        }),
        Play("local-persons-result", static game =>
        {
            game.Wait(2.5);
            game.Game().Resignation();
            game.Wait(1);
        }, static () => (SaveData.cpuLevelOriginal, SaveData.CPUTimeLimit) = (-1, 30)),
        Play("local-repetition", Repeat, static () => SaveData.cpuLevelOriginal = -1),
        Play("local-clip", static game =>
        {
            game.Wait(2.5);
            game.Tap("board.hint");
            game.Wait(.5);
            game.Tap(360, 700);
            game.Wait(6);
        }),
        Play("local-resign", static game =>
        {
            game.Wait(2.5);
            game.Tap("board.resign");
            game.Wait(.5);
        }),
        Play("local-settings", static game =>
        {
            game.Wait(2.5);
            game.Press(Key.Escape);
            game.Wait(.5);
        }),
        Play("local-result", static game => game.Mate(5)),
        Play("local-result-save", static game =>
        {
            game.Mate(5);
            game.Tap("play.save");
            game.Wait(.5);
        }),
        Play("local-rate", static game => game.Mate(5), static () => (ServerSave.StorePageText, SaveData.AppRateCount) = ("https://example.org", 9)),
        Play("local-invitation", static game => game.Mate(5), static () => ServerSave.ShowOnlineInductionLevel = "7"),
        Play("local-first-word", static game => game.Mate(2.6)),
        Play("local-result-handicap", static game => game.Mate(5), static () => SaveData.TeaiSetting = 14),
        Play("local-result-lowered", static game =>
        {
            game.Mate(5);
            game.Press(Key.Escape);
            game.Wait(1);
        }),
        Play("local-lost", static game =>
        {
            game.Wait(2.5);
            game.Game().Resignation();
            game.Wait(1);
        }),
    ];

    /// <summary>Twenty moves into the Side Pawn Picker, with the rook chosen.</summary>
    private static void Middle(Headless game)
    {
        string[] moves = [.. SampleGames.SidePawn.Chunk(6).Select(static move => new string(move))];
        ((Board.FakePlayers)game.Game().Players).Answer = (position, side) => position.LegalMoves(side).First(te => te.PrintData() == moves[game.Game().gameTurn]);
        game.Wait(2.5);
        for (int turn = 0; turn < 20; turn += 2)
        {
            game.Move(moves[turn][..2], moves[turn][2..4]);
            if (moves[turn].EndsWith("UM", StringComparison.Ordinal)) game.Tap("board.promote.yes");
            game.WaitFor(() => game.Game().gameTurn == turn + 2 && !game.Game().komaMoving);
        }
        game.Wait(1);
        game.TapSquare("36");
        game.Wait(.3);
    }

    private static void Repeat(Headless game)
    {
        game.Wait(2.5);
        for (int i = 0; !game.Game().gameEnd; i++)
        {
            var (first, second) = i % 2 == 0 ? (("28", "38"), ("82", "72")) : (("38", "28"), ("72", "82"));
            game.Move(first.Item1, first.Item2);
            game.Wait(.6);
            if (!game.Game().gameEnd) game.Move(second.Item1, second.Item2);
            game.Wait(.6);
        }
        game.Wait(2);
    }

    private static ScreenPage Set(string name, Action<Headless>? then = null) => new(name, camera =>
    {
        using var game = LocalTable.Start(preferences => camera.Dress.PutOn(preferences).SetInt("cpuLevel", 7));
        game.App.Scenes.Load(Scene.NormalTikyokuSetup);
        game.Wait(.6);
        then?.Invoke(game);
        camera.Take(game);
    });

    private static ScreenPage Play(string name, Action<Headless> then, Action? choose = null) => new(name, camera =>
    {
        using var game = LocalTable.Start(preferences =>
        {
            camera.Dress.PutOn(preferences);
            preferences.SetInt("cpuLevel", 7);
            preferences.SetText("RankingUserNameSave", camera.Dress.PlayerName);
            preferences.SetInt("OnlineRateSave", 1542);
        });
        ServerSave.ShowOnlineInductionLevel = "";
        choose?.Invoke();
        game.Begin();
        then(game);
        camera.Take(game);
    });
}
