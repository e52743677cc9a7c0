using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The drawers, the fountain, the cup and the ranking of online wins.</summary>
public sealed class EventsFeature : Feature
{
    public override IEnumerable<Screen> Screens => [new(Scene.OnlineRanking, static root => root.Add(new RankingScreen(new RankingManager())))];

    public override void Start(App app)
    {
        MasterDataController.EventRewardsArrived += DrawerBox.TakeRewards;
        NameDialog.Renamed += static _ => Ranking.UpDateRankingNameList();
    }
}
