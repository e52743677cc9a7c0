using System.Collections.Immutable;

namespace Shogi.Rules;

/// <summary>One game: its position, the side to move and how often each position has stood on the board.</summary>
public partial class GameProgram
{
    public Kyokumen kyokumen;

    /// <summary>The side to move, 0 or 1.</summary>
    public int gameSengo;

    /// <param name="teai">The handicap, a <see cref="Kyokumen.TeaiName"/> value.</param>
    public GameProgram(int teai = 0)
    {
        kyokumen = new Kyokumen();
        kyokumen.InitLayout(teai);
    }

    /// <summary>Rank names of the notation.</summary>
    public static readonly ImmutableArray<string> danStrings =
        ["ZERO！！！！！！！！！", "一", "二", "三", "四", "五", "六", "七", "八", "九"];

    /// <summary>The unpromoted, ownerless kind of each code.</summary>
    public static readonly ImmutableArray<KOMAINF> defaultType =
        [.. Enumerable.Range(0, 32).Select(code => (KOMAINF)(code % 16 <= 8 ? code % 16 : code % 16 - 8))];

    /// <summary>Whether the piece of each code can still promote.</summary>
    public static readonly ImmutableArray<bool> PromateAble =
        [.. Enumerable.Range(0, 33).Select(code => code < 32 && (KOMAINF)(code % 16)
            is KOMAINF.FU or KOMAINF.KY or KOMAINF.KE or KOMAINF.GI or KOMAINF.KA or KOMAINF.HI)];

    /// <summary>The step vectors: eight neighbours, of which d and d ^ 4 are opposite, then the knights' jumps.</summary>
    public static readonly ImmutableArray<Direction> Direct =
    [
        new(-1, 0), new(-1, -1), new(0, -1), new(1, -1), new(1, 0), new(1, 1), new(0, 1), new(-1, 1),
        new(2, 1), new(2, -1), new(-2, 1), new(-2, -1),
    ];

    /// <summary>canGo[d][code] is 1 when the piece can make the single step Direct[d].</summary>
    public static readonly ImmutableArray<ImmutableArray<int>> canGo = MovementTable(
        FU: [4], KY: [4], KE: [8, 9], GI: [1, 3, 4, 5, 7], gold: [0, 2, 3, 4, 5, 6],
        KA: [1, 3, 5, 7], HI: [0, 2, 4, 6], king: [0, 1, 2, 3, 4, 5, 6, 7]);

    /// <summary>canJump[d][code] is 1 when the piece can also slide any distance along Direct[d].</summary>
    public static readonly ImmutableArray<ImmutableArray<int>> canJump = MovementTable(
        KY: [4], KA: [1, 3, 5, 7], HI: [0, 2, 4, 6], UM: [1, 3, 5, 7], RY: [0, 2, 4, 6]);

    public static bool IsSelf(KOMAINF code) => IsSelf(0, code);

    /// <summary>For side 1 the wall counts as its own: test for the wall first.</summary>
    public static bool IsSelf(int side, KOMAINF code) =>
        side == 0 ? code is > KOMAINF.EMPTY and < KOMAINF.ENEMY : code > KOMAINF.ENEMY;

    public static bool IsEnemy(KOMAINF code) => IsEnemy(0, code);

    /// <summary>For side 0 the wall counts as an enemy: test for the wall first.</summary>
    public static bool IsEnemy(int side, KOMAINF code) => IsSelf(side == 0 ? 1 : 0, code);

    /// <summary>Whether two pieces have the same owner.</summary>
    public static bool EqualForce(KOMAINF a, KOMAINF b) => a <= KOMAINF.RY == b <= KOMAINF.RY;

    /// <summary>The squares that the piece on a square reaches by its movement alone, without regard to checks.</summary>
    public List<Pos> GetGoAbleDirection(int dan, int suji)
    {
        var reached = new List<Pos>();
        var board = kyokumen.Board;
        var code = board[dan][suji];
        if (code is KOMAINF.EMPTY or KOMAINF.OUT_BD) { return reached; }
        var side = IsSelf(0, code) ? 0 : 1;
        for (var d = 0; d < Direct.Length; d++)
        {
            if (canGo[d][(int)code] == 0) { continue; }
            var square = new Pos(dan, suji) + Direct[d];
            while (square.IsOnBoard && !IsSelf(side, board[square.dan][square.suji]))
            {
                reached.Add(square);
                if (canJump[d][(int)code] == 0 || board[square.dan][square.suji] != KOMAINF.EMPTY) { break; }
                square += Direct[d];
            }
        }
        return reached;
    }

    private static ImmutableArray<ImmutableArray<int>> MovementTable(
        int[]? FU = null, int[]? KY = null, int[]? KE = null, int[]? GI = null, int[]? gold = null,
        int[]? KA = null, int[]? HI = null, int[]? king = null, int[]? UM = null, int[]? RY = null)
    {
        // By code 0..15. Horse and dragon step like a king.
        int[]?[] steps = [null, FU, KY, KE, GI, gold, KA, HI, king, gold, gold, gold, gold, null, UM ?? king, RY ?? king];
        // Side 1 moves like side 0 on a board turned round.
        int[] turned = [4, 5, 6, 7, 0, 1, 2, 3, 11, 10, 9, 8];
        return [.. Enumerable.Range(0, 12).Select(d => Enumerable.Range(0, 32)
            .Select(code => steps[code % 16]?.Contains(code < 16 ? d : turned[d]) == true ? 1 : 0)
            .ToImmutableArray())];
    }
}
