/*
 * Puts a player's missions into a wanted state and draws the title, the list or a pop-up over
 * them. Page makes the player, starts the game and closes the greetings before the page's action
 * runs. The actions change progress through SaveData or by clearing missions, and only then open
 * the list or visit the title.
 */
using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Missions;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The day's missions and the beginner's.</summary>
public class MissionSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("missions-title", 0, beginner: false, static _ => { }),
        Page("missions-title-beginner", 1, beginner: true, static _ => { }),
        Page("missions", 0, beginner: false, HalfDone),
        Page("missions-en", 1, beginner: false, HalfDone, background: 0),
        Page("missions-change", 1, beginner: false, static game =>
        {
            // Leaves the list open, which is where the change button is.
            HalfDone(game);
            game.Tap("mission.change");
        }),
        Page("missions-all-clear", 2, beginner: false, static game =>
        {
            // The goals are reached first, since the visit that follows brings up the pop-ups, and
            // closing stops at the one named.
            MissionPlay.Reach(0, 1, 2);
            game.Visit();
            game.ClosePopUps(until: "mission.allCleared");
        }),
        Page("missions-beginner", 0, beginner: true, TwoDone),
        Page("missions-beginner-en", 1, beginner: true, TwoDone),
        Page("missions-beginner-zh", 2, beginner: true, TwoDone, background: 2),
        Page("missions-beginner-rewards", 1, beginner: true, static game => Clear(game, 5, "mission.cleared")),
        Page("missions-beginner-all-clear", 0, beginner: true, static game => Clear(game, 5, "mission.allCleared")),
    ];

    private static void HalfDone(Headless game)
    {
        // Mission 1 is finished with its reward taken and mission 3 has come one step. Both are
        // written before the tap, so the list opens with them.
        SaveData.SetDailyMissionProgress(1, DailyMissionManager.Rewarded);
        SaveData.SetDailyMissionProgress(3, 1);
        game.Tap("mission.daily.entry");
    }

    private static void TwoDone(Headless game)
    {
        SaveData.SetShownJoseki(1, true);
        Clear(game, 2, null);
        game.Tap("mission.beginner.entry");
    }

    /// <summary>
    /// Clears the first missions of the list without going to the title, then visits it itself. A
    /// name in until leaves that pop-up standing for the picture; TwoDone passes null because it
    /// still has to tap the entry.
    /// </summary>
    private static void Clear(Headless game, int count, string? until)
    {
        foreach (var mission in BeginnerMissionManager.Missions.Take(count)) mission.DebugForceClear(toTitle: false);
        game.Visit();
        game.ClosePopUps(until);
    }

    private static GalleryPage Page(string name, int language, bool beginner, Action<Headless> then, int background = 1) => new(name, canvas =>
    {
        var profile = MissionPlay.Player(beginner);
        (SaveData.LanguageKey, SaveData.BGConf, TitleManager.Greets) = (language, background, true);
        using var game = GameTest.Start(profile);
        // The greetings are switched on for these pages, so they are closed before the action
        // looks for anything on the title.
        game.ClosePopUps();
        then(game);
        game.Wait(1);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
