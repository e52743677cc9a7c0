using System.Collections.Immutable;

namespace Shogi.Rules;

public partial class Kyokumen
{
    /// <summary>The handicaps. Side 0 gives them, by its own pieces.</summary>
    public enum TeaiName
    {
        TEAI_0_HIRATE,
        TEAI_1_KYOU,
        TEAI_2_KAKU,
        TEAI_3_HISYA,
        TEAI_4_HISYAKYOU,
        TEAI_5_KAKUHISYA,
        TEAI_6_DROP4,
        TEAI_7_DROP6,
        TEAI_8_DROP8,
        TEAI_9_DROP10,
        TEAI_10_DROP19,
        TEAI_11_FUSANBYOU,
        TEAI_12_UKYOUOCHI,
        TEAI_13_RYOUKYOUOCHI,
        TEAI_14_HACHIMAIOCHI,
        TEAI_15_KYUMAIOCHI,
        TEAI_16_TAIKOOCHI,
        TEAI_17_AOZORA,
    }

    /// <summary>The highest handicap.</summary>
    public const int TeaiNameMaxCount = 17;

    /// <summary>Keys of the handicaps' names in the text table.</summary>
    public static readonly ImmutableArray<string> TeaiNameStringKeyList =
    [
        "652", "653", "654", "655", "656", "657", "658", "659", "660",
        "661", "662", "663", "855", "856", "857", "858", "859", "860",
    ];

    /// <summary>The handicaps' names in record files.</summary>
    public static readonly ImmutableArray<string> TeaiJapaneseNameList =
    [
        "平手", "香落ち", "角落ち", "飛車落ち", "飛香落ち", "二枚落ち", "四枚落ち", "六枚落ち", "八枚落ち",
        "十枚落ち", "十九枚落ち", "歩三兵", "右香落ち", "両香落ち", "八枚落ち(トンボ)", "九枚落ち", "太閤落ち", "青空将棋",
    ];

    private static readonly ImmutableArray<KOMAINF> BackRank =
    [
        KOMAINF.KY, KOMAINF.KE, KOMAINF.GI, KOMAINF.KI, KOMAINF.OU, KOMAINF.KI, KOMAINF.GI, KOMAINF.KE, KOMAINF.KY,
    ];

    /// <summary>Squares emptied for each handicap, as dan and suji.</summary>
    private static readonly ImmutableArray<ImmutableArray<int>> Removed =
    [
        [],
        [11],
        [22],
        [28],
        [28, 11],
        [28, 22],
        [28, 22, 11, 19],
        [28, 22, 11, 19, 12, 18],
        [28, 22, 11, 19, 12, 18, 13, 17],
        [28, 22, 11, 12, 13, 14, 16, 17, 18, 19],
        [28, 22, 11, 12, 13, 14, 16, 17, 18, 19, 31, 32, 33, 34, 35, 36, 37, 38, 39],
        [28, 22, 11, 12, 13, 14, 16, 17, 18, 19, 31, 32, 33, 34, 35, 36, 37, 38, 39],
        [19],
        [11, 19],
        [11, 12, 13, 14, 16, 17, 18, 19],
        [28, 22, 11, 12, 13, 16, 17, 18, 19],
        [38],
        [31, 32, 33, 34, 35, 36, 37, 38, 39, 71, 72, 73, 74, 75, 76, 77, 78, 79],
    ];

    /// <summary>
    /// Sets the board up for a new game. The hands stay as they are, but for the three pawns of
    /// <see cref="TeaiName.TEAI_11_FUSANBYOU"/>.
    /// </summary>
    /// <param name="teai">The handicap; what is no handicap gives the even layout.</param>
    public void InitLayout(int teai = 0)
    {
        Board = StartBoard();
        if (teai is < 0 or > TeaiNameMaxCount) { return; }
        foreach (var square in Removed[teai]) { Board[square / 10][square % 10] = KOMAINF.EMPTY; }
        if (teai == (int)TeaiName.TEAI_11_FUSANBYOU) { Hand[0][(int)KOMAINF.FU] = 3; }
    }

    public void InitLayout(TeaiName teai) => InitLayout((int)teai);

    internal static KOMAINF[][] StartBoard()
    {
        var board = WalledBoard();
        for (var suji = 1; suji <= 9; suji++)
        {
            board[1][suji] = BackRank[suji - 1];
            board[3][suji] = KOMAINF.FU;
            board[7][suji] = KOMAINF.EFU;
            board[9][suji] = BackRank[suji - 1] + 16;
        }
        board[2][2] = KOMAINF.KA;
        board[2][8] = KOMAINF.HI;
        board[8][2] = KOMAINF.EHI;
        board[8][8] = KOMAINF.EKA;
        return board;
    }

    internal static KOMAINF[][] WalledBoard()
    {
        var board = new KOMAINF[11][];
        for (var dan = 0; dan < 11; dan++)
        {
            board[dan] = new KOMAINF[11];
            if (dan is 0 or 10) { Array.Fill(board[dan], KOMAINF.OUT_BD); }
            board[dan][0] = board[dan][10] = KOMAINF.OUT_BD;
        }
        return board;
    }
}
