using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// The layer between the app and the strong engine, which the upper levels, hints and the gauge ask. Everything else plays on a <see cref="Kyokumen"/>.
/// It holds the game as the engine sees it, one for the process: start position, current position, record and one evaluation a ply.
/// The main thread owns it. A think gets what it needs at its start and hands back one result, which is dropped when the game
/// has gone on.
/// </summary>
public sealed partial class MLayer : IEngineGame
{
    public const int SS_DOWN = 0;
    public const int SS_UP = 1;

    public const int SS_STU_NONE = 0;
    public const int SS_STU_REPLAY = 1;
    public const int SS_STU_PLAY = 2;
    public const int SS_STU_EDIT = 3;

    /// <summary>The header and the longest game: 1,000 moves, one that ends it and one that is tried out.</summary>
    public const int SS_KIFU_SIZE = 1003;

    private const short Wall = 255;

    private static readonly short[] g_nIniBoard = StartBoard();

    private static MLayer? _instance;

    private readonly short[] m_nIniBoard = new short[256];
    private readonly byte[] m_nIniUpDai = new byte[8];
    private readonly byte[] m_nIniDownDai = new byte[8];
    private readonly short[] m_nMidBoard = new short[256];
    private readonly byte[] m_nMidUpDai = new byte[8];
    private readonly byte[] m_nMidDownDai = new byte[8];

    /// <summary>The record. Its first entry is the header: ply in nDstPos, length in nSrcPos.</summary>
    private readonly MOVE[] m_pKifu = new MOVE[SS_KIFU_SIZE];

    private PLAY_SETTING m_PlaySetting = PLAY_SETTING.None;
    private int m_nIniTurn;

    private MLayer()
    {
    }

    public static MLayer Instance
    {
        get
        {
            if (_instance is null)
            {
                _instance = new MLayer();
                _instance.SS_Init();
            }
            return _instance;
        }
    }

    /// <summary>The side to move.</summary>
    public int m_nTurn { get; private set; }

    public int m_nGameStatus { get; private set; }

    /// <summary>The engine has the opening data of this game.</summary>
    public bool loadedJongjokData { get; private set; }

    /// <summary>The game could not be followed: a move was refused.</summary>
    public bool OutOfStep { get; private set; }

    private int Ply { get => m_pKifu[0].nDstPos; set => m_pKifu[0].nDstPos = (short)value; }

    private int Length { get => m_pKifu[0].nSrcPos; set => m_pKifu[0].nSrcPos = (short)value; }

    /// <summary>Starts afresh, as every screen does before its game. What still thinks is given up.</summary>
    public void SS_Init()
    {
        GiveUpThink();
        Array.Clear(m_pKifu);
        m_nMoveResult = 0;
        ForgetSituations(-1);
        SetIniBoard(0);
        StartFromIniBoard();
        m_PlaySetting = PLAY_SETTING.None;
        loadedJongjokData = false;
        m_nTurn = m_nIniTurn = SS_DOWN;
        m_nGameStatus = SS_STU_NONE;
        OutOfStep = false;
        SS_CreateEngine();
    }

    /// <summary>Makes the engine unless there is one.</summary>
    public void SS_CreateEngine()
    {
        if (ShogiEngine.m_nEngine != 0) return;
        ShogiEngine.m_nEngine = ShogiEngine.Library.ConstructEngine();
        loadedJongjokData = false;
        for (var ply = 1; ply <= Length; ply++) FeedRecord(ply);
    }

    /// <summary>Destroys the engine; the next use makes a new one.</summary>
    public void SS_DeleteEngine()
    {
        GiveUpThink();
        if (ShogiEngine.m_nEngine == 0) return;
        ShogiEngine.Library.DeleteEngine(ShogiEngine.m_nEngine);
        ShogiEngine.m_nEngine = 0;
    }

    public bool SS_HasEnabledEngine() => ShogiEngine.m_nEngine != 0;

    /// <summary>Hands the opening data to the engine, once a game.</summary>
    public void SS_SetJongjokData(byte[] data, int length)
    {
        if (loadedJongjokData) return;
        loadedJongjokData = true;
        ShogiEngine.Library.SetJongJokData(ShogiEngine.m_nEngine, data, length);
        ShogiEngine.Library.SetJosekiMode(ShogiEngine.m_nEngine, 1);
    }

    /// <summary>Takes the setting, and for a new game lays out its start position.</summary>
    /// <param name="bReplyGame">The record stays.</param>
    public void SS_SetPlayInfo(PLAY_SETTING? setting, bool bNewGame, bool bReplyGame)
    {
        if (setting is { } given) m_PlaySetting = given;
        if (!bNewGame) return;
        GiveUpThink();
        // A screen may reset the game after it has made its players: the handicap must not be lost by that.
        if (m_PlaySetting.nTeaiHatu == PLAY_SETTING.Unset) m_PlaySetting.nTeaiHatu = (byte)Kyokumen.TeaiInForce;
        SS_SetIniBoard(m_PlaySetting.nTeaiHatu);
        StartFromIniBoard();
        m_nTurn = m_nIniTurn = SS_DOWN;
        OutOfStep = false;
        if (!bReplyGame)
        {
            SS_InitMoveKifu(SS_INIT_KIFU, -1);
            ForgetSituations(-1);
        }
        m_nGameStatus = SS_STU_PLAY;
    }

    public PLAY_SETTING SS_GetPlayInfo() => m_PlaySetting;

