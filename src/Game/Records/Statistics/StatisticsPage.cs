using Shogi.Game.Openings;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>A page of the statistics: sections under each other.</summary>
public class StatisticsPage() : Node(0, 0, PageWidth, PageHeight)
{
    public const float PageWidth = 656, PageHeight = 896;

    /// <summary>From the top of a section to what it holds, and the height of a card that has a page to itself.</summary>
    public const float Head = 50, WholeCard = PageHeight - Head;

    private float _bottom;

    /// <summary>The page's tab has been chosen.</summary>
    public virtual void Initialize()
    {
        foreach (var gauge in Tree().OfType<IbifuriGauge>()) gauge.UserGauge();
        foreach (var ranking in Tree().OfType<OpeningCard>()) ranking.Ranking.UserText();
    }

    /// <param name="remark">Text key of where the figures come from.</param>
    public StatisticsPage Section(string key, Node content, string? remark = null)
    {
        Add(new UiSection(0, _bottom + 24, Localization.Label(key), remark is null ? null : Localization.Label(remark), Width));
        Add(content).Y = _bottom + Head;
        _bottom = content.Y + content.Height + 6;
        return this;
    }
}
