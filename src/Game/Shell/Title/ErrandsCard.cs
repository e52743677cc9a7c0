/*
 * Sets the active errand cells side by side over the full width, each in proportion to its Weight,
 * and draws a line at the left edge of each but the first. Arrange is handed to an Arranger and
 * does its work only when the width or the set of active cells has changed.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>What there is to do and to fetch each day. Cells that aren't active leave their room to the others.</summary>
internal sealed class ErrandsCard : UiCard
{
    private (float Width, int Cells) _arranged;

    public ErrandsCard(params Errand[] cells) : base(0, 0, 656, 128)
    {
        foreach (var cell in cells) Add(cell);
        Attach(new Arranger(Arrange));
    }

    private IEnumerable<Errand> Cells => Children.OfType<Errand>().Where(static cell => cell.Active);

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        foreach (var cell in Cells.Skip(1)) canvas.Line(cell.X, 18, cell.X, Height - 18, Palette.Line, 1.5f);
    }

    private void Arrange()
    {
        int cells = 0;
        // One bit for each child, the last one lowest: active, inactive, active gives 101 in
        // binary, so 5.
        for (int i = 0; i < Children.Count; i++) cells = cells * 2 + (Children[i].Active ? 1 : 0);
        if (_arranged == (Width, cells)) return;
        _arranged = (Width, cells);
        float x = 0, share = Width / Cells.Sum(static cell => cell.Weight);
        foreach (var cell in Cells)
        {
            cell.SetBox(x, 0, cell.Weight * share, Height).Invalidate();
            x += cell.Width;
        }
        Invalidate();
    }
}
