using System.Globalization;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The slider over the moves of the record on a board, between the numbers of its two ends.</summary>
public sealed class StepSlider : Node
{
    private const float Before = 40, After = 62;

    /// <param name="middle">The height of its track.</param>
    public StepSlider(GameControllerBase game, float x, float middle, float width) : base(x, middle - 20, width, 40)
    {
        var first = Add(new UiText(0, 20, "", 20, Tone.Soft, font: Font.SansBold));
        var last = Add(new UiText(width, 20, "", 20, Tone.Soft, TextAlign.Right, Font.SansBold));
        // The arrows step wherever the focus is.
        var slider = Add(new UiSlider(Before, 20, width - Before - After) { Name = "step.slider", Interval = 1, Focusable = false });
        slider.Changed = () => game.Record?.SkipToTurn((int)slider.Value);
        this.Follow(game, () =>
        {
            if (game.Record is not { } record) return;
            (slider.Minimum, slider.Maximum, slider.Value) = (record.First, record.Last, record.Turn);
            (first.Text, last.Text) = (record.First.ToString(CultureInfo.InvariantCulture), record.Last.ToString(CultureInfo.InvariantCulture));
        });
    }
}
