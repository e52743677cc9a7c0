using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Backend.GameHistory;

namespace Shogi.Game.Tests.Missions;

/// <summary>A game and its server on one clock, with a title that greets.</summary>
public abstract class MissionTest : GameTest
{
    private DateTime _now = new(2027, 3, 10, 12, 0, 0);

    protected MissionTest() : base(greets: true) => Server.Now = _now;

    /// <summary>What missions have brought in, over all starts of the game. Other gifts don't count.</summary>
    protected List<(ItemType Item, int Amount)> Paid { get; } = [];

    protected static IEnumerable<(ItemType, int)> RewardsOf(IEnumerable<DailyMissionDto> missions) =>
        missions.Select(static mission => ((ItemType)mission.reward_type, mission.reward_volume)).Order();

    protected Headless Begin(IPreferences profile)
    {
        DateTimeConverter.Machine = () => _now;
        Balances.Changed += change =>
        {
            bool ofMission = change.Item switch
            {
                ItemType.Diamond => (DiamondGetType)change.Reason.TypeId is DiamondGetType.DailyMission or DiamondGetType.BeginnerMission,
                ItemType.Sakin => (SakinGetType)change.Reason.TypeId is SakinGetType.DailyMissionEasy or SakinGetType.DailyMissionDifficult or SakinGetType.BeginnerMission,
                ItemType.Zevovu => change.Reason.TypeId == (int)ZevovuGetType.BeginnerMission,
                _ => change.Reason.TypeId == (int)AvatarTicketGetType.BeginnerMission,
            };
            if (ofMission && change.Amount > 0) Paid.Add((change.Item, change.Amount));
        };
        return Start(profile);
    }

    /// <summary>Ends the game without a word to it: replies on their way are lost. Then starts it with what the profile held.</summary>
    protected Headless Kill(Headless game, int daysLater = 0)
    {
        var left = new Profile();
        left.Replace(game.App.Preferences.All);
        GameServer.AwaitRequests();
        game.Dispose();
        Forget();
        Pass(daysLater);
        return Begin(left);
    }

    protected void Pass(int days) => Server.Now = _now = _now.AddDays(days);
}
