/*
 * Holds the KIF and CSA writers to exact text. Game turns a string of six-character moves into an
 * exported game with fixed names, times and title, and each test hands it to KifText.Write,
 * CsaText.Write or both. Two tests compare a whole file, the others look for the lines that a
 * handicap, a repetition or an ending changes.
 */
namespace Shogi.Rules.Tests;

public class ExportTests
{
    private const string Bishops = "7776FU3334FU8822UM3122GI0045KA";
    private const string Kings = "5958OU5152OU5859OU5251OU";
    /// <summary>
    /// The horse on 33 checks a king on 51 and from 34 one on 52, so each horse move here is a
    /// check, and the fourth move restores the position.
    /// </summary>
    private const string Checks = "3334UM5251OU3433UM5152OU";
    private const string Mated =
        "3948GI8232HI7776FU3242HI5968OU3334FU8822UM6364FU2221UM9192KY0033KA5152OU2111UM4344FU3342UM5242OU1144UM4252OU0055KY0084KA5553NY5251OU0063KE";

    /// <summary>
    /// The 224 seconds before 21:03:44 give the start time 21:00:00 in both files. The title and
    /// the second name contain line breaks on purpose: written out they must stay on one line, as
    /// a;b%TORYO and あおい.
    /// </summary>
    private static ExportedGame Game(string moves, int teai = 0, int result = 0, int unique = 1) => new(
        new KifuData(1, KifuUtility.StringToKifu(moves), 3, result, 1, 224, moves.Length / 6, 1, unique, 0, "a;b\r\n%TORYO", "2024/05/01 21:03:44", "", teai),
        ("CPU Level3", "あお\nい"), new DateTime(2024, 5, 1, 21, 3, 44));

    [Fact]
    public void AnEvenGameAsKif() => Assert.Equal(
        """
        開始日時：2024/05/01 21:00:00
        終了日時：2024/05/01 21:03:44
        手合割：平手
        先手：CPU Level3
        後手：あおい
        手数----指手---------消費時間--
           1 ７六歩(77) (00:00/00:00:00)
           2 ３四歩(33) (00:00/00:00:00)
           3 ２二角成(88) (00:00/00:00:00)
           4 同　銀(31) (00:00/00:00:00)
           5 ４五角打 (00:00/00:00:00)
           6 投了 (00:00/00:00:00)
        """.ReplaceLineEndings("\r\n"),
        KifText.Write(Game(Bishops, result: 1)));

    /// <summary>
    /// ReplaceLineEndings makes the expected text independent of how the source file is saved. The
    /// blank last line stands for the line break that closes the file.
    /// </summary>
    [Fact]
    public void AnEvenGameAsCsa() => Assert.Equal(
        """
        V2.2
        N+CPU Level3
        N-あおい
        $EVENT:
        $SITE:
        $START_TIME:2024/05/01 21:00:00
        $END_TIME:2024/05/01 21:03:44
        $TIME_LIMIT:99:00+00
        $OPENING:
        $TITLE:a;b%TORYO
        $LEVEL:3
        $ORDER:1
        $TESUU:4
        $RESULT:0
        $INSERTDATATIME:2024/05/01 21:03:44
        P1-KY-KE-GI-KI-OU-KI-GI-KE-KY
        P2 * -HI *  *  *  *  * -KA *
        P3-FU-FU-FU-FU-FU-FU-FU-FU-FU
        P4 *  *  *  *  *  *  *  *  *
        P5 *  *  *  *  *  *  *  *  *
        P6 *  *  *  *  *  *  *  *  *
        P7+FU+FU+FU+FU+FU+FU+FU+FU+FU
        P8 * +KA *  *  *  *  * +HI *
        P9+KY+KE+GI+KI+OU+KI+GI+KE+KY
        +
        +7776FU
        -3334FU
        +8822UM
        -4132KI
        %TORYO

        """.ReplaceLineEndings("\r\n"),
        CsaText.Write(Game("7776FU3334FU8822UM4132KI")));

