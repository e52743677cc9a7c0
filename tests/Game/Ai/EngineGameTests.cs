/*
 * Tests the game record in MLayer, and the players and evaluations that rest on it, with
 * FakeEngine in the engine's place. The constructor plugs the fake into ShogiEngine.Library and
 * then resets the shared MLayer. A test scripts the fake through its delegates, adds moves or asks
 * a player, and compares the results with the fake's board and counters. Searches and evaluations
 * can end after the call that starts them, so the tests wait with Driver.WaitFor or poll a counter
 * before they assert.
 */
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.AI;

public sealed class EngineGameTests : AiTest
{
    /// <summary>
    /// An engine square is 16 * (10 - dan) + suji, so a pawn going from dan 3 to dan 4 on suji 3
    /// goes from 0x73 to 0x63.
    /// </summary>
    private static readonly short[] Pawn7776 = [0x73, 0x63, 0, 1, 0, 0];

    private readonly FakeEngine _engine = new();
    private readonly MLayer _game = MLayer.Instance;

    public EngineGameTests()
    {
        // The library goes in first, so that engine calls made by the reset reach the fake.
        ShogiEngine.Library = _engine;
        _game.SS_Init();
    }

    public override void Dispose()
    {
        // The handicap is static and would otherwise change the start position of later tests.
        Kyokumen.SetTeaiStatus(false, 0);
        base.Dispose();
    }

    /// <summary>Random games with every handicap: the engine's board is that of the game, forwards, back and forwards again.</summary>
    [Fact]
    public void TheEnginesGameFollowsTheBoard()
    {
        for (var teai = 0; teai <= Kyokumen.TeaiNameMaxCount; teai++)
        {
            // The handicap is set before the game is reset and laid out, so that its board matches
            // that of GameProgram(teai).
            Kyokumen.SetTeaiStatus(true, teai);
            _game.SS_Init();
            _game.SetKyokumen([]);
            var random = new Random(teai);
            var position = new GameProgram(teai).kyokumen;
            var played = new List<GameProgram.Te>();
            for (var ply = 0; ply < 120; ply++)
            {
                var moves = position.LegalMoves(ply % 2);
                if (moves.Length == 0) break;
                var te = moves[random.Next(moves.Length)];
                position.Move(ply % 2, ref te);
                // Stored after Move, which takes it by reference, so Back later gets the move as
                // Move left it. The piece code raised below is only for the game, which must
                // accept a promoting move with either code.
                played.Add(te);
                // As a record has it: the piece after the move.
                if (te.promote && random.Next(2) == 0) te.koma += 8;
                Assert.True(_game.AddMove(te));
                AssertSame(position);
            }
            var attacked = position.GetOute(played.Count % 2, KyokumenUtil.FindKoma(played.Count % 2 == 0 ? KOMAINF.OU : KOMAINF.EOU, position)).Count > 0;
            var (board, up, down) = (_engine.Board, _engine.UpHand, _engine.DownHand);
            Assert.Equal(attacked, _game.CheckOuteStatus(ref board, ref up, ref down, played.Count % 2));

            // Newest first; the move at index i belongs to side i % 2. With 120 played, index 119
            // goes first and index 105 last.
            for (var back = 0; back < 15; back++) position.Back((played.Count - 1 - back) % 2, played[played.Count - 1 - back]);
            _game.SS_Mata(15, false);
            // Fifteen is odd, so the turn changes hands: 120 moves leave 105, and side 1 is to
            // move.
            Assert.Equal((played.Count - 15, played.Count % 2 == 0 ? 1 : 0), (_game.GetNumMoves(), _game.m_nTurn));
            var again = played[^15];
            position.Move((played.Count - 15) % 2, ref again);
            Assert.True(_game.AddMove(again));
            AssertSame(position);
        }
    }

