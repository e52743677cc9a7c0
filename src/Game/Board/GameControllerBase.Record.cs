using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// What is shown without being played: a record, a position, an evaluation.
public abstract partial class GameControllerBase
{
    /// <summary>The record that the board steps through; none while it is played on.</summary>
    public RecordSteps? Record { get; private protected set; }

    /// <summary>The evaluation shown last.</summary>
    public int nowSituation { get; private set; }

    /// <summary>The share of <see cref="GaugeSide"/>, 0 to 1.</summary>
    public float situationGauge { get; private set; } = .5f;

    /// <summary>The side from which evaluations are seen: a record's are the first player's.</summary>
    public virtual int GaugeSide => 0;

    public virtual bool ShowsGauge => gameSetting.situationGauge;

    /// <summary>Puts a record on the board, at its move <paramref name="first"/>. Nothing can be played meanwhile.</summary>
    /// <param name="first">The moves up to this one are never taken back.</param>
    /// <param name="last">The moves after this one are never shown.</param>
    public RecordSteps ShowRecord(IEnumerable<GameProgram.Te> moves, int teai = 0, int first = 0, int last = int.MaxValue)
    {
        Teai = teai;
        ShowPosition(new GameProgram(teai).kyokumen);
        var record = Record = new RecordSteps(this, moves, first, last);
        record.SkipToGameStartTurn();
        return record;
    }

    /// <summary>Puts a position on the board, with no move behind it.</summary>
    public virtual void ShowPosition(Kyokumen position, int side = 0)
    {
        EndSlide();
        Record = null;
        gameProgram = new GameProgram { kyokumen = position, gameSengo = side };
        log.Clear();
        BoardRewrite();
        MarkLastMove();
    }

    public void SituationGaugePrint(int value)
    {
        float fill = value / 10000f * .5f + .5f;
        situationGauge = fill < 0 ? .05f : Math.Min(1, fill);
        nowSituation = value;
        if (Developer.DebugMode) Log.Info("評価値: " + value);
        Touch();
    }
}