    /// <summary>
    /// Here the first name is the side giving the handicap in KIF, while CSA keeps the board as
    /// stored. So 59 to 48 is written as 51 to 62 in KIF, each digit taken from 10, but stays
    /// +5948OU in CSA.
    /// </summary>
    [Theory]
    [InlineData(2, "手合割：角落ち\r\n下手：あおい\r\n上手：CPU Level3", "P8 *  *  *  *  *  *  * +HI *\r\n")]
    [InlineData(7, "手合割：六枚落ち\r\n下手：", "P9 *  * +GI+KI+OU+KI+GI *  * \r\n+\r\n")]
    [InlineData(11, "手合割：その他\r\n上手の持駒：歩三\r\n", "\r\nP+00FU00FU00FU\r\n+\r\n")]
    [InlineData(12, "| ・v桂v銀v金v玉v金v銀v桂v香|一", "P9+KY+KE+GI+KI+OU+KI+GI+KE *\r\n")]
    public void AHandicapIsTurnedInKifOnly(int teai, string kif, string csa)
    {
        var game = Game("5948OU", teai);
        Assert.Contains(kif, KifText.Write(game));
        Assert.Contains("   1 ６二王(51)", KifText.Write(game));
        Assert.Contains(csa, CsaText.Write(game));
        Assert.Contains("\r\n+5948OU\r\n", CsaText.Write(game));
    }

    [Fact]
    public void TheCheckThatCompletesAPerpetualCheckStandsInACommentOfTheCsaFile()
    {
        // Five moves and three rounds make 17, and the position after move 5 returns after 9, 13
        // and 17. KIF therefore numbers the ending 18.
        const string round = "5152OU3334UM5251OU3433UM";
        var game = Game("7776FU4344FU8844KA9394FU4433UM" + round + round + round, unique: 2);
        Assert.EndsWith("\r\n-5251OU\r\n'+3433UM 連続王手の千日手\r\n%ILLEGAL_MOVE\r\n", CsaText.Write(game));
        Assert.EndsWith("18 反則勝ち (00:00/00:00:00)", KifText.Write(game));
    }

    /// <summary>
    /// 8822UM promotes, as a bishop left 88. 2211UM moves a piece that is already a horse, so no
    /// promotion is written.
    /// </summary>
    [Fact]
    public void APiecePromotesOnce() => Assert.Contains("   5 １一馬(22)", KifText.Write(Game("7776FU3334FU8822UM4132KI2211UM")));

    [Theory]
    [InlineData(Bishops, 1, 3, "切れ負け", "%TIME_UP")]
    [InlineData(Bishops, 2, 0, "持将棋", "%JISHOGI")]
    [InlineData(Bishops, 1, -1, "投了", "%TORYO")]
    [InlineData(Bishops, 0, -1, "反則勝ち", "%+ILLEGAL_ACTION")]
    [InlineData(Bishops, 0, 1, "反則勝ち", "%+ILLEGAL_ACTION")] // the online screen notes a leaving as a resignation
    [InlineData(Kings + Kings + Kings + Kings, 2, -1, "千日手", "%SENNICHITE")]
    [InlineData(Mated, 0, -1, "詰み", "%TSUMI")]
    [InlineData("7776FU4344FU8844KA5162OU4433UM6252OU" + Checks + Checks + Checks, 1, 2, "反則負け", "%ILLEGAL_MOVE")]
    public void TheRealEndingIsNamed(string moves, int result, int unique, string kif, string csa)
    {
        var game = Game(moves, 0, result, unique);
        // Shows that no move was lost in reading, so the ending is judged on the full game.
        Assert.Equal(moves.Length / 6, game.Moves.Count);
        Assert.EndsWith($" {kif} (00:00/00:00:00)", KifText.Write(game));
        Assert.EndsWith($"\r\n{csa}\r\n", CsaText.Write(game));
    }
}