    [Fact]
    public void TheLongestGameFitsAndWhatIsImpossibleChangesNothing()
    {
        _game.SetKyokumen([]);
        var drop = new MOVE { nSrcPos = MOVE.Hand, nDstPos = 0x55, nSrcKind = 1 };
        Assert.Equal((MLayer.SS_ERROR, 0), (_game.SS_PlayMove(ref drop), _game.GetNumMoves()));

        // Two rooks step out and back, so the moves never run out. In plies 0 to 3 the suji goes 8
        // to 7, 2 to 3, 7 to 8 and 3 to 2.
        for (var ply = 0; ply < 1002; ply++)
        {
            var side = ply % 2;
            var (from, to) = ply / 2 % 2 == 0 ? (8, 7) : (7, 8);
            var te = side == 0
                ? new GameProgram.Te(new(2, from), new(2, to), KOMAINF.HI, false)
                : new GameProgram.Te(new(8, 10 - from), new(8, 10 - to), KOMAINF.EHI, false);
            Assert.True(_game.AddMove(te));
        }
        Assert.Equal(1002, _game.GetNumMoves());
        var end = new MOVE { nSrcPos = MOVE.SS_TORYO };
        Assert.Equal(MLayer.SS_FULL_KIFU, _game.SS_PlayMove(ref end));
        _game.SS_Mata(1, false);
        // The tuple is filled from left to right, so count and status are read after the closing
        // move, which is accepted at 1001 moves without adding to them.
        Assert.Equal((0, 1001, MLayer.SS_STU_REPLAY), (_game.SS_PlayMove(ref end), _game.GetNumMoves(), _game.m_nGameStatus));
    }

    /// <summary>
    /// The seed picks the player as well as the row: Cpu8 to Cpu11 must set engine levels 3 to 6.
    /// Only the first answer is a legal opening move. The second goes six rows but five columns,
    /// and the others name no square on the board.
    /// </summary>
    [Theory]
    [InlineData(0, new short[] { 0x73, 0x63, 0, 1, 0, 0 }, "7776FU")]
    [InlineData(1, new short[] { 0x82, 0x27, 0, 6, 0, 0 }, "")]
    [InlineData(2, new short[] { 0, 0, 0, 0, 0, 0 }, "")]
    [InlineData(3, new short[] { -1, 0, 0, 0, 0, 0 }, "")]
    public void OnlyALegalAnswerIsTaken(int seed, short[] answer, string expected)
    {
        _engine.Answer = () => answer;
        var player = AIFactory.Instance.Create(PlayerType.Cpu8 + seed, 0);
        var position = StartPosition();
        var te = Ask(player, position);
        var moves = position.LegalMoves(0);
        // Without an answer the player takes the middle one.
        Assert.Equal(expected.Length > 0 ? expected : moves[moves.Length / 2].PrintData(), te.PrintData());
        Assert.Equal(3 + seed, _engine.Level);
    }

    /// <summary>The player still gets a move, the hint does not, and the evaluation falls back to counting the pieces.</summary>
    [Fact]
    public void AFailedThinkFreezesNothing()
    {
        ExpectErrors("It failed too.", "It doesn't listen either.");
        _engine.Answer = () => throw new InvalidOperationException("It failed.");
        _engine.Situation = () => throw new InvalidOperationException("It failed too.");
        var player = (DozuziZivoAI)AIFactory.Instance.Create(PlayerType.Cpu15, 0);
        var position = StartPosition();
        player.Think(position);
        Driver.WaitFor(() => !player.IsThinking());
        // The order of the asserts matters: the move is still blank here, with dan 0, and must be
        // legal once the progress has been read.
        Assert.Equal(0, player.bestTe._to.dan);
        Assert.Equal(100, player.GetProgressRate());
        Assert.Contains(player.bestTe, position.LegalMoves(0));

        Assert.True(_game.AddMove(new GameProgram.Te(new(3, 3), new(4, 3), KOMAINF.FU, false)));
        Driver.WaitFor(() => player.TryGetSituation(true) is not null);
        Assert.Equal(0, player.TryGetSituation(false));

        // AddMoveToKifu in the fake calls this, and AddMove must turn the exception into false.
        _engine.Repeats = () => throw new InvalidOperationException("It doesn't listen either.");
        Assert.False(_game.AddMove(new GameProgram.Te(new(7, 7), new(6, 7), KOMAINF.EFU, false)));
        Assert.Equal(0, player.TryGetSituation(true));
    }

