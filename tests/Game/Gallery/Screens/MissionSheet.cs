using Shogi.Game.Events;
using Shogi.Game.Missions;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Missions;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The day's missions and the beginner's.</summary>
public class MissionSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("missions-title", beginner: false, static _ => { }),
        Page("missions-title-beginner", beginner: true, static _ => { }),
        Page("missions", beginner: false, HalfDone),
        Page("missions-change", beginner: false, static game =>
        {
            HalfDone(game);
            game.Tap("mission.change");
        }),
        Page("missions-all-clear", beginner: false, static game =>
        {
            MissionPlay.Reach(0, 1, 2);
            game.Visit();
            game.ClosePopUps(until: "mission.allCleared");
        }),
        Page("missions-beginner", beginner: true, TwoDone),
        Page("missions-beginner-rewards", beginner: true, static game => Clear(game, 5, "mission.cleared")),
        Page("missions-beginner-all-clear", beginner: true, static game => Clear(game, 5, "mission.allCleared")),
    ];

    private static void HalfDone(Headless game)
    {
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

    private static void Clear(Headless game, int count, string? until)
    {
        foreach (var mission in BeginnerMissionManager.Missions.Take(count)) mission.DebugForceClear(toTitle: false);
        game.Visit();
        game.ClosePopUps(until);
    }

    private static ScreenPage Page(string name, bool beginner, Action<Headless> then) => new(name, camera =>
    {
        var profile = MissionPlay.Player(beginner);
        using var game = GameTest.Start(camera.Dress.PutOn(profile));
        game.ClosePopUps();
        then(game);
        game.Wait(1);
        camera.Take(game);
    });
}
