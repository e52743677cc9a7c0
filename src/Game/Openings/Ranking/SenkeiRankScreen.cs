/*
 * Shows the ranking that a SenkeiRankManager holds. The constructor builds the parts, hooks Follow
 * to the manager's Changed event and starts the manager; from then on Follow reads the state and
 * the lines anew at each change and refreshes the pie, the list, the notice and the loading sign.
 * The switch at the top only tells the manager the new order.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Openings;

/// <summary>The ranking of the formations, as a pie and as a list.</summary>
public sealed class SenkeiRankScreen : Node
{
    private readonly SenkeiRankManager _ranking;
    private readonly UiSegmented _order;
    private readonly CircleGraph _pie;
    private readonly UiList _list;
    private readonly UiParagraph _notice;
    private readonly UiLoading _loading;

    public SenkeiRankScreen(SenkeiRankManager ranking) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _ranking = ranking;
        Add(new UiGround());
        _order = Add(new UiSegmented(32, 126, 656, 76, [Localization.Label("opening.ranking.count"), Localization.Label("opening.ranking.rate")], size: 26));
        // The selected index is cast straight to Order, so the labels above must stand in the
        // order of that enum's values.
        _order.Changed = () => ranking.OrderBy((SenkeiRankManager.Order)_order.Selected);
        _pie = Add(new UiCard(32, 218, 656, 372)).Add(new CircleGraph(164, 22));
        var card = Add(new UiCard(32, 606, 656, 636));
        // It ends short of the round corners, which its rows would stick out of.
        _list = card.Add(new UiList(1, 10, 654, 616));
        _notice = card.Add(new UiParagraph(48, 260, 560, "", tone: Tone.Soft, align: TextAlign.Centre));
        _loading = Add(new UiLoading(250, 830, 220, 190, Localization.Label("common.loading")));
        Add(new UiHeader(Localization.Label("opening.ranking"), Developer.DebugMode ? Icon.Settings : Icon.None)
        {
            Back = SceneChanger.SceneBack,
            Action = () => OpeningFiguresDialog.Open(this, ranking),
        });
        Attach(new Returner());
        // Follow is hooked up before the start, so a change raised while starting isn't missed,
        // and after all the parts that it fills exist.
        ranking.Changed += Follow;
        ranking.Start();
    }

    private void Follow()
    {
        // The manager can still report a change after the screen has gone.
        if (!Alive) return;
        var lines = _ranking.Lines;
        _loading.Active = _ranking.State == SenkeiRankManager.Progress.Loading;
        _notice.Active = lines.Count == 0 && !_loading.Active;
        _notice.Text = _ranking.State == SenkeiRankManager.Progress.Failed
            ? ServerAway.Explain("opening.failed")
            : Localization.Label(Connection.IsHome ? "opening.ranking.home" : "opening.ranking.none");
        // The pie's values and the list's rows share one order: index 0 is rank 1.
        _pie.Show([.. lines.Select(static line => line.Value)]);
        _list.Show(lines.Count, SenkeiRankNode.Pitch,
            i => new SenkeiRankNode(i + 1, lines[i].Id, lines[i].Value) { Clicked = () => SenkeiRankManager.SenkeiListScene(lines[i].Id) });
    }
}
