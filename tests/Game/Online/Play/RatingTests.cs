using Shogi.Game.Online;
using Shogi.Rules;

namespace Shogi.Game.Tests.OnlinePlay;

public class RatingTests : GameTest
{
    [Theory]
    [InlineData(Outcome.Won, 1500, 30, 1600, 30, false, 1520, 1580)]
    [InlineData(Outcome.Won, 1600, 30, 1513, 30, false, 1612, 1501)]
    [InlineData(Outcome.Won, 1500, 30, 1525, 30, false, 1517, 1508)]
    [InlineData(Outcome.Lost, 1513, 30, 1600, 30, false, 1501, 1612)]
    [InlineData(Outcome.Won, 500, 3, 500, 0, false, 716, 484)]
    [InlineData(Outcome.Won, 500, 9, 599, 30, false, 519, 580)]
    [InlineData(Outcome.Won, 500, 19, 600, 30, false, 620, 580)]
    [InlineData(Outcome.Won, 500, 20, 600, 30, false, 520, 580)]
    [InlineData(Outcome.Lost, 500, 0, 500, 3, false, 484, 716)]
    [InlineData(Outcome.Lost, 620, 30, 500, 10, false, 600, 620)]
    [InlineData(Outcome.Lost, 619, 30, 500, 10, false, 599, 520)]
    [InlineData(Outcome.Won, 2000, 30, 1000, 30, false, 2001, 999)]
    [InlineData(Outcome.Lost, 2000, 30, 1000, 30, true, 1984, 1016)]
    [InlineData(Outcome.Lost, 10, 30, 10, 30, false, 0, 26)]
    [InlineData(Outcome.Won, 2790, 30, 2800, 30, false, 2800, 2784)]
    [InlineData(Outcome.Drawn, 900, 0, 1500, 0, false, 900, 1500)]
    public void BothRatingsFollowTheResult(Outcome outcome, int mine, int myGames, int enemy, int enemyGames, bool handicap, int myNew, int enemyNew) =>
        Assert.Equal((myNew, enemyNew), Rating.After(outcome, (mine, myGames), (enemy, enemyGames), handicap));
}
