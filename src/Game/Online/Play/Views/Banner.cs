using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>A strip of the row above the board; unless told otherwise, the one beside the turn.</summary>
internal class Banner(SKColor fill, SKColor line, float x = 288, float width = 424) : Node(x, 12, width, 76), IPaper
{
    public (SKColor Fill, SKColor Line) Colours { get; set => Change(ref field, value); } = (fill, line);

    protected override float KeptMargin => 20;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 14, Colours.Fill);
        canvas.StrokeRound(Box, 14, Colours.Line, Colours.Line == Palette.Shu ? 2 : 1.5f);
    }

    /// <summary>A sentence whose number stands out.</summary>
    protected static TextLayout WithNumber(string key, int number, float size, float numberSize, Font font, float room, TextAlign align)
    {
        string[] around = Localization.GetText(key, "\0").Split('\0');
        TextRun[] runs = [new(around[0]), new($"{number}", Font.SerifBold, numberSize / size), new(around[^1])];
        return new TextLayout(runs, new TextFormat(size, font, room, align, TextFit.OneLine));
    }
}
