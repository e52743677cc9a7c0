/*
 * Paints a card from one tuple, which ShowNext fills from a FountainState and Show from a lone
 * prize. Draw takes from it the prize and whether to add the missing points, the badge and the
 * seal.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The next prize of the fountain, or the one for a whole lap.</summary>
internal sealed class FountainPrizeCard(float x, float y, string heading) : Node(x, y, 296, 250)
{
    private (Prize? Prize, int Needed, bool Hard, bool Done) _shown;

    /// <summary>The step that comes next; once all are reached, the last one under a seal.</summary>
    public FountainPrizeCard ShowNext(FountainState state)
    {
        var step = state.Next ?? state.Steps.LastOrDefault();
        // With 22 own points and a next step at 30, Needed is 8. Once all steps are reached it is
        // zero or less, which hides the line of points and lowers the caption. Without steps the
        // default tuple leaves the card with caption 985 and no prize.
        Change(ref _shown, step is null ? default : (state.PrizeOf(step), step.min_point - state.Own, FountainState.IsHard(step), state.Next is null));
        return this;
    }

    public void Show(Prize? prize) => Change(ref _shown, (prize, 0, false, false));

    protected override void Draw(SKCanvas canvas)
    {
        var (prize, needed, hard, done) = _shown;
        float middle = Width / 2, room = Width - 24;
        canvas.FillRound(Box, 16, Palette.GoldTint);
        canvas.Write(Localization.GetText(heading), middle, 32, 23, Palette.GoldDeep, TextAlign.Centre, Font.SerifBold, room);
        canvas.FillCircle(middle, 116, 58, Palette.Paper);
        prize?.Draw(canvas, middle, 116, 72);
        string caption = prize?.Caption ?? Localization.GetText("985");
        canvas.Write(caption, middle, needed > 0 ? 194 : 206, 23, Palette.Ink, TextAlign.Centre, Font.SansBold, room, fit: TextFit.OneLine);
        if (needed > 0) canvas.Write(Localization.GetText("fountain.needed", needed), middle, 226, 21, Palette.InkMid, TextAlign.Centre, max: room);
        if (hard) UiBadge.Draw(canvas, Localization.GetText("event.hard"), middle + 58, 78);
        if (!done) return;
        // The veil dims all that is drawn so far; the seal comes after it and keeps its full
        // strength.
        canvas.FillRound(Box, 16, Palette.Paper.Fade(.4));
        canvas.Seal(Localization.GetText("mission.done"), middle + 64, 146, 60);
    }
}
