using System.Collections.Immutable;
using System.Text;

namespace Shogi.Rules;

/// <summary>
/// A position: the board and the pieces in hand. dan and suji run from 1 to 9; side 0 starts on dan 1..3, moves first
/// and, in a handicap game, gives the handicap. Different positions may be used on different threads.
/// </summary>
public partial class Kyokumen
{
    /// <summary>Codes by [dan][suji], 11 x 11 with the wall around.</summary>
    public KOMAINF[][] Board;

    /// <summary>Counts by [side][base kind 1..7].</summary>
    public int[][] Hand;

    /// <summary>An empty board without its wall, for those who fill it themselves.</summary>
    public Kyokumen()
    {
        Board = new KOMAINF[11][];
        for (var dan = 0; dan < Board.Length; dan++) { Board[dan] = new KOMAINF[11]; }
        Hand = [new int[9], new int[9]];
    }

    private Kyokumen(Kyokumen other)
    {
        Board = [.. other.Board.Select(row => (KOMAINF[])row.Clone())];
        Hand = [.. other.Hand.Select(row => (int[])row.Clone())];
    }

    /// <summary>Makes a move, notes in it what it captures and returns what stood on the destination.</summary>
    public KOMAINF Move(int side, ref GameProgram.Te te)
    {
        var captured = Board[te._to.dan][te._to.suji];
        if (te._from.suji != 0) { Board[te._from.dan][te._from.suji] = KOMAINF.EMPTY; }
        else { Hand[side][(int)GameProgram.defaultType[(int)te.koma]]--; }

        // A piece promoted long ago may come with the flag set, from a record text.
        Board[te._to.dan][te._to.suji] = te.promote && ((int)te.koma & 15) < 8 ? te.koma + 8 : te.koma;
        if (captured is not (KOMAINF.EMPTY or KOMAINF.OUT_BD))
        {
            te.capure = captured;
            Hand[side][(int)GameProgram.defaultType[(int)captured]]++;
        }
        return captured;
    }

    /// <summary>Undoes a move that <see cref="Move"/> made.</summary>
    public void Back(int side, GameProgram.Te te)
    {
        if (te._from.suji != 0)
        {
            Board[te._from.dan][te._from.suji] = te.koma;
            if (te.capure is not (KOMAINF.EMPTY or KOMAINF.OUT_BD))
            {
                Hand[side][(int)GameProgram.defaultType[(int)te.capure]]--;
            }
        }
        else { Hand[side][(int)GameProgram.defaultType[(int)te.koma]]++; }
        Board[te._to.dan][te._to.suji] = te.capure;
    }

    public Kyokumen Clone() => new(this);

    /// <summary>Turns the position 180 degrees: each side gets the other's.</summary>
    public void Reverse()
    {
        var turned = new KOMAINF[11][];
        for (var dan = 0; dan < 11; dan++)
        {
            turned[dan] = new KOMAINF[11];
            for (var suji = 0; suji < 11; suji++)
            {
                turned[dan][suji] = new GameProgram.Pos(dan, suji).IsOnBoard
                    ? KyokumenUtil.SwitchOwner(Board[10 - dan][10 - suji])
                    : Board[dan][suji];
            }
        }
        Board = turned;
        (Hand[0], Hand[1]) = (Hand[1], Hand[0]);
    }

    /// <summary>The first square from start (not itself) along a direction that is not empty.</summary>
    public GameProgram.Pos Search(GameProgram.Pos start, GameProgram.Direction dir)
    {
        for (var square = start + dir; (uint)square.dan < 11 && (uint)square.suji < 11; square += dir)
        {
            if (Board[square.dan][square.suji] != KOMAINF.EMPTY) { return square; }
        }
        return default;
    }

    public static KOMAINF HandToBoardKoma(int side, KOMAINF baseKind) => baseKind + 16 * (side & 1);

    /// <summary>How many squares of a column hold exactly this code.</summary>
    public int GetKomaCountFromType(int suji, KOMAINF code)
    {
        var count = 0;
        for (var dan = 1; dan <= 9; dan++)
        {
            if (Board[dan][suji] == code) { count++; }
        }
        return count;
    }

    /// <summary>The position as text, for people who look for a fault.</summary>
    public string Print()
    {
        var text = new StringBuilder("先手 持ち駒 ");
        PrintHand(text, 0);
        text.Append('\n');
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 9; suji >= 1; suji--) { text.Append(komaStr[(int)Board[dan][suji]]); }
            text.Append('\n');
        }
        text.Append("後手 持ち駒 ");
        PrintHand(text, 1);
        return text.ToString();
    }

    private void PrintHand(StringBuilder text, int side)
    {
        for (var kind = 1; kind <= 7; kind++)
        {
            if (Hand[side][kind] <= 0) { continue; }
            text.Append(komaStr[kind]);
            if (Hand[side][kind] > 1) { text.Append(Hand[side][kind]); }
        }
    }

    private static readonly ImmutableArray<string> BareNames =
        ["  　", "歩", "香", "桂", "銀", "金", "角", "飛", "王", "と", "杏", "圭", "全", "金", "馬", "竜"];

    /// <summary>Piece names by code, as the notation writes them.</summary>
    public static readonly ImmutableArray<string> komaGameStr =
        [.. BareNames, .. BareNames.Select(name => name == "王" ? "玉" : name)];

    /// <summary>Piece names by code with a mark for the owner.</summary>
    public static readonly ImmutableArray<string> komaStr =
        [.. komaGameStr.Select((name, code) => code % 16 == 0 ? name : (code < 16 ? "u" : "v") + name)];
}