    /// <summary>The start position of a handicap.</summary>
    public void SS_SetIniBoard(int teai)
    {
        SetIniBoard(teai);
        if (teai != 0 && SaveData.cpuLevelOriginal != 0 && SaveData.senteTypeOriginal == 1) Log.Info("盤面を逆に");
    }

    /// <summary>Plays a move and tells the engine; false when it is refused.</summary>
    public bool AddMove(GameProgram.Te te)
    {
        GiveUpThink();
        // A move from a record names the piece as it is after the move.
        if (te.promote && KyokumenUtil.IsPromoted(te.koma) && te._from.dan != 0
            && (m_nMidBoard[MOVE.Square(te._from)] & 15) is > 0 and < MOVE.PROMOTED)
        {
            te.koma -= 8;
        }
        var move = new MOVE(te);
        var before = Ply + 1 < SS_KIFU_SIZE ? m_pKifu[Ply + 1] : default;
        if (SS_PlayMove(ref move) != SS_OK)
        {
            Log.Error("error on AddMove !");
            OutOfStep = true;
            return false;
        }
        // An evaluation asked for in advance stays when the very move is played that it was asked for.
        var isSame = before.nSrcPos == move.nSrcPos && before.nDstPos == move.nDstPos && before.nNaru == move.nNaru && before.nSrcKind == move.nSrcKind;
        ForgetSituations(isSame ? Ply : Ply - 1);
        try
        {
            SS_CheckSennitite();
            return true;
        }
        catch (Exception exception)
        {
            // The game goes on without the engine's record of it.
            Log.Error("error on AddMove !", exception);
            OutOfStep = true;
            return false;
        }
    }

    /// <summary>Starts the game again and plays the moves, up to the first that is refused.</summary>
    public void SetKyokumen(List<GameProgram.Te> moves)
    {
        SS_SetPlayInfo(null, true, false);
        foreach (var te in moves)
        {
            if (!AddMove(te)) break;
        }
    }

    /// <summary>The number of moves played.</summary>
    public int GetNumMoves() => Ply;

    /// <summary>The kind of player of the side to move, -1 outside a game.</summary>
    public int SS_GetCurrentPlayer() =>
        m_nGameStatus != SS_STU_PLAY ? -1 : m_nTurn == SS_UP ? m_PlaySetting.nUpPlayer : m_PlaySetting.nDownPlayer;

    public void SS_SetStatus(int status) => m_nGameStatus = status;

    /// <summary>Feeds the last move to the engine; 1 when the position repeats for the fourth time without perpetual check.</summary>
    public int SS_CheckSennitite()
    {
        if (Ply == 0) return 0;
        FeedRecord(Ply);
        var m = m_pKifu[Ply];
        short[] fields = [m.nSrcPos, m.nDstPos, m.nNaru, m.nSrcKind, m.nDstKind, m.nProperty];
        var repeats = ShogiEngine.Library.AddMoveToKifu(ShogiEngine.m_nEngine, fields, Ply, m_nMidBoard, m_nMidUpDai, m_nMidDownDai, 1);
        return repeats == 1 && !CheckContinueOute(1) ? 1 : 0;
    }

    /// <summary>Whether the game stands at a position.</summary>
    internal bool IsAt(Kyokumen position, int side)
    {
        if (OutOfStep || m_nTurn != side) return false;
        var (board, up, down) = Encode(position);
        return board.AsSpan().SequenceEqual(m_nMidBoard) && up.AsSpan(1).SequenceEqual(m_nMidUpDai.AsSpan(1))
            && down.AsSpan(1).SequenceEqual(m_nMidDownDai.AsSpan(1));
    }

    private static (short[] Board, byte[] Up, byte[] Down) Encode(Kyokumen position)
    {
        var board = EmptyBoard();
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                board[MOVE.Square(new(dan, suji))] = (short)KyokumenUtil.ConvertKomaInf(position.Board[dan][suji]);
            }
        }
        return (board, Hand(1), Hand(0));

        byte[] Hand(int side) => [0, .. position.Hand[side][1..8].Select(count => (byte)count)];
    }

    private void FeedRecord(int ply)
    {
        var m = m_pKifu[ply];
        ShogiEngine.Library.SetKifuMove(
            ShogiEngine.m_nEngine, ply - 1, [(byte)m.nSrcPos, (byte)m.nDstPos, (byte)m.nNaru, (byte)m.nSrcKind, (byte)m.nDstKind]);
    }

    private void SetIniBoard(int teai)
    {
        g_nIniBoard.CopyTo(m_nIniBoard, 0);
        Array.Clear(m_nIniUpDai);
        Array.Clear(m_nIniDownDai);
        if (teai is <= 0 or > Kyokumen.TeaiNameMaxCount) return;
        var position = new Kyokumen();
        position.InitLayout(teai);
        var (board, up, down) = Encode(position);
        board.CopyTo(m_nIniBoard, 0);
        up.CopyTo(m_nIniUpDai, 0);
        down.CopyTo(m_nIniDownDai, 0);
    }

    private void StartFromIniBoard()
    {
        m_nIniBoard.CopyTo(m_nMidBoard, 0);
        m_nIniUpDai.CopyTo(m_nMidUpDai, 0);
        m_nIniDownDai.CopyTo(m_nMidDownDai, 0);
    }

    private static short[] StartBoard()
    {
        var position = new Kyokumen();
        position.InitLayout();
        return Encode(position).Board;
    }

    private static short[] EmptyBoard()
    {
        var board = new short[256];
        for (var i = 0; i <= 10; i++) board[i] = board[160 + i] = board[16 * i] = board[16 * i + 10] = Wall;
        return board;
    }
}
