using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// The older evaluation bar: it judges the position without the engine, keeps a value for every number of moves and shows them
/// as a graph on request. A board calls <see cref="SituationWrite"/> after each move.
/// </summary>
/// <param name="isTurned">The board is seen from side 1.</param>
public sealed class SituationManager_Oldver(IAiScreen gameControllerBase, Func<bool> isTurned) : Component
{
    /// <summary>The value that fills or empties the bar.</summary>
    private const float situationPointMax = 6000;

    private const int situationPointLogMax = 5000;

    private AI1? _judge;

    /// <summary>Takes how full the bar is, 0 to 1.</summary>
    public Action<float>? situationBar { get; set; }

    public ISituationGraph? situationGraphDialog { get; set; }

    /// <summary>Values by number of moves, as the first player sees them.</summary>
    public int[] situationPointLog { get; } = new int[situationPointLogMax];

    /// <summary>Judges the position and sets the bar.</summary>
    public void SituationWrite(GameProgram game)
    {
        if (situationBar is null) return;
        _judge ??= AIFactory.Instance.GetSituationAI();
        var value = _judge.Evaluate(game.gameSengo, game.kyokumen);
        var first = game.gameSengo == 0 ? value : -value;
        var turn = gameControllerBase.GetMoveLog().Count;
        if (turn < situationPointLogMax) situationPointLog[turn] = first;
        situationBar(Math.Clamp(0.5f + (isTurned() ? first : -first) / situationPointMax, 0, 1));
    }

    /// <summary>Shows the graph of the game so far.</summary>
    public void SituationGraphDialogOpen()
    {
        situationGraphDialog?.Open();
        SituationGraphWrite();
    }

    /// <summary>Draws the values up to the current move.</summary>
    public void SituationGraphWrite()
    {
        var turn = gameControllerBase.GetMoveLog().Count;
        if (turn < situationPointLogMax) situationGraphDialog?.Print(situationPointLog, turn);
    }
}
