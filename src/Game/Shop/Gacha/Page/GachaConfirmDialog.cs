/*
 * Asks the player before a draw and runs the caller's action only on a yes. Both public
 * constructors go through the private one first, which keeps the action and puts the title and
 * picture on top. Each then adds its own lines and calls AddAnswers last, so the buttons stand
 * lowest. The dialog itself charges nothing.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shop;

/// <summary>The question before a draw.</summary>
internal sealed class GachaConfirmDialog : ColumnDialog
{
    private readonly Action _draw;

    /// <summary>For a paid one: what it costs and what the player has.</summary>
    public GachaConfirmDialog(MstGachaEventDto gacha, int count, Action draw) : this(count == 1 ? "gacha.one" : "gacha.ten", draw)
    {
        var cost = GachaController.CalculateGachaCost(gacha, count);
        bool byTickets = gacha.draw_type == GachaCost.ByGachaTickets, covered = GachaController.Covers(cost);
        (ItemType, int)[] prices = byTickets ? [(ItemType.GachaTicket, cost.GachaTickets)] : [(ItemType.Diamond, cost.Diamonds), (ItemType.AvatarTicket, cost.AvatarTickets)];
        Body.Put(new Picture(0, 0, 0, Bill.Height, (canvas, box) => Bill.Draw(canvas, box.Width, prices)), 24);
        // A price that isn't covered leaves the button in place but disabled, and its label then
        // names what is short: "gacha.short" for tickets, "refused.short" otherwise.
        string answer = covered ? "gacha.draw" : byTickets ? "gacha.short" : "refused.short";
        AddAnswers(new UiButton(Localization.Label(answer), ButtonKind.Primary, size: 28, height: 92) { Enabled = covered });
    }

    /// <summary>For one that a clip earns.</summary>
    public GachaConfirmDialog(TextSource left, Action draw) : this("gacha.video", draw)
    {
        Body.Paragraph(Localization.Label("gacha.video.text"));
        Body.Line(left, 22, Tone.Soft, gap: 4);
        AddAnswers(new UiButton(Localization.Label("gacha.video.yes"), ButtonKind.Reward, Icon.Video, 28, 92));
    }

    private GachaConfirmDialog(string title, Action draw) : base(Localization.Label(title), 640)
    {
        _draw = draw;
        Body.Put(GachaArt.BoxOnDisc());
    }

    private void AddAnswers(UiButton yes)
    {
        // CloseAnd is handed the field's value at this moment, so the private constructor must
        // have set it before.
        Body.Put(yes).Clicked = CloseAnd(_draw);
        Body.Put(new UiButton(Localization.Label("common.cancel"), ButtonKind.Quiet, size: 24, height: 72) { Clicked = Close }, 12);
    }
}
