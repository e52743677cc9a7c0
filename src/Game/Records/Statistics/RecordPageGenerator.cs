using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The tabs of the statistics and the pages of each. A tab's pages are made when it is first chosen and kept for the visit.</summary>
public sealed class RecordPageGenerator
{
    private readonly Dictionary<Tab, StatisticsPage[]> _pages = [];

    /// <summary>The report's own button has counted a visit that it began.</summary>
    private bool IsAddWeeklyReportActionsData;

    public RecordPageGenerator()
    {
        (currentTab, startTab) = (startTab, Tab.CPU);
        IsAddWeeklyReportActionsData = currentTab != Tab.WeeklyReport;
    }

    public enum Tab
    {
        CPU,
        Online,
        WeeklyReport,
    }

    /// <summary>The tab that the next visit begins with.</summary>
    public static Tab startTab { get; set; }

    public Tab currentTab { get; private set; }

    public IReadOnlyList<Node> ChangeTab(Tab tab)
    {
        currentTab = tab;
        if (tab == Tab.WeeklyReport && IsAddWeeklyReportActionsData)
        {
            IsAddWeeklyReportActionsData = false;
            WeeklyReportView.AddNavigatesData(WeeklyReportView.NavigateType.Tab);
        }
        if (!_pages.TryGetValue(tab, out var pages))
            _pages[tab] = pages = tab == Tab.WeeklyReport ? [new WeeklyReportPage()] : [.. GamePages(new Figures(tab == Tab.Online))];
        foreach (var page in pages) page.Initialize();
        return pages;
    }

    private static IEnumerable<StatisticsPage> GamePages(Figures figures)
    {
        string source = figures.Online ? "stats.source.online" : "stats.source.offline";
        // Online the rook has a page of its own, which leaves the tiles more room.
        float tiles = figures.Online ? 168 : 108;
        var first = Page("stats.overall", FigureTiles.Overall(figures, tiles)).Section("stats.average", FigureTiles.Averages(figures, tiles));
        yield return figures.Online ? first.Section("mypage.rating", FigureTiles.Rating(tiles)) : first.Section("stats.rook", ShareCard.Rook(figures, 518));
        if (figures.Online) yield return Page("stats.rook", ShareCard.Rook(figures, StatisticsPage.WholeCard));
        yield return Page("stats.pieces", ShareCard.Pieces(figures));
        yield return Page("stats.openings.count", new OpeningCard(new(figures, OpeningRanking.Order.Count)));
        yield return Page("stats.openings.rate", new OpeningCard(new(figures, OpeningRanking.Order.WinRate)));
        if (!figures.Online) yield return Page("stats.levels", new LevelCard());

        StatisticsPage Page(string key, Node content) => new StatisticsPage().Section(key, content, source);
    }
}
