using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Board;

// What is counted while a game is played. Online it enters the player's figures at once, so that a game whose room is gone keeps them; a game
// against the computer holds it until its end.
public abstract partial class GameMoveController
{
    /// <summary>After which move each side's rook first ranged in the opening, 0 while it hasn't.</summary>
    private readonly int[] _ranged = new int[2];

    private int _openingMoves;
    private int _promotedBishops, _promotedRooks;

    public OpeningWatch Openings => field ??= new OpeningWatch(this);

    /// <summary>Ids of the openings recognised in this game.</summary>
    public List<int> senkeiUsedIDList => Openings.Ids;

    /// <summary>The same of an online game, each with its move: "46_5,264_17,".</summary>
    public string senkeiSendData => Openings.SendData;

    /// <summary>The player's rook has stayed on its side of the board.</summary>
    public bool isIbisha => _ranged[PersonSide] == 0;

    /// <summary>The same of the opponent's.</summary>
    public bool isIbisha_Enemy => _ranged[1 - PersonSide] == 0;

    /// <summary>Where the player's rook stood when the opening was over; none before.</summary>
    public SaveData.HishaSuziType? hishaSuzi { get; private set; }

    public bool ibishaChack => hishaSuzi is not null;

    /// <summary>What happens now belongs to the player's online figures: no game with a friend, and nothing that is only played again after a lost line.</summary>
    internal bool CountsOnline => Online is { FriendMode: false } && !comebackMoving;

    /// <summary>For a move that is on the board, before the sides change.</summary>
    private void CountMove(GameProgram.Te te)
    {
        if (predictMode || Kind == BoardKind.Inset) return;
        Openings.Check(te);
        // A mating problem is no game against the computer, and its rook stands where the composer put it.
        if (!IsProblem) IbiFuriChack();
        KomaUseChack(te);
    }

    private void IbiFuriChack()
    {
        if (ibishaChack) return;
        var kyokumen = gameProgram.kyokumen;
        for (int side = 0; side < 2; side++)
            if (_ranged[side] == 0 && RookStyle.Ranges(kyokumen, side)) _ranged[side] = log.Count;
        if (EventTimers.UserEventNow ? log.Count < 15 : !RookStyle.IsSettled(kyokumen)) return;
        int file = PersonSide == 0 ? 8 - KyokumenUtil.FindKoma(KOMAINF.HI, kyokumen).suji : KyokumenUtil.FindKoma(KOMAINF.EHI, kyokumen).suji - 2;
        var type = file is >= 0 and <= 6 ? (SaveData.HishaSuziType)file : SaveData.HishaSuziType.Other;
        (hishaSuzi, _openingMoves) = (type, log.Count);
        if (CountsOnline) SaveData.OnlineHishaSuziRecord(type, SaveData.OnlineHishaSuziLoad(type) + 1);
    }

    /// <summary>Before the last move is taken back: a check that it gave was none.</summary>
    private void ForgetCheck()
    {
        if (ChecksOn(gameProgram.gameSengo).Count == 0) return;
        int mover = 1 - gameProgram.gameSengo;
        maxOuteCountRecode[mover]--;
        maxOuteCount[mover] = Math.Max(0, maxOuteCount[mover] - 1);
    }

    /// <summary>After a take-back: what the rooks did in moves that are gone.</summary>
    private void ForgetRooks()
    {
        if (log.Count < _openingMoves) hishaSuzi = null;
        for (int side = 0; side < 2; side++)
            if (_ranged[side] > log.Count) _ranged[side] = 0;
    }

    /// <summary>Counts the promotions of the large pieces, for the log.</summary>
    private void EventPromoteCheck(GameProgram.Te te)
    {
        if (!te.promote) return;
        if (te.koma is KOMAINF.KA or KOMAINF.EKA) Stage.Log.Info($"角成: {++_promotedBishops}");
        else if (te.koma is KOMAINF.HI or KOMAINF.EHI) Stage.Log.Info($"飛車成: {++_promotedRooks}");
    }

    private void KomaUseChack(GameProgram.Te te)
    {
        if (!CountsOnline || !IsNetworkMyTurn) return;
        SaveData.OnlineTotleKomaUseCount++;
        int piece = (int)te.koma - 16 * gameProgram.gameSengo;
        SaveData.OnlineKomaUseCountRecord(piece, SaveData.OnlineKomaUseCountLoad(piece) + 1);
    }
}
