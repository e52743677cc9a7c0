using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;
using static Shogi.Game.Art.Palette;

namespace Shogi.Game.Art.Results;

/// <summary>The panel that introduces the two players before a game: each on a ground of their own, their kings face to face between them.</summary>
public static class VersusArt
{
    /// <summary>Where the panel lies when nothing else asks for room.</summary>
    public static readonly SKRect Place = SKRect.Create(40, 390, 640, 460);

    public static void Draw(SKCanvas canvas, SKRect panel, VersusSide left, VersusSide right, PieceStyle style)
    {
        canvas.DialogSheet(panel);
        float width = (panel.Width - 32 * 2 - 96) / 2;
        DrawSide(canvas, SKRect.Create(panel.Left + 32, panel.Top + 44, width, panel.Height - 76), left, Rgb(0xD3DDE7));
        DrawSide(canvas, SKRect.Create(panel.Right - 32 - width, panel.Top + 44, width, panel.Height - 76), right, Rgb(0xE9D8CA));
        DrawKing(canvas, style, panel.MidX - 10, panel.Top + 238, left.Second, 8);
        DrawKing(canvas, style, panel.MidX + 10, panel.Top + 128, right.Second, 188);
    }

    /// <summary>A king turned by hand: 0 degrees points up, whichever side it belongs to.</summary>
    private static void DrawKing(SKCanvas canvas, PieceStyle style, float x, float y, bool second, float degrees)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.RotateDegrees(degrees + (second ? 180 : 0));
        PieceArt.Draw(canvas, style, second ? PieceCode.OtherSide(PieceCode.King) : PieceCode.King, 0, 0, 106);
        canvas.Restore();
    }

    private static void DrawSide(SKCanvas canvas, SKRect area, VersusSide side, SKColor ground)
    {
        var stage = SKRect.Create(area.Left, area.Top, area.Width, area.Height - 116);
        canvas.FillRound(stage, 16, ground);
        canvas.Save();
        canvas.ClipRound(stage, 16);
        side.Figure(canvas, stage);
        canvas.Restore();
        canvas.Write(side.Name, area.MidX, stage.Bottom + 28, 26, Ink, TextAlign.Centre, Font.SansBold, area.Width, fit: TextFit.OneLine);
        canvas.Write(side.Note, area.MidX, stage.Bottom + 60, 20, InkSoft, TextAlign.Centre, max: area.Width, fit: TextFit.OneLine);
        float mark = SideMarkArt.WidthOf(side.Side);
        SideMarkArt.Draw(canvas, SKRect.Create(area.MidX - mark / 2, stage.Bottom + 84, mark, 28), side.Side, side.Second);
    }
}
