using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>A move in the engine's encoding: squares are 16 x rank + (10 - file).</summary>
public struct MOVE
{
    public const short SS_TORYO = -1;
    public const short SS_HANSOKU = -2;
    public const short SS_DRAW = -3;

    /// <summary>The source of a drop.</summary>
    public const short Hand = 255;

    /// <summary>Added to a piece's kind when it is promoted; also the mark of a promotion.</summary>
    public const short PROMOTED = 8;

    /// <summary>Added to the kinds of the up player, side 1.</summary>
    public const short ENEMY = 128;

    /// <summary>The source square; <see cref="Hand"/> for a drop, 0 for none, negative for the end of a game.</summary>
    public short nSrcPos;

    public short nDstPos;
    public short nNaru;

    /// <summary>The moving piece as it was before the move.</summary>
    public short nSrcKind;

    /// <summary>The captured piece, filled in when the move is made.</summary>
    public short nDstKind;

    public short nProperty;

    public MOVE(GameProgram.Te te)
    {
        nSrcPos = te._from.dan == 0 ? Hand : Square(te._from);
        nDstPos = te._to.dan == 0 ? Hand : Square(te._to);
        nSrcKind = (short)KyokumenUtil.ConvertKomaInf(te.koma);
        nDstKind = (short)KyokumenUtil.ConvertKomaInf(te.capure);
        if (te.promote && KyokumenUtil.IsPromoted(te.koma)) Log.Info("敵" + te.koma);
        else if (te.promote) nNaru = PROMOTED;
    }

    public readonly bool IsEndMark => nSrcPos < 0;

    public void ResetVal() => this = default;

    /// <summary>The move as the game has it.</summary>
    public readonly GameProgram.Te ToTe() =>
        new(nSrcPos == Hand ? default : Position(nSrcPos), Position(nDstPos), KyokumenUtil.ConvertKomaInf(nSrcKind), nNaru != 0)
        {
            capure = GameProgram.defaultType[(int)KyokumenUtil.ConvertKomaInf(nDstKind)],
        };

    public static short Square(GameProgram.Pos pos) => (short)(160 + pos.suji - 16 * pos.dan);

    private static GameProgram.Pos Position(int square) => new(10 - square / 16, square % 16);
}
