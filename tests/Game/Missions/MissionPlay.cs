using Shogi.Game.Economy;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Missions;

/// <summary>Steps that the checks and the pictures of the missions share.</summary>
internal static class MissionPlay
{
    public static IReadOnlyList<DailyMissionDto> Today => DailyMissionManager.dailyMissionDtos;

    public static int[] Slots => [.. Enumerable.Range(1, 3).Select(SaveData.GetDailyMissionProgress)];

    /// <summary>The profile of a player who has asked for a beginner's help, or hasn't.</summary>
    public static IPreferences Player(bool beginner)
    {
        SaveData.Open(GameTest.KnownPlayer());
        SaveData.BeginnerMissionActiveType = beginner ? 1 : -1;
        return SaveData.Store;
    }

    public static void Reach(params int[] rows)
    {
        foreach (int row in rows) DailyMissionManager.AddProgress(Today[row].mission_type, Today[row].mission_need);
    }

    /// <summary>Comes to the title anew and waits for the server.</summary>
    public static void Visit(this Headless game)
    {
        game.App.Scenes.Load(Scene.Title);
        game.Wait(.1);
        game.Settle();
    }

    /// <summary>Closes every dialog as it comes, and tells what those of the missions' rewards have shown.</summary>
    public static List<string> ClosePopUps(this Headless game, string? until = null)
    {
        List<string> shown = [];
        for (int quiet = 0, steps = 0; quiet < 4 && (until is null || !game.Shows(until)); steps++)
        {
            Assert.True(steps < 100, "The pop-ups don't end: " + string.Join(" | ", game.Texts()));
            game.Wait(.3);
            game.Settle();
            var top = game.Top();
            quiet = top is null ? quiet + 1 : 0;
            if (top is null || until is not null && game.Shows(until)) continue;
            if (top is PrizeDialog && (game.Shows("mission.cleared") || game.Shows("mission.allCleared")))
                shown.Add(string.Join(' ', game.Texts().Where(static text => text is ['x', >= '0' and <= '9', ..])));
            game.Press(Key.Escape);
        }
        return shown;
    }
}
