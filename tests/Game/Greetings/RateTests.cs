/*
 * Checks when a player is asked for a rating or an opinion. The tests write numbered server
 * settings before they start the game, feed results to RateDialog.RateCheck or
 * RateDialog2.Initialize, and compare where a prompt came with what was expected. RateCheck gives
 * null or a function that makes the dialog, which the test must then open itself; Initialize
 * answers with a bool.
 */
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class RateTests : GameTest
{
    private const string Page = "https://example.org/shogi";

    [Theory]
    // The answer, and after which of nine games the prompt comes.
    [InlineData("rate.yes", Page, "3")]
    [InlineData("rate.no", Page, "3")]
    [InlineData("rate.later", Page, "369")]
    [InlineData("", "", "")]
    [InlineData("", "file:///etc/passwd", "")]
    public void ThePromptAfterGamesComesUntilItIsAnswered(string answer, string page, string games)
    {
        Server.Setting(1, "string4", page);
        using var game = Start(KnownPlayer());
        string asked = "";
        for (int number = 1; number <= 9; number++)
        {
            if (RateDialog.RateCheck(won: true) is not { } prompt) continue;
            // The numbers are joined as text, so prompts after games 3, 6 and 9 read "369". This
            // stays readable while there are fewer than ten games.
            asked += number;
            prompt().OpenOnce();
            game.Tap(answer);
            game.Wait(.6);
        }
        Assert.Equal((games, answer == "rate.yes" ? Page : ""), (asked, string.Concat(game.Opened)));
    }

    [Theory]
    // W a win, w one beside another prompt, L a loss; ! where the prompt comes.
    [InlineData(1, "W W! L W W! W W! W W")]
    [InlineData(1, "w w W! w w W!")]
    [InlineData(2, "W W W W")]
    public void ThePromptForWinsComesAtTheListedCountsAndOnlyToBeginners(int gamesBefore, string story)
    {
        Server.Setting(1, "string4", Page);
        Server.Setting(4, "int1", 1);
        Server.Setting(4, "string4", "2_x_4_6");
        using var game = Start(KnownPlayer());
        // The first story asks at wins 2, 4 and 6 and passes over the "x" in the setting. In the
        // second, win 2 stands beside another prompt, so the question waits for win 3. The
        // callback's number goes up whenever it is read.
        Assert.Equal(story, string.Join(' ', story.Split(' ').Select(step => step[0] + (RateDialog2.Initialize(step[0] != 'L', step[0] != 'w', () => gamesBefore++) ? "!" : ""))));
    }

    [Fact]
    public void WhoDoesNotEnjoyItIsAskedWhyOnceAndThankedOnlyWhenTheAnswerHasArrived()
    {
        Server.Setting(3, "int1", 1);
        Server.Setting(3, "int2", 2);
        using var game = Start(KnownPlayer());
        Assert.Null(RateDialog.RateCheck(won: false));
        Assert.Null(RateDialog.RateCheck(won: true));
        // The third result is the second loss. The dialog is given out once, so the loss after it
        // yields null again.
        RateDialog.RateCheck(won: false)!().OpenOnce();
        Assert.Null(RateDialog.RateCheck(won: false));
        game.Tap("enjoy.no");
        game.Wait(.6);
        Assert.False(game.Find<UiButton>("feedback.send").Enabled);
        game.Type("強すぎる");
        Server.Away = true;
        game.Tap("feedback.send");
        game.Wait(.6);
        Assert.Equal((true, false, "強すぎる"), (game.Shows("feedback.failed"), game.Shows("feedback.thanks"), game.Find<TextArea>().Text));
        Server.Away = false;
        game.Tap("feedback.send");
        game.Wait(.6);
        Assert.True(game.Shows("feedback.thanks"));
        Assert.Equal(["1 強すぎる"], Server.Query<string>("select kind || ' ' || comment from feedback"));
    }
}
