using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The small sign of a side: black for the one who moves first, white for the other.</summary>
public class UiSideMark : Node
{
    private readonly TextSource _text;
    private readonly bool _second;

    /// <param name="right">The mark's right end when it is above 0; otherwise it begins at <paramref name="x"/>.</param>
    public UiSideMark(float x, float y, TextSource text, bool second, float right = 0)
    {
        (_text, _second) = (text, second);
        float width = SideMarkArt.WidthOf(text.ToString());
        SetBox(right > 0 ? right - width : x, y, width, 28);
    }

    protected override void Draw(SKCanvas canvas) => SideMarkArt.Draw(canvas, Box, _text.ToString(), _second);
}
