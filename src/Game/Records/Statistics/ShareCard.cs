using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>How a total is shared out: a row for each part with a bar, its count and its share.</summary>
public sealed class ShareCard : UiCard
{
    private readonly Row[] _rows;
    private readonly float _top;

    private ShareCard(float height, float top, IEnumerable<Row> rows) : base(0, 0, StatisticsPage.PageWidth, height) => (_top, _rows) = (top, [.. rows]);

    /// <summary>The games by the file that the rook went to, under the gauge of static against ranging.</summary>
    public static ShareCard Rook(Figures figures, float height)
    {
        var card = new ShareCard(height, 85, Enum.GetValues<SaveData.HishaSuziType>().Select(file => new Row(
            $"stats.rook.{(int)file}", figures.RookGames(file), file < SaveData.HishaSuziType.Nakabisha ? Palette.Ai : Palette.Rgb(0xB98443))));
        card.Add(new IbifuriGauge(24, 6, figures.Online));
        return card;
    }

    public static ShareCard Pieces(Figures figures) => new(StatisticsPage.WholeCard, 16, Figures.Pieces.Select(piece => new Row(
        $"stats.piece.{piece}", figures.PieceMoves(piece), piece > PieceCode.King ? Palette.Shu : Palette.Ai, piece)));

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        float pitch = (Height - _top - 20) / _rows.Length, total = _rows.Sum(static row => (float)row.Count), most = _rows.Max(static row => row.Count);
        foreach (var (i, row) in _rows.Index())
        {
            float middle = _top + (i + .5f) * pitch, left = row.Piece == 0 ? 24 : 76;
            PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, row.Piece, 44, middle - 2, 48);
            canvas.Write(Localization.GetText(row.Name), left, middle, 23, Palette.Ink, max: 202 - left);
            canvas.Bar(SKRect.Create(210, middle - 6, 188, 12), most > 0 ? row.Count / most : 0, row.Colour);
            canvas.Write(Localization.GetText("stats.times", row.Count), 540, middle, 23, Palette.Ink, TextAlign.Right, Font.SansBold, 126, fit: TextFit.OneLine);
            canvas.Write((total > 0 ? Figures.OneDecimal(Figures.Percent(row.Count, total)) : "0") + "％", 632, middle, 21, Palette.InkMid, TextAlign.Right);
        }
    }

    /// <param name="Piece">The piece that stands before the name, 0 for none.</param>
    private sealed record Row(string Name, int Count, SKColor Colour, int Piece = 0);
}
