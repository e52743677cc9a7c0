using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Board;

// What is counted while a game is played.
public abstract partial class GameMoveController
{
    private bool _ibishaChack;

    /// <summary>Ids of the openings recognised in this game.</summary>
    public List<int> senkeiUsedIDList { get; } = [];

    /// <summary>The player's rook has stayed on its side of the board.</summary>
    public bool isIbisha { get; private set; } = true;

    /// <summary>The same of the opponent's.</summary>
    public bool isIbisha_Enemy { get; private set; } = true;

    /// <summary>The rook's file has been counted, once in a game.</summary>
    public bool ibishaChack => _ibishaChack;

    private void IbiFuriChack()
    {
        if (_ibishaChack) return;
        bool first = PersonSide == 0;
        var kyokumen = gameProgram.kyokumen;
        int b = KyokumenUtil.FindKoma(KOMAINF.HI, kyokumen).suji, c = KyokumenUtil.FindKoma(KOMAINF.EHI, kyokumen).suji;
        if (b <= 5)
        {
            if (first) isIbisha = false;
            else isIbisha_Enemy = false;
        }
        if (c > 4)
        {
            if (first) isIbisha_Enemy = false;
            else isIbisha = false;
        }
        // The openings are over as soon as more than the bishops has been exchanged.
        bool over = BoardHooks.UserEventNow()
            ? log.Count >= 15
            : kyokumen.Hand.Any(static hand => Enumerable.Range(1, 7).Any(kind => kind != (int)KOMAINF.KA && hand[kind] > 0));
        if (!over) return;
        _ibishaChack = true;
        int file = first ? 8 - b : c - 2;
        var type = file is >= 0 and <= 6 ? (SaveData.HishaSuziType)file : SaveData.HishaSuziType.Other;
        if (netPlay) SaveData.OnlineHishaSuziRecord(type, SaveData.OnlineHishaSuziLoad(type) + 1);
        else if (!IsAtOneTable) SaveData.SetCpuHishaSuziCount(type, SaveData.GetCpuHishaSuziCount(type) + 1);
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
