using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>A button that moves through the record on a board. It is off where it leads nowhere; one that steps goes on while it is held.</summary>
public sealed class StepButton : UiButton
{
    private bool _held;

    private StepButton(GameControllerBase game, string name, Icon icon, bool forward, bool repeats, Action<RecordSteps> step) : base(0, 0, 118, 78, icon, size: 28)
    {
        Name = name;
        Clicked = () =>
        {
            // Letting go ends the run where it is seen to be.
            if (!_held) Step();
            _held = false;
        };
        if (repeats)
        {
            HoldDelay = .5;
            Held = () =>
            {
                _held = true;
                Step();
            };
        }
        this.Follow(game, () => Enabled = game.Record is { } record && !(forward ? record.AtEnd : record.AtStart));

        void Step()
        {
            if (game.Record is { } record) step(record);
        }
    }

    public static StepButton First(GameControllerBase game) => new(game, "step.first", Icon.First, false, false, static record => record.SkipToGameStartTurn());

    public static StepButton Back(GameControllerBase game) => new(game, "step.back", Icon.Prev, false, true, static record => record.BackTurn());

    public static StepButton Next(GameControllerBase game) => new(game, "step.next", Icon.Step, true, true, static record => record.NextTurn());

    public static StepButton Last(GameControllerBase game) => new(game, "step.last", Icon.Last, true, false, static record => record.SkipToGameEndTurn());

    protected override void OnPointerDown(PointerEvent e)
    {
        _held = false;
        base.OnPointerDown(e);
    }

    protected override bool OnKey(KeyEvent e)
    {
        _held = false;
        return base.OnKey(e);
    }
}