    [Fact]
    public void AGameThatWentAstrayIsPlayedAgain()
    {
        ExpectErrors("error on AddMove");
        var pawn = new GameProgram.Te(new(3, 3), new(4, 3), KOMAINF.FU, false);
        // The log holds a move that the game was never given, so a replay from the log shows in
        // the count of moves.
        var screen = new Screen([pawn]);
        AIFactory.Instance.gameControllerBase = screen;
        var player = (DozuziZivoAI)AIFactory.Instance.Create(PlayerType.Cpu15, 0);
        var impossible = new GameProgram.Te(default, new(5, 5), KOMAINF.KA, false);
        Assert.False(_game.AddMove(impossible));
        Driver.WaitFor(() => player.TryGetSituation(true) == 100);
        Assert.Equal(1, _game.GetNumMoves());

        // The engine can still search what is on the board.
        Assert.False(_game.AddMove(impossible));
        _engine.Answer = () => Pawn7776;
        Assert.Equal("7776FU", Ask(player, StartPosition()).PrintData());
        // The last search was set up from the position asked about, with no moves before it and
        // side 0 to start.
        Assert.Equal((0, 0), _engine.Starts[^1]);
    }

    /// <summary>A move, a take-back, a new game and the end of the app all go ahead while the engine thinks, and its answer is dropped.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void ALateAnswerIsDropped(int what)
    {
        var pawn = new GameProgram.Te(new(3, 3), new(4, 3), KOMAINF.FU, false);
        var player = (DozuziZivoAI)AIFactory.Instance.Create(PlayerType.Cpu15, 1);
        _game.AddMove(pawn);
        _engine.Answer = () => Pawn7776;
        // Makes FindMove block, so that the interruption below falls within a search.
        _engine.Done.Reset();
        var position = StartPosition();
        position.Move(0, ref pawn);
        player.Think(position);
        while (_engine.Searches == 0) Thread.Sleep(1);
        Assert.True(player.IsThinking());
        Assert.InRange(player.GetProgressRate(), 1, 90);

        switch (what)
        {
            case 0: Assert.True(_game.AddMove(new GameProgram.Te(new(7, 7), new(6, 7), KOMAINF.EFU, false))); break;
            case 1: _game.SS_Mata(1, false); break;
            case 2: _game.SS_Init(); break;
            default: Driver.Quit(); break;
        }
        // The test doesn't set Done itself: the search ends through StopThink, DeleteEngine or the
        // fake's time limit.
        Driver.WaitFor(() => !player.IsThinking());
        Assert.Equal(0, player.bestTe._to.dan);
        Assert.Null(_game.SS_GetSituation(2));
    }

    /// <summary>Back at the same position, the evaluation given up before still doesn't count.</summary>
    [Fact]
    public void AnEvaluationGivenUpStaysGivenUp()
    {
        using var late = new ManualResetEventSlim();
        // Evaluations is raised before this runs, so the first call sees 1, waits and gives 111,
        // while later ones give 222. The number tells which evaluation was taken.
        _engine.Situation = () =>
        {
            if (_engine.Evaluations > 1) return 222;
            late.Wait(TimeSpan.FromSeconds(20));
            return 111;
        };
        var player = (DozuziZivoAI)AIFactory.Instance.Create(PlayerType.Cpu15, 0);
        player.TryGetSituation(true);
        while (_engine.Evaluations == 0) Thread.Sleep(1);
        // Move and take-back restore the position while the first evaluation is still blocked, so
        // comparing positions wouldn't reveal that it is out of date.
        _game.AddMove(new GameProgram.Te(new(3, 3), new(4, 3), KOMAINF.FU, false));
        _game.SS_Mata(1, true);
        player.TryGetSituation(true);
        late.Set();
        Driver.WaitFor(() => player.TryGetSituation(false) is not null);
        Assert.Equal(222, player.TryGetSituation(false));
    }

