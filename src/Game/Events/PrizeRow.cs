/*
 * Lays out one fixed line of 592 by 76 with a condition, a prize tile and the prize's caption,
 * closed by a rule along its lower edge.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>A line of a help list: what it takes, and what it gives.</summary>
internal sealed class PrizeRow : Node
{
    public PrizeRow(TextSource condition, Prize prize, bool hard = false, bool received = false) : base(0, 0, 592, 76)
    {
        Add(new UiText(8, 38, condition, 24, Tone.Text, font: Font.SerifBold, max: 176));
        Add(new PrizeTile(196, 4, 68, 68, prize) { ShowsAmount = false, Received = received });
        // The badge stands at 552, so with it the caption must end by 514 (284 + 230); without it
        // there is room up to 584.
        Add(new UiText(284, 38, new TextSource(() => prize.Caption), 23, Tone.Text, max: hard ? 230 : 300));
        if (hard) Add(new UiBadge(552, Height / 2, Localization.Label("event.hard")));
    }

    protected override void Draw(SKCanvas canvas) => canvas.Line(0, Height, Width, Height, Palette.Line, 1.5f);
}
