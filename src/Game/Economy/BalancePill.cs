/*
 * Draws a rounded pill with the item's sign at the left, while a child label at the right carries
 * the number. The DiamondTextSet attached to that label sets its text.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Economy;

/// <summary>A balance with its sign; the number rolls when it changes.</summary>
public sealed class BalancePill : Node, IPaper
{
    private readonly ItemType _item;

    public BalancePill(float x, float y, float width, ItemType item) : base(x, y, width, 52)
    {
        (_item, Name) = (item, $"balance.{item}");
        Add(new UiText(width - 20, Height / 2, "", 24, Tone.Text, TextAlign.Right, Font.SansBold, width - 80) { Fit = TextFit.OneLine }).Attach(new DiamondTextSet(item));
    }

    /// <summary>
    /// The balance itself, not the label's number, which may still be rolling and stops at 99999
    /// for diamonds.
    /// </summary>
    protected override string Shows => Balances.Of(_item).ToString(CultureInfo.InvariantCulture);

    protected override float KeptMargin => 2;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, Height / 2, Palette.Paper);
        canvas.StrokeRound(Box, Height / 2, Palette.Line, 1.5f);
        canvas.Item(_item, 33, Height / 2, 34);
    }
}
