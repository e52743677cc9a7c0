using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Board;

// What is counted while a game is played.
public abstract partial class GameMoveController
{
    private bool _ibishaChack;
    private int _promotedBishops, _promotedRooks;

    public OpeningWatch Openings => field ??= new OpeningWatch(this);

    /// <summary>Ids of the openings recognised in this game.</summary>
    public List<int> senkeiUsedIDList => Openings.Ids;

    /// <summary>The same of an online game, each with its move: "46_5,264_17,".</summary>
    public string senkeiSendData => Openings.SendData;

    /// <summary>The player's rook has stayed on its side of the board.</summary>
    public bool isIbisha { get; private set; } = true;

    /// <summary>The same of the opponent's.</summary>
    public bool isIbisha_Enemy { get; private set; } = true;

    /// <summary>The rook's file has been counted, once in a game.</summary>
    public bool ibishaChack => _ibishaChack;

    private void IbiFuriChack()
    {
        if (_ibishaChack) return;
        var kyokumen = gameProgram.kyokumen;
        if (RookStyle.Ranges(kyokumen, PersonSide)) isIbisha = false;
        if (RookStyle.Ranges(kyokumen, 1 - PersonSide)) isIbisha_Enemy = false;
        if (EventTimers.UserEventNow ? log.Count < 15 : !RookStyle.IsSettled(kyokumen)) return;
        _ibishaChack = true;
        // It was counted when the move was first played.
        if (comebackMoving) return;
        int file = PersonSide == 0 ? 8 - KyokumenUtil.FindKoma(KOMAINF.HI, kyokumen).suji : KyokumenUtil.FindKoma(KOMAINF.EHI, kyokumen).suji - 2;
        var type = file is >= 0 and <= 6 ? (SaveData.HishaSuziType)file : SaveData.HishaSuziType.Other;
        if (netPlay) SaveData.OnlineHishaSuziRecord(type, SaveData.OnlineHishaSuziLoad(type) + 1);
        else if (!IsAtOneTable) SaveData.SetCpuHishaSuziCount(type, SaveData.GetCpuHishaSuziCount(type) + 1);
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
        int mover = gameProgram.gameSengo;
        if (mover != PersonSide || IsAtOneTable) return;
        SaveData.OnlineTotleKomaUseCount++;
        int piece = (int)te.koma - 16 * mover;
        if (netPlay) SaveData.OnlineKomaUseCountRecord(piece, SaveData.OnlineKomaUseCountLoad(piece) + 1);
        else SaveData.SetCpuKomaCount(piece, SaveData.GetCpuKomaCount(piece) + 1);
    }
}
