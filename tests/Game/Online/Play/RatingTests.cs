/*
 * Checks the rating sums and how the result card presents them, without playing a game. One test
 * feeds both players' ratings and counts of games to Rating.After. The other saves a new rating,
 * puts a card that is given the old one into a running app, and reads the signed texts from the
 * screen.
 */
using System.Globalization;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.OnlinePlay;

public class RatingTests : GameTest
{
    /// <summary>
    /// In these rows the winner gains 16 plus a 25th of the loser's lead, rounded down: 1600 over
    /// 1513 gives 16 - 4 = 12. The gain is at least 1, the handicap game moves both by 16, and
    /// ratings stop at 0 and 2800. A newcomer's win adds 200 after 3 games; after 19 it adds 100
    /// over a loser at 600, but nothing at 599. Where the player loses, that border is 620 before
    /// the loss, which is 600 after it.
    /// </summary>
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

    /// <summary>The newcomer's share stands apart from what the game itself was worth, whatever either count of games has become.</summary>
    [Theory]
    [InlineData(231, "+31", "+200")]
    [InlineData(216, "+16", "+200")]
    [InlineData(201, "+1", "+200")]
    [InlineData(131, "+31", "+100")]
    [InlineData(101, "+1", "+100")]
    [InlineData(31, "+31")]
    [InlineData(0, "+0")]
    [InlineData(-31, "-31")]
    public void TheResultShowsBothSharesAsTheyWereGiven(int change, string own, string? newcomer = null)
    {
        using var game = Start(KnownPlayer());
        string[] shares = newcomer is null ? [own] : [Localization.GetText("323") + newcomer, own];
        // The two counts add up to 31 in both passes, so a card that judged the newcomer's share
        // by either count would differ between them.
        foreach (int games in (int[])[1, 30])
        {
            (SaveData.OnlineRate, SaveData.OnlineCountAll, SaveData.SocialOnlineCountAll) = (600 + change, games, 31 - games);
            var card = game.App.Scenes.Root!.Add(new ResultMyPage(32, 360));
            card.Initialize(7, 600);
            game.Wait(3);
            Assert.Equal(shares, game.Texts().Where(static text => text.AsSpan().ContainsAny('+', '-')));
            Assert.True(game.Shows((600 + change).ToString(CultureInfo.InvariantCulture)));
            // Otherwise the second pass would find the first card's texts too.
            card.Destroy();
        }
    }
}
