using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The four buttons under a record: to its start, back, on, to its end. It brings the <see cref="StepKeys"/> along.</summary>
public sealed class StepRow : Node
{
    private const float Gap = 14;

    /// <param name="nextLeads">The step forward is the screen's main action and twice as wide.</param>
    public StepRow(GameControllerBase game, float x, float y, float width, float height, bool nextLeads = true) : base(x, y, width, height)
    {
        var next = StepButton.Next(game);
        if (nextLeads) next.Kind = ButtonKind.Primary;
        float unit = (width - 3 * Gap) / (nextLeads ? 5 : 4), left = 0;
        foreach (var button in (StepButton[])[StepButton.First(game), StepButton.Back(game), next, StepButton.Last(game)])
        {
            Add(button).SetBox(left, 0, nextLeads && button == next ? 2 * unit : unit, height);
            left += button.Width + Gap;
        }
        Attach(new StepKeys(game));
    }
}
