/*
 * Lays out one failed problem as a row: its set, number, date and clear rate, and a button that
 * plays it again through StageSelectManager. The row places itself by its index, and the dialog
 * refreshes Rate once the rates have arrived.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>One failure in the list.</summary>
public sealed class IncorrectStageHistoryNode : Node
{
    public const float RowHeight = 80;

    public IncorrectStageHistoryNode(int row, TsumeShogiStage stage, DateTime date, ClearRates rates) : base(0, row * RowHeight, 592, RowHeight)
    {
        Add(new UiText(52, 40, stage.Difficulty.Title(), 19, Tone.Text, TextAlign.Centre, Font.SansBold, 98));
        Add(new UiText(116, 39, stage.StageNumber.ToString(CultureInfo.InvariantCulture), 31, font: Font.SerifBold, max: 104));
        Add(new UiText(228, 26, date == default ? "-" : date.ToShortDatePattern(), 20, Tone.Soft));
        // The text comes from a function that looks the rate up again, so a refresh is enough to
        // show a new one. Until then it reads "-".
        Rate = Add(new UiText(228, 54, new TextSource(() => $"{Localization.GetText("1308")} {rates.TextOf(stage)}"), 20, Tone.Soft, max: 210));
        Add(new UiButton(448, 4, 144, 72, Localization.Label("tsume.history.play"), icon: Icon.Play, size: 24) { Clicked = () => StageSelectManager.StageStart(stage) });
    }

    public UiText Rate { get; }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(SKRect.Create(0, 22, 104, 36), 8, Palette.WashiDeep);
        // The line parts a row from the one above, so the first row, at Y 0, has none.
        if (Y > 0) canvas.Line(0, 0, Width, 0, Palette.Line, 1.5f);
    }
}
