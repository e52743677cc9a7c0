using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>Shows what has been credited: one prize large on a disc, several as tiles.</summary>
public class PrizeDialog : RewardDialog
{
    private const float Disc = 112;

    /// <param name="note">A line under the prizes.</param>
    /// <param name="offer">A button above the one that closes.</param>
    public PrizeDialog(TextSource title, IReadOnlyList<Prize> prizes, TextSource? note = null, UiButton? offer = null) : base(title)
    {
        if (prizes is [var one]) ShowLarge(one);
        else Pop(Body.Put(PrizeTile.Grid(prizes)).Children);
        if (note is not null) Body.Paragraph(note, 22);
        if (offer is not null) Body.Put(offer, 28);
        Body.Put(CloseButton(height: 88), offer is null ? 28 : 16).Attach<FirstFocus>();
    }

    public override void Open()
    {
        base.Open();
        SoundManager.PlaySE(SoundName.Se.SE_Item_Get);
    }

    private void ShowLarge(Prize prize)
    {
        var disc = Body.Put(new Picture(0, 0, 2 * Disc, 2 * Disc, Ornaments.RewardDisc));
        Pop([disc.Add(new Picture(0, 0, 2 * Disc, 2 * Disc, (canvas, _) => prize.Draw(canvas, Disc, prize.IsPart ? Disc : Disc - 30, prize.IsPart ? 128 : 104)))]);
        disc.Add(new UiText(Disc, Disc + 60, prize.Times, 50, Tone.Text, TextAlign.Centre, Font.SerifBold, 150));
        Body.Line(new TextSource(() => prize.Name), 26, Tone.Text, Font.SansBold);
    }

    /// <summary>Each grows to its size, a moment after the one before.</summary>
    private static void Pop(IReadOnlyList<Node> prizes)
    {
        const float grow = .26f, apart = .04f;
        foreach (var (index, node) in prizes.Index())
        {
            float seconds = grow + index * apart;
            Tween.RunReal(node, seconds, Ease.Linear, t => node.ScaleX = node.ScaleY = .6f + .4f * Ease.Out(Math.Clamp(1 - (1 - t) * seconds / grow, 0, 1)));
        }
    }
}
