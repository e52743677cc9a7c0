/*
 * Shows the game on one machine by really playing it in a headless app. Set draws the screen of
 * choices, Play begins a game and drives it to the wanted moment; both start from LocalTable.Start
 * with preferences written for the page. In Play the optional choose sets SaveData before the game
 * begins, and then acts on the running game. Neither waits before drawing once then has run, so an
 * action has to end with the wait its picture needs. Taps with two numbers hit places on the
 * canvas and depend on the layout.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The games on this machine as the running game shows them, from the choices to the result.</summary>
public class LocalSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Set("local-setup", 0),
        Set("local-setup-en", 1, then: static game =>
        {
            (SaveData.TeaiSetting, SaveData.CPUTimeLimit) = (14, 60);
            // Set has already loaded this scene before the two settings were changed, so it is
            // loaded again to show them.
            game.App.Scenes.Load(Scene.NormalTikyokuSetup);
            game.Wait(.3);
            game.Tap(528, 790);
            game.Wait(.3);
        }),
        Set("local-setup-persons-night", 2, 0, static game => game.Tap(524, 150)),
        Play("local-versus", 0, static game => game.Wait(1)),
        Play("local-start-second", 0, static game => game.Wait(5), static () => SaveData.senteTypeOriginal = 1),
        Play("local-game-en", 1, static game =>
        {
            // Lets the start of the game pass before the first move is made. Other actions wait
            // the same 2.5 seconds for this.
            game.Wait(2.5);
            game.Move("77", "76");
            game.Wait(4);
            game.TapSquare("28");
            game.Wait(.3);
        }, static () =>
        {
            (SaveData.CPUTimeLimit, SaveData.HitHaveKey) = (60, 3);
            Developer.DebugMode = true;
        }),
        Play("local-countdown", 0, static game => game.Wait(2 + 27.3), static () => SaveData.CPUTimeLimit = 30),
        Play("local-time-up", 0, static game => game.Wait(2 + 31), static () => SaveData.CPUTimeLimit = 30),
        Play("local-matta", 0, static game =>
        {
            game.Wait(2.5);
            game.Move("77", "76");
            // Leaves the other side time to answer, so that there is a move of each to take back.
            game.Wait(4);
            game.Tap(92, 1190);
            game.Wait(.5);
        }, static () => SaveData.Diamond = 12),
        Play("local-hint", 0, static game =>
        {
            game.Wait(2.5);
            // The buttons below the board are hit by place at height 1190: 92 for taking back, 270
            // for the hint, 450 for resigning.
            game.Tap(270, 1190);
            game.Wait(.5);
        }),
        Play("local-matta-limit", 0, static game =>
        {
            game.Wait(2.5);
            game.Move("77", "76");
            game.Wait(4);
            game.Tap(92, 1190);
            game.Wait(.5);
        }, static () => (SaveData.TodayNormalMattaCount, SaveData.NormalMattaDay) = (10, "")),
        Play("local-hint-wait-en", 1, static game =>
        {
            game.Wait(2.5);
            game.Tap(270, 1190);
            game.Wait(.5);
        }, static () => SaveData.HintVideoLastUseTime = DateTimeConverter.DateTimeToString(LoginTimer.NowDateTime, "yyyy/MM/dd HH:mm:ss")),
        Play("local-hint-thinking-en", 1, static game =>
        {
            game.Wait(2.5);
            ((Board.FakePlayers)game.Game().Players).m_fIsThinking = true;
            // Called directly, with the thinking flag set by hand just before, so the page does
            // not depend on catching the other side at work.
            game.Game().OnShowHint();
            game.Wait(1);
        }),
        .. Enumerable.Range(0, 3).Select(static language => Play($"local-persons-result-{language}", language, static game =>
        {
            game.Wait(2.5);
            // Ends the game without the question that the button at 450 brings up first.
            game.Game().Resignation();
            game.Wait(1);
        }, static () => (SaveData.cpuLevelOriginal, SaveData.CPUTimeLimit) = (-1, 30))),
        Play("local-repetition", 0, Repeat, static () => (SaveData.cpuLevelOriginal, SaveData.BGConf) = (-1, 1)),
        Play("local-repetition-en", 1, Repeat, static () => SaveData.cpuLevelOriginal = -1),
        Play("local-clip", 2, static game =>
        {
            game.Wait(2.5);
            game.Tap(270, 1190);
            game.Wait(.5);
            // Lands on what the tap before has opened, hence the half second between them.
            game.Tap(360, 580);
            game.Wait(6);
        }),
        Play("local-resign-en", 1, static game =>
        {
            game.Wait(2.5);
            game.Tap(450, 1190);
            game.Wait(.5);
        }),
        Play("local-settings", 0, static game =>
        {
            game.Wait(2.5);
            game.Press(Key.Escape);
            game.Wait(.5);
        }),
        // With everything that other features add to it.
        Play("local-result-full", 0, static game => game.Mate(5)),
        Play("local-result-full-en", 1, static game =>
        {
            game.Mate(5);
            // Takes the first save button that is active in the tree, passing over hidden ones.
            // First throws if there is none, which fails the page.
            game.Tap(game.App.Scenes.Root!.Tree().OfType<UiButton>().First(static button => button.Icon == Icon.Save && button.ActiveInTree));
            game.Wait(.5);
        }),
        Play("local-rate", 0, static game => game.Mate(5), static () => (ServerSave.StorePageText, SaveData.AppRateCount) = ("https://example.org", 9)),
        Play("local-first-word", 0, static game => game.Mate(2.6)),
        Play("local-result", 0, static game => game.Mate(5)),
        Play("local-result-en", 1, static game => game.Mate(5), static () => SaveData.TeaiSetting = 14, background: 0),
        Play("local-result-lowered", 0, static game =>
        {
            game.Mate(5);
            // Escape acts on the result here, so the game has to be over first; during play it
            // brings up the settings.
            game.Press(Key.Escape);
            game.Wait(1);
        }),
        Play("local-lost", 2, static game =>
        {
            game.Wait(2.5);
            game.Game().Resignation();
            game.Wait(1);
        }),
    ];

    /// <summary>
    /// Moves both rooks away and back until the game ends itself. The moves of both sides are made
    /// here, so the pages that use it set cpuLevelOriginal to -1.
    /// </summary>
    private static void Repeat(Headless game)
    {
        game.Wait(2.5);
        // Even passes move the rooks out, odd ones bring them back, so the starting position
        // returns after four moves. Counting the start, it stands for the fourth time after move
        // 12, in the pass with i = 5. The loop has no limit of its own and relies on gameEnd.
        for (int i = 0; !game.Game().gameEnd; i++)
        {
            var (first, second) = i % 2 == 0 ? (("28", "38"), ("82", "72")) : (("38", "28"), ("72", "82"));
            game.Move(first.Item1, first.Item2);
            game.Wait(.6);
            // The first move of a pass can end the game too, and then the second must not be
            // tried.
            if (!game.Game().gameEnd) game.Move(second.Item1, second.Item2);
            game.Wait(.6);
        }
        game.Wait(2);
    }

    /// <summary>
    /// Without an action the choices are drawn as they stand for level 7.
    /// </summary>
    private static GalleryPage Set(string name, int language, int background = 1, Action<Headless>? then = null) => new(name, canvas =>
    {
        using var game = LocalTable.Start(preferences =>
        {
            preferences.SetInt("LanguageKeySave", language);
            preferences.SetInt("BGConfSave", background);
            preferences.SetInt("cpuLevel", 7);
        });
        game.App.Scenes.Load(Scene.NormalTikyokuSetup);
        game.Wait(.6);
        then?.Invoke(game);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });

    private static GalleryPage Play(string name, int language, Action<Headless> then, Action? choose = null, int background = 1) => new(name, canvas =>
    {
        using var game = LocalTable.Start(preferences =>
        {
            preferences.SetInt("LanguageKeySave", language);
            preferences.SetInt("BGConfSave", background);
            preferences.SetInt("cpuLevel", 7);
            preferences.SetText("RankingUserNameSave", "あおい");
            preferences.SetInt("OnlineRateSave", 1542);
        });
        // Comes after Start, when SaveData belongs to this player, and before Begin, so that the
        // game starts with these settings.
        choose?.Invoke();
        // The waits in then count from here. With a limit of 30, local-countdown stops after 29.3
        // seconds, just short of it, and local-time-up after 33, past it.
        game.Begin();
        then(game);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        // The switch is static and local-game-en turns it on, so it is put back for the pages that
        // follow.
        Developer.DebugMode = false;
    });
}
