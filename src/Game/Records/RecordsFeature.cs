/*
 * Maps each scene of the record section to the code that fills its root node. Two scenes share the
 * set-up screen, and the replay and review scenes use static Build methods that can also turn to
 * another scene.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Records;

/// <summary>Looking back at games: the record list, replay, review and the statistics.</summary>
public sealed class RecordsFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.KifuplaySetUp, static root => root.Add(new KifuplaySetUpScreen())),
        new(Scene.OnlineRecord, static root =>
        {
            // Static state, set before the constructor runs, so that the screen is built with the
            // online tab already chosen.
            OnOffLineKifuManager.currentTabType = KifuPlaySetUpManager.TabType.Online;
            root.Add(new KifuplaySetUpScreen());
        }),
        new(Scene.OnlineSenkeiKifu, static root => root.Add(new OnlineSenkeiScreen())),
        new(Scene.KifuPlay, KifuPlayScreen.Build),
        new(Scene.KansouGame, KansouGameScreen.Build),
        new(Scene.OnlineKansouGame, OnlineKansouGameScreen.Build),
        new(Scene.Record, static root => root.Add(new StatisticsScreen(new RecordPageGenerator()))),
    ];
}
