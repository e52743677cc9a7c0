/*
 * Draws the card, the two pictures and the line between them itself, and leaves the amounts to two
 * child texts. Each text starts empty and carries a DiamondTextSet for its item. A click opens a
 * new exchange dialog.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>What the player owns: koban and gold dust. It opens their exchange.</summary>
internal sealed class PurseCard : Button, IPaper
{
    public PurseCard(float x, float y, float width, float height) : base(x, y, width, height)
    {
        (Name, Clicked) = ("purse", static () => new SakinExchangeManager().OpenOnce());
        // The room keeps each amount in its half: 54 + 84 ends at 138, before the line at 150, and
        // the second runs from 212 to 302.
        AddBalance(ItemType.Diamond, 54, 84);
        AddBalance(ItemType.Sakin, 212, 90);
    }

    protected override float KeptMargin => 20;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 16, Pressed ? Palette.WashiDeep : Hovered ? Palette.White : null);
        canvas.Koban(30, 37, 34);
        canvas.Line(150, 16, 150, 58, Palette.Line, 2);
        canvas.Sakin(184, 37, 36);
        Icons.Draw(canvas, Icon.Right, Width - 24, 37, 24, Palette.InkSoft, 2.2f);
        if (FocusSeen) canvas.FocusRing(Box, 16);
    }

    private void AddBalance(ItemType item, float x, float room) =>
        Add(new UiText(x, 37, "", font: Font.SansBold, max: room) { Fit = TextFit.OneLine }).Attach(new DiamondTextSet(item));
}
