/*
 * Shows the daily run as a card, with the controls to start it on the right and its state on the
 * left. Draw reads that state afresh each time: a tick once today's run is done, the reward until
 * then.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The daily run over the stages.</summary>
internal sealed class DailyCard : UiCard
{
    public DailyCard(float x, float y, DailyTsumeManager daily) : base(x, y, 656, 92)
    {
        Add(new UiText(88, 30, Localization.Label("tsume.daily"), 25, font: Font.SerifBold, max: 200));
        // At 156 wide the start button stays below the 300 from which DailyControls adds words to
        // the countdown.
        Add(new DailyControls(300, 10, 176, 156, 76, daily));
        daily.Changed += Invalidate;
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        PieceArt.Draw(canvas, PieceStyle.Japanese, DailyTitleCard.Piece, 44, 45, 70);
        if (DailyTsumeManager.IsDone)
        {
            Icons.Draw(canvas, Icon.Check, 99, 64, 22, Palette.Matsu, 3);
            canvas.Write(Localization.GetText("tsume.daily.done"), 114, 64, 20, Palette.Matsu, font: Font.SansBold, max: 176);
            return;
        }
        // The coin and the amount follow the measured end of the text, whose length differs
        // between languages.
        float end = 88 + canvas.Write(Localization.GetText("618"), 88, 64, 20, Palette.InkSoft, max: 152);
        canvas.Sakin(end + 20, 64, 28);
        canvas.Write(DailyRun.Reward.ToString(CultureInfo.InvariantCulture), end + 38, 64, 21, Palette.Ink, font: Font.SansBold);
    }
}
