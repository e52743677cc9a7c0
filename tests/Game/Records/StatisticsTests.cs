/*
 * Checks the statistics of the Record scene: the totals of each tab, the table of results by
 * level, and the opening rankings of the user and of everybody. Tests first write counters into
 * SaveData, log entries or opening_days rows, then open the scene with Visit, leaf through it with
 * Turn and compare Page, which joins the texts on show. OpeningRanking is also used without the
 * scene: Ranking loads the user's own list, and AllText asks for everybody's, whose reply arrives
 * when the game settles.
 */
using Shogi.Game.Backend;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Records;

public class StatisticsTests : GameTest
{
    private const int FourthFile = 46, Mino = 264;

    internal static void Visit(Headless game)
    {
        game.Tap("title.record");
        game.WaitForScene(Scene.Record);
    }

    /// <summary>By the arrow key.</summary>
    internal static void Turn(Headless game, int pages)
    {
        // A negative number goes left, and from the first page round to the last: one step left
        // shows the level table that four steps right reach.
        for (int i = 0; i < Math.Abs(pages); i++) game.Press(pages > 0 ? Key.Right : Key.Left);
        game.Wait(.4);
    }

    [Fact]
    public void WithoutGamesEverythingReadsZero()
    {
        using var game = Start(KnownPlayer());
        Visit(game);
        Assert.Contains("対局数 0 回 勝ち 0 回 勝率 0.0 ％ 最多連勝 0 回", Page(game));
        Assert.Contains("居飛車 0回 0％ 袖飛車 0回 0％", Page(game));
        Turn(game, 2);
        Assert.True(game.Shows("stats.none"));
        Turn(game, 2);
        Assert.Contains("入門 0 0 0 0.000 1 0 0 0 0.000", Page(game));
    }

    [Fact]
    public void EachTabShowsItsOwnCountersAndTheOnlineOneLeadsToTheRanking()
    {
        using var game = Start(KnownPlayer());
        (SaveData.CpuCountAll, SaveData.CpuCountWin, SaveData.CpuBestWinConsective) = (6, 4, 3);
        (SaveData.CpuTotleTe, SaveData.CpuTotleOute, SaveData.CpuTotleEnemyOute, SaveData.CpuTotleThinkTime) = (600, 15, 21, 64);
        (SaveData.OnlineCountAll, SaveData.OnlineCountWin, SaveData.OnlineRate) = (8, 1, MyPageData.RankMaster[10].rate - 7);
        SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Sodebisha, 1);
        SaveData.SetCpuHishaSuziCount(SaveData.HishaSuziType.Sikenbisha, 3);
        SaveData.OnlineKomaUseCountRecord((int)KOMAINF.NG, 1);
        SaveData.OnlineKomaUseCountRecord((int)KOMAINF.UM, 2);
        Visit(game);
        Assert.Contains("対局数 6 回 勝ち 4 回 勝率 66.7 ％ 最多連勝 3 回", Page(game));
        // Totals are divided by the 6 games and rounded, halves to the even number: 15 gives 2.5
        // and reads 2, 21 gives 3.5 and reads 4, and 64 seconds read 11.
        Assert.Contains("手数 100 手 王手した 2 回 王手された 4 回 考慮時間 11 秒", Page(game));
        Assert.Contains("四間飛車 3回 75.0％", Page(game));
        // The one game with 袖飛車 counts as 居飛車 too, 1 of 4.
        Assert.True(game.Shows("居飛車 25.00％"));
        Assert.False(game.Shows("stats.rating.next"));

        game.Tap("stats.online");
        Assert.Contains("対局数 8 回 勝ち 1 回 勝率 12.5 ％", Page(game));
        Assert.Contains("次の段級まで 7", Page(game));
        Assert.True(game.Shows("1473") && !game.Shows("stats.delete"));
        game.Find<PageController>().JumpPage(2);
        game.Wait(.4);
        Assert.Contains("成銀 1回 33.3％ 龍馬 2回 66.7％", Page(game));
        SaveData.OnlineRate = MyPageData.RankMaster[^1].rate + 1;
        // Above the last rank the distance is 0, not negative.
        Assert.Equal(0, Figures.ToNextRank);