    [Fact]
    public void EachPlyIsEvaluatedOnce()
    {
        var player = (DozuziZivoAI)AIFactory.Instance.Create(PlayerType.Cpu15, 0);
        // With false the call only reads what is known, and the counter shows that it starts
        // nothing; true asks for an evaluation.
        Assert.Null(player.TryGetSituation(false));
        Assert.Equal(0, _engine.Evaluations);
        Driver.WaitFor(() => player.TryGetSituation(true) == 100);
        player.TryGetSituation(true);
        Assert.Equal(1, _engine.Evaluations);

        // A move tried out and taken back keeps its value, unless another is played in its place.
        var pawn = new GameProgram.Te(new(3, 3), new(4, 3), KOMAINF.FU, false);
        _game.AddMove(pawn);
        Driver.WaitFor(() => player.TryGetSituation(true) == 100);
        _game.SS_Mata(1, true);
        _game.AddMove(pawn);
        Assert.Equal(100, player.TryGetSituation(false));
        _game.SS_Mata(1, true);
        // Another move at the same ply must not inherit the value of the pawn move.
        _game.AddMove(new GameProgram.Te(new(3, 8), new(4, 8), KOMAINF.FU, false));
        Assert.Null(player.TryGetSituation(false));
    }

    [Fact]
    public void ARecordIsEvaluatedPlyByPly()
    {
        var analyzer = AIFactory.Instance.Node.Attach(new KifuSituationAnalyzer());
        var progress = new List<(int, int)>();
        IReadOnlyList<int>? values = null;
        analyzer.StartAnalyze(KifuUtility.StringToKifu("7776FU3334FU8822UM3122GI"), (done, all) => progress.Add((done, all)), list => values = list);
        Driver.WaitFor(() => values is not null);
        // The start counts as 0. The fake answers 100 for any ply and the sign alternates, so odd
        // plies get -100. The graph points leave the start out.
        Assert.Equal([0, -100, 100, -100, 100], values!);
        Assert.Equal([(1, 4), (2, 4), (3, 4), (4, 4)], progress);
        Assert.Equal([-100, 100, -100, 100], analyzer.GetGraphPoints());
        Assert.True(analyzer.IsCompleted);
        Assert.Equal(0, analyzer.GetSituation(5));
        ExpectErrors("評価値取得に失敗　turn：5");
    }

    [Fact]
    public void PerpetualCheckIsNoPlainRepetition()
    {
        // The fake reports a repetition after any move, so the change from 1 to 0 below must come
        // from MLayer.
        _engine.Repeats = () => 1;
        Kyokumen.SetTeaiStatus(true, (int)Kyokumen.TeaiName.TEAI_10_DROP19);
        _game.SetKyokumen([]);
        // A bare king goes up and down, and the rook follows it with a check each time.
        var rook = new GameProgram.Pos(8, 2);
        // A turn is a king move and a rook move onto the king's new row. After five such checks
        // the engine's report no longer counts as a repetition.
        for (var turn = 0; turn < 5; turn++)
        {
            Assert.Equal(turn == 0 ? 0 : 1, _game.SS_CheckSennitite());
            var (from, to) = turn % 2 == 0 ? (1, 2) : (2, 1);
            _game.AddMove(new GameProgram.Te(new(from, 5), new(to, 5), KOMAINF.OU, false));
            _game.AddMove(new GameProgram.Te(rook, new(to, 9), KOMAINF.EHI, false));
            rook = new(to, 9);
        }
        Assert.Equal(0, _game.SS_CheckSennitite());
    }

    private sealed class Screen(List<GameProgram.Te> log) : IAiScreen
    {
        public int GetFullGameTurn() => log.Count;

        public IReadOnlyList<GameProgram.Te> GetMoveLog() => log;
    }

    /// <summary>
    /// The engine's square is 16 * (10 - dan) + suji: dan 1, suji 1 is 145 and dan 9, suji 9 is 25.
    /// Side 0 has the engine's DownHand and side 1 its UpHand.
    /// </summary>
    private void AssertSame(Kyokumen position)
    {
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                Assert.Equal(KyokumenUtil.ConvertKomaInf(position.Board[dan][suji]), _engine.Board[160 + suji - 16 * dan]);
            }
        }
        for (var kind = 1; kind <= 7; kind++)
        {
            Assert.Equal((position.Hand[0][kind], position.Hand[1][kind]), (_engine.DownHand[kind], _engine.UpHand[kind]));
        }
    }
}
