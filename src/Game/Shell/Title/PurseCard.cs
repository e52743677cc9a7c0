using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>What the player owns: koban and gold dust.</summary>
internal sealed class PurseCard : Node, IPaper
{
    public PurseCard(float x, float y, float width, float height) : base(x, y, width, height)
    {
        AddBalance(ItemType.Diamond, 54, 84);
        AddBalance(ItemType.Sakin, 212, 118);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 16);
        canvas.Koban(30, 37, 34);
        canvas.Line(150, 16, 150, 58, Palette.Line, 2);
        canvas.Sakin(184, 37, 36);
    }

    private void AddBalance(ItemType item, float x, float room) =>
        Add(new UiText(x, 37, "", font: Font.SansBold, max: room) { Fit = TextFit.OneLine }).Attach(new DiamondTextSet(item));
}
