using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Tests.OnlinePlay;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Tests.Gallery;

/// <summary>A game against a person, from the introduction to the result.</summary>
public class OnlineGameSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("match-versus", static table => table.AsStrangers(roomType: 1, introduced: false), enemyRate: 1200),
        Page("match-greetings", static table =>
        {
            table.AsFriends(movesFirst: true).Let(() => table.Enemy.Greet(0));
            table.Until(() => table.App.Shows("said.enemy"));
        }),
        Page("match-study", static table =>
        {
            table.AsFriends(movesFirst: true).Play("7g7f");
            table.Click("3c3d");
        }),
        Page("match-long-thought", static table =>
        {
            Call(table.AsStrangers());
            table.App.Tap("zevovu.use.yes");
            table.App.Wait(45);
        }),
        Page("match-zevovu-enters", static table =>
        {
            Call(table.AsStrangers());
            table.App.Tap("zevovu.use.yes");
        }),
        Page("match-zevovu-question", static table => Call(table.AsStrangers())),
        Page("match-zevovu-shop", static table =>
        {
            (SaveData.Zevovu, SaveData.Diamond) = (0, 120);
            Call(table.AsStrangers());
            table.App.Tap("zevovu.use.buy");
        }),
        Page("match-line-lost", static table =>
        {
            table.AsStrangers().PlayUpTo(4);
            table.App.Tap("zevovu");
            table.Game.Notice.Lost();
        }),
        Page("match-cut-off", static table =>
        {
            ((IMatchScreen)table.AsStrangers().Game).Forfeited();
            table.App.Tap("common.close");
            table.App.Wait(3);
        }),
        Page("match-cover", static table => table.AsStrangers().EnemyResigns()),
        Page("match-rank", static table =>
        {
            table.AsStrangers().EnemyResigns();
            table.App.Wait(6);
        }),
        Page("match-result", static table =>
        {
            SaveData.OnlineCountWin = 0;
            End(table, Outcome.Won);
            table.App.Tap("greeting.1");
            table.Let(() => table.Enemy.Greet(2));
            table.Let(table.Enemy.AskRematch);
            table.Until(() => table.Game.Rematch.State == Rematch.Stand.Offered);
        }),
        Page("match-result-left", static table =>
        {
            End(table, Outcome.Lost);
            table.Let(table.Enemy.Leave);
            table.Until(() => table.Game.Rematch.State == Rematch.Stand.Gone);
        }),
        Page("match-result-asked", static table =>
        {
            End(table, Outcome.Lost);
            table.App.Tap("match.good");
            table.App.Tap("match.again");
        }),
        Page("match-reward", static table =>
        {
            ServerSave.MinimumGettingKomaochiRewardMoveCount = 0;
            table.AsStrangers(roomType: 1).EnemyResigns();
            table.SeeResult();
        }),
        Page("match-report", static table =>
        {
            End(table, Outcome.Won);
            foreach (string what in (string[])["match.report", "report.reasons", "report.stalling", "report.text"]) table.App.Tap(what);
            table.App.Type(Language.Pick(
                "勝負がついたあと、時間が切れるまで指しませんでした。", "He simply let the clock run down, and never answered.", "胜负已定之后，对方一直不走棋，直到时间用完。"));
        }),
        Page("match-enemy", static table => table.AsStrangers().App.Tap("match.enemy")),
    ];

    private static void Call(Opposite table)
    {
        table.PlayUpTo(9);
        table.App.Tap("zevovu");
    }

    private static void End(Opposite table, Outcome outcome)
    {
        table.AsStrangers().PlayToMate(outcome);
        table.SeeResult();
    }

    private static ScreenPage Page(string name, Action<Opposite> play, int enemyRate = 1476) => new(name, camera =>
    {
        GameTest.Server.Setting(15, "int4", 180);
        GameTest.Server.Setting(18, "int3", 0);
        using var table = new Opposite(1562, enemyRate, static () => SaveData.SetteingBattleCardID = 5, camera.Dress.LanguageKey);
        camera.Dress.PutOn(SaveData.Store);
        BackGroundManager.Apply();
        play(table);
        table.App.Wait(.6);
        camera.Take(table.App);
    });
}
