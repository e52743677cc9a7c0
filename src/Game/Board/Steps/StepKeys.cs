using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The left and right arrows and the wheel step through the record on a board; Home and End go to its ends.</summary>
public sealed class StepKeys(GameControllerBase game) : Shortcuts
{
    /// <summary>A touchpad turns by small parts of a notch.</summary>
    private float _turned;

    protected override bool OnKey(KeyEvent e)
    {
        if (game.Record is not { } record) return false;
        switch (e.Key)
        {
            case Key.Left: record.BackTurn(); return true;
            case Key.Right: record.NextTurn(); return true;
            case Key.Home: record.SkipToGameStartTurn(); return true;
            case Key.End: record.SkipToGameEndTurn(); return true;
            default: return false;
        }
    }

    protected override void OnWheel(float amount)
    {
        if (game.Record is not { } record) return;
        _turned = _turned * amount < 0 ? amount : _turned + amount;
        for (; _turned <= -1; _turned++) record.NextTurn();
        for (; _turned >= 1; _turned--) record.BackTurn();
    }
}
