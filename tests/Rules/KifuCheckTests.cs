/*
 * Checks the text that AllPossibleCheck returns for the first bad move, an error number and the
 * move's index from 0, or an empty string for a good record.
 */
namespace Shogi.Rules.Tests;

public class KifuCheckTests
{
    [Theory]
    [InlineData("7776FU3334FU8822UM3122GI0045KA", "")]
    [InlineData("7776XX", "error1/turn0")]
    [InlineData("0055KE", "error2/turn0")]
    [InlineData("7776FU3334FU8822UM3122GI0076KA", "error3/turn4")]
    [InlineData("7776FU3334KI", "error4/turn1")]
    [InlineData("2827HI", "error5/turn0")]
    public void TheFirstFaultIsNamed(string moves, string fault) => Assert.Equal(fault, KifuCheck.AllPossibleCheck(KifuUtility.StringToKifu(moves)));
}
