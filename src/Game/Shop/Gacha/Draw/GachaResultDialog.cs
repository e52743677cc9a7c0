/*
 * Lays out the cards of a draw in rows of up to five, without the box and its pieces. The icons
 * are collected while the rows are built, so that Open can start the turning of duplicates once
 * the dialog is shown.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>A draw whose performance was never seen to its end.</summary>
internal sealed class GachaResultDialog : RewardDialog
{
    private const int InARow = 5;

    private readonly List<GachaItemIcon> _icons = [];

    public GachaResultDialog(IReadOnlyList<GachaResult> results) : base(Localization.Label("gacha.result"))
    {
        // Several cards get a step of 200 * .54 + 9 = 117, so a full row is 585 wide.
        float scale = results.Count == 1 ? 1.2f : .54f, step = GachaItemIcon.CardWidth * scale + 9;
        Body.Line(Localization.Label("gacha.result.kept"), 22, Tone.Soft);
        foreach (var row in results.Chunk(InARow))
        {
            var line = Body.Put(new Node(0, 0, row.Length * step, GachaItemIcon.CardHeight * scale), 24);
            _icons.AddRange(row.Select((result, i) => line.Add(new GachaItemIcon((i + .5f) * step, line.Height / 2, result, scale))));
        }
        Body.Buttons(CloseButton());
    }

    public override void Open()
    {
        base.Open();
        foreach (var icon in _icons) icon.StartZevovuAnimation(after: .8);
    }
}
