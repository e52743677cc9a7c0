using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;

namespace Shogi.Game.Records;

/// <summary>Shows a stored record move by move while the engine goes through it. Playing on from a position is handed to the review.</summary>
public sealed class KifuPlay(KifuData record, KifuSituationAnalyzer analyzer) : GameControllerBase
{
    /// <summary>The record that the scene shows; it stays for the way back from a game.</summary>
    public static KifuData? kifuData { get; private set; }

    public static int id { get; private set; }

    /// <summary>The position with which the scene opens next.</summary>
    private static int startTurn { get; set; }

    public override int PersonSide => record.order == 0 ? 0 : 1;

    /// <summary>The evaluations up to the position shown, as far as they are known.</summary>
    public IEnumerable<int> GraphPoints => analyzer.GetGraphPoints().Take(gameTurn);

    /// <summary>There is a move to play in the position shown.</summary>
    public bool CanRestart => gameTurn <= GameProgram.MoveLimit && gameProgram.kyokumen.CountMoves(gameProgram.gameSengo) > 0;

    public static void Open(KifuData record, int number)
    {
        (kifuData, id) = (record, number);
        Reopen(0);
    }

    /// <summary>To the record that was shown last.</summary>
    public static void Reopen(int turn)
    {
        startTurn = turn;
        SceneChanger.SceneChangeStart(Scene.KifuPlay);
    }

    public override void Start()
    {
        Kyokumen.SetTeaiStatus(true, record.teai);
        base.Start();
        var steps = ShowRecord(record.kifu, Teai);
        steps.Stepped += PrintGauge;
        steps.SkipToTurn(startTurn);
        startTurn = 0;
        analyzer.StartAnalyze(steps.Moves, (known, _) =>
        {
            if (known <= gameTurn) PrintGauge();
        });
    }

    public override void PlayerTypeInitialize() => (playerTypes[PersonSide], playerTypes[1 - PersonSide]) = (PlayerType.Player, RecordWords.OpponentType(record.level));

    /// <param name="chosen">The record with the opponent to play on against.</param>
    public void StartGameFromHere(KifuData chosen)
    {
        analyzer.Stop();
        KansouGameController.PlayOn(chosen, gameTurn, analyzer.GetGraphPoints());
    }

    public void BackScene()
    {
        analyzer.Stop();
        AdInterstitial.Show(static () => SceneChanger.SceneChangeStart(Scene.KifuplaySetUp));
    }

    private void PrintGauge() => SituationGaugePrint(gameTurn <= analyzer.AnalyzedCount ? analyzer.GetSituation(gameTurn) : 0);
}