        game.Tap("opening.ranking");
        game.WaitForScene(Scene.SenkeiRanking);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Record);
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
    }

    [Fact]
    public void LevelsCountTheLogAndWhatWasBroughtAlongUntilTheyAreDeleted()
    {
        using var game = Start(KnownPlayer());
        // Result 0 is a win and 1 a loss, while -1 and 7 both count as draws.
        foreach (var (type, result) in (ReadOnlySpan<(int, int)>)[(0, 0), (0, 0), (0, 0), (0, 1), (0, -1), (0, 7), (-1, 0), (16, 0), (17, 1), (-5, 0)])
            TaikyokuLogManager.SetKyokumenLogData(new(new DateTime(2026, 1, 1), (PlayerType)type, 0, result));
        Assert.Equal("""{"level":3,"win":5,"lose":2,"draw":0,"rate":0}""", new RecordDataJson(3, 5, 2).ToJSON());
        foreach (var (level, text) in ((string[])["[1]", """{"win":"x"}""", """{"lose":2,"more":1,"win":5}""", "{"]).Index())
            SaveData.TakeoverRecordGameRecord(level + 1, text);
        (SaveData.CpuCountAll, SaveData.CpuCountInterrupted, SaveData.OnlineCountAll, SaveData.CpuTotleThinkTime) = (6, 1, 9, 5);
        SaveData.SetCpuSenkeiWinCount(Mino, 2);
        SaveData.SetCpuKomaCount((int)KOMAINF.RY, 2);
        Visit(game);
        Turn(game, -1);
        // Draws are left out of the rate: 3 wins and 1 loss make 0.750 despite 2 draws. Of the
        // four texts brought along only the third can be read, so level 3 has 5 wins and 2 losses,
        // 0.714, and levels 1, 2 and 4 stay at zero.
        Assert.Contains("入門 3 1 2 0.750 1 0 0 0 0.000 2 0 0 0 0.000 3 5 2 0 0.714 4 0 0 0 0.000", Page(game));
        // Three logged wins and five brought along; the wins logged for types -1, 16 and -5 enter
        // no row.
        Assert.Equal(8, RecordManager.BoardWrite().Sum(static row => row.win));

        game.Tap("stats.delete");
        game.Tap("common.cancel");
        Assert.Equal(6, SaveData.CpuCountAll);
        game.Wait(.6);
        game.Tap("stats.delete");
        game.Tap("records.delete.yes");
        game.Wait(1);
        Assert.Contains("対局数 0 回", Page(game));
        Assert.All(RecordManager.BoardWrite(), static row => Assert.Equal(new(row.level), row));
        // Deleting clears the computer's counters and leaves the online ones.
        Assert.Equal((9, 0), (SaveData.OnlineCountAll, SaveData.CpuCountInterrupted));
        Assert.Equal((0f, 0, 0), (SaveData.CpuTotleThinkTime, SaveData.GetCpuSenkeiWinCount(Mino), SaveData.GetCpuKomaCount((int)KOMAINF.RY)));
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
    }

    [Fact]
    public void OnlyTheStrongestOpeningsGetAPlace()
    {
        using var game = Start(KnownPlayer());
        int[] ids = [.. SenkeiData.All.Take(12).Select(static opening => opening.Id)];
        foreach (int id in ids) SaveData.SetCpuSenkeiCount(id, 2);
        SaveData.SetCpuSenkeiCount(ids[1], 3);
        SaveData.SetCpuSenkeiWinCount(ids[1], 1);
        SaveData.SetCpuSenkeiWinCount(ids[11], 2);
        SaveData.SetCpuSenkeiWinCount(Mino, 4);

        var (byCount, byRate) = (Ranking(OpeningRanking.Order.Count), Ranking(OpeningRanking.Order.WinRate));
        // Eleven openings with 2 games and one with 3 make 25, of which 3 are 12 percent.
        Assert.Equal(new(ids[1], 3, 12), byCount.Lines[0]);
        Assert.Equal(ids[..OpeningRanking.Places].Order(), byCount.Lines.Select(static line => line.Id).Order());
        // In this order the count is that of the wins, and an opening without a win gets no line.
        Assert.Equal([(ids[11], 2L), (ids[1], 1L)], byRate.Lines.Select(static line => (line.Id, line.Count)));

        SenkeiRateDto[] rows =
            [Row(0, 0, 99), Row(Mino, 0, 1), Row(Mino, 6, 2), Row(Mino, 7, 4), new() { senkei_id = Mino, count = 8 }, new() { senkei_id = Mino, count = 8, insert_date = "x" }];
        byCount.SetAllText(rows);
        // The dated rows of 1, 2 and 4 make 7. Id 0 and the rows whose date is missing or
        // unreadable add nothing, not even to the sum behind the 100 percent.
        Assert.Equal([new(Mino, 7, 100)], byCount.Lines);

        static SenkeiRateDto Row(int id, int daysAgo, int count) => new() { senkei_id = id, count = count, insert_date = ServerZone.Now.Date.AddDays(-daysAgo).ToPattern() };
    }

    [Fact]
    public void EverybodysOpeningsComeFromTheServerForTheTabThatAsked()
    {
        using var game = Start(KnownPlayer());
        Store(online: false, Mino, daysAgo: 0, games: 1, wins: 1);
        Store(online: false, FourthFile, daysAgo: 7, games: 3, wins: 1);
        Store(online: true, FourthFile, daysAgo: 0, games: 50, wins: 1);
        Visit(game);
        Turn(game, 2);
        Server.Away = true;
        game.Tap("stats.everybody");
        game.Settle();
        game.Wait(.4);
        Assert.True(game.Shows("opening.failed") && game.Shows("stats.none"));

        Server.Away = false;
        game.Tap("stats.everybody");
        game.Settle();
        Assert.Contains("1 四間飛車 3回 75.0％ 2 美濃囲い 1回 25.0％", Page(game));
        // The games stored seven days back fall outside this span, which leaves one game and 100
        // percent.
        game.Tap("7日間");
        Assert.Contains("1 美濃囲い 1回 100.0％", Page(game));

        // The order of the win rate takes the list that is there; a reply for another tab, or one no longer wanted, shows nowhere.
        var (online, byRate) = (Ranking(OpeningRanking.Order.Count, online: true), Ranking(OpeningRanking.Order.WinRate));
        // UserText is called before the reply is in, so the reply is not put on show. It is kept
        // all the same: the last AllText finds it with the server away.
        online.AllText();
        online.UserText();
        game.Settle();
        Assert.Empty(online.Lines);
        Server.Away = true;
        byRate.AllText();
        // Both have one win, but one of one game goes before one of three.
        Assert.Equal([(Mino, 1L), (FourthFile, 1L)], byRate.Lines.Select(static line => (line.Id, line.Count)));
        online.AllText();
        Assert.Equal([new(FourthFile, 50, 100)], online.Lines);
    }

    /// <summary>
    /// The day is stored as one number: year 2026, month 12 and day 24 give 20261224. The pattern
    /// "is var date" only names the value within the expression and always matches, so the 0 is
    /// never used.
    /// </summary>
    internal static void Store(bool online, int id, int daysAgo, int games, int wins) => Server.Execute(
        "insert into opening_days (online, day, senkei_id, games, wins) values (@online, @day, @id, @games, @wins)",
        new { online, day = Server.Now.AddDays(-daysAgo) is var date ? date.Year * 10000 + date.Month * 100 + date.Day : 0, id, games, wins });

    private static string Page(Headless game) => string.Join(' ', game.Texts());

    private static OpeningRanking Ranking(OpeningRanking.Order order, bool online = false)
    {
        var ranking = new OpeningRanking(new Figures(online), order);
        ranking.UserText();
        return ranking;
    }
}
