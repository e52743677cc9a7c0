using System.Globalization;

namespace Shogi.Rules;

/// <summary>A rough check of a record for developers, which tells what is wrong with it. It doesn't ask how pieces move.</summary>
public static class KifuCheck
{
    /// <summary>Empty when every move passes, else "error4/turn0": the fault's number and the move's, counted from 0.</summary>
    public static string AllPossibleCheck(IEnumerable<GameProgram.Te> moves, int teai = 0)
    {
        var position = new GameProgram(teai).kyokumen;
        foreach (var (turn, move) in moves.Index())
        {
            if (PossibleCheck(position, move, turn & 1) is > 0 and var fault) { return string.Create(CultureInfo.InvariantCulture, $"error{fault}/turn{turn}"); }
            var te = move;
            position.Move(turn & 1, ref te);
        }
        return "";
    }

    /// <summary>1 the other side's piece, 2 not in hand, 3 dropped on a piece, 4 not on its square, 5 takes an own piece; 0 for none of these.</summary>
    public static int PossibleCheck(Kyokumen position, GameProgram.Te te, int side)
    {
        if (!GameProgram.IsSelf(side, te.koma)) { return 1; }
        var (kind, target) = (GameProgram.defaultType[(int)te.koma], position.Board[te._to.dan][te._to.suji]);
        if (te._from.dan == 0) { return position.Hand[side][(int)kind] <= 0 ? 2 : target != KOMAINF.EMPTY ? 3 : 0; }
        var moving = position.Board[te._from.dan][te._from.suji];
        return !GameProgram.IsSelf(side, moving) || GameProgram.defaultType[(int)moving] != kind ? 4 : GameProgram.IsSelf(side, target) ? 5 : 0;
    }
}
