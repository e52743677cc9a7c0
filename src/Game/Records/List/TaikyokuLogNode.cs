/*
 * Lays out one game log entry as four texts in fixed columns, centred on half the height, above a
 * dividing line along the bottom edge. The constructor does the work once; only the line is
 * painted by Draw.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>An entry of the game log: when, against whom, on which side, and how it went.</summary>
internal sealed class TaikyokuLogNode : Node
{
    public TaikyokuLogNode(float width, float height, TaikyokuLogData entry) : base(0, 0, width, height)
    {
        // Translates the log's result into the numbers that ResultSign.Colour expects, 0 won and 2
        // drawn. Whatever is neither WIN nor DRAW counts as lost.
        var (result, word) = entry.result switch
        {
            TaikyokuLogData.WIN => (0, "log.won"),
            TaikyokuLogData.DRAW => (2, "log.drawn"),
            _ => (1, "log.lost"),
        };
        Add(new UiText(8, height / 2, entry.date.ToShortDatePattern(), 23, Tone.Soft));
        Add(new UiText(170, height / 2, RecordWords.Opponent((int)entry.playerType), 24, font: Font.SansBold, max: 190));
        Add(new UiText(372, height / 2, PlayerNames.Side(entry.sente == 0 ? 0 : 1, 0), 23, Tone.Mid, max: 100));
        Add(new UiText(width - 8, height / 2, Localization.Label(word), 24, ResultSign.Colour(result), TextAlign.Right, Font.SansBold, 90));
    }

    protected override void Draw(SKCanvas canvas) => canvas.Line(0, Height, Width, Height, Palette.Line, 1.5f);
}
