/*
 * Tests the forms for questions, opinions and problems, which end either in a mail link or in a
 * report on the server. Open puts the contact address on the server, starts a game and opens one
 * form in the settings. Fill and Choose enter text and pick an option, and Mail takes the one
 * opened link apart into subject and body. A usable address leads to a mail; an empty or unfit one
 * sends the text to the server.
 */
using System.Web;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class ContactTests : GameTest
{
    private const string Address = "help@example.org";

    [Theory]
    [InlineData("aoi@elsewhere.org", "aoi@gmail.com")]
    [InlineData("@abc", "@abc@gmail.com")]
    public void AQuestionNeedsAllItsFieldsAndBecomesAMailThatCanBeCopied(string name, string sender)
    {
        using var game = Open("101", Address);
        Fill(game, name, "王&飛車 100%?");
        // Name and message are filled in, but without a chosen kind the button stays disabled.
        Assert.False(game.Find<UiButton>("feedback.send").Enabled);
        Choose(game, "contact.kind.bug");
        game.Tap("feedback.send");
        var (subject, body) = Mail(game);
        Assert.Equal("タヴァルネ将棋【お問い合わせ】", subject);
        // The ampersand of the message arrives as ■, while the percent sign and the question mark
        // must survive the encoding of the link.
        Assert.StartsWith($"【お問い合わせの種類】\nバグ報告\n\n【お問い合わせの内容】\n王■飛車 100%?\n\n---------【以下は変更しないでください】---------\n\n"
            + $"Gmail    :{sender}\nUserID   :{SaveData.GenerateId}\nVer      : 5.9.0\nOS       : ", body, StringComparison.Ordinal);
        Assert.EndsWith("Language : Japanese\nName     : \n", body, StringComparison.Ordinal);
        // The body carries the user's ID for support, but the secret of the save must not leave
        // the device with it.
        Assert.DoesNotContain(SaveData.Secret, body, StringComparison.Ordinal);
        game.Tap("contact.copy");
        Assert.Equal($"{Address}\n{subject}\n\n{body}", game.Clipboard);
    }

    /// <summary>
    /// An address with a query of its own could add recipients to the mail, so it is treated like
    /// an empty one.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("help@example.org?bcc=spy@example.org")]
    public void WithoutASoundAddressAnOpinionGoesToTheServer(string address)
    {
        using var game = Open("702", address);
        Fill(game, "aoi", "王&飛車");
        game.Tap("feedback.send");
        game.Wait(.6);
        // No link was opened, and the player sees the thanks instead.
        Assert.Equal((0, true), (game.Opened.Count, game.Shows("feedback.thanks")));
        // The report names the kind as not given, since none was chosen, and here the ampersand
        // stays as typed.
        Assert.Contains("指定なし\n    \n    【ご意見の内容】\n    王&飛車", Server.Command("reports"), StringComparison.Ordinal);
    }

    [Fact]
    public void AProblemStartsAMailWithItsQuestions()
    {
        using var game = Open("problem.title", Address, language: 1);
        game.Tap("contact.name");
        game.Type("@abc");
        game.Tap("contact.compose");
        Assert.Equal((true, 0), (game.Shows("problem.error"), game.Opened.Count));
        game.Wait(2.1);
        Assert.False(game.Shows("problem.error"));
        // An unescaped ampersand in the name would split the link's query into a third value,
        // which Mail would notice by its count.
        game.Find<UiTextField>().Text = "a&b";
        Choose(game, "problem.item");
        game.Tap("contact.compose");
        var (subject, body) = Mail(game);
        Assert.Equal("タヴァルネ将棋 【Item not received】", subject);
        Assert.StartsWith("Please input the item and its qty which didn't receive.\n･\n\n---------The followings are as it below---------\n\n"
            + $"Gmail    : a&b@gmail.com\nUserID   : {SaveData.GenerateId}\n", body, StringComparison.Ordinal);
        Assert.EndsWith($"PreID    : {SaveData.OldGenerateId}\n", body, StringComparison.Ordinal);
    }

    private static Headless Open(string form, string address, int language = 0)
    {
        // The address is set before the start, so the game already has it when the form opens.
        Server.Setting(1, "string5", address);
        var profile = KnownPlayer();
        profile.SetInt("LanguageKeySave", language);
        var game = Start(profile);
        game.App.Scenes.Load(Scene.Setting);
        game.Tap(form);
        game.Wait(.3);
        return game;
    }

    private static void Fill(Headless game, string name, string message)
    {
        game.Tap("contact.name");
        game.Type(name);
        game.Tap("contact.message");
        game.Type(message);
    }

    /// <summary>
    /// The list needs a moment to open and another to close, hence a wait after each tap.
    /// </summary>
    private static void Choose(Headless game, string option)
    {
        game.Tap("contact.category");
        game.Wait(.3);
        game.Tap(option);
        game.Wait(.3);
    }

    private static (string Subject, string Body) Mail(Headless game)
    {
        // Splitting at the question mark works only while those in the text are escaped; a bare
        // one would cut the body short. Assert.Single also fails if no link or more than one was
        // opened.
        string[] halves = Assert.Single(game.Opened).AbsoluteUri.Split('?');
        Assert.Equal($"mailto:{Address}", halves[0]);
        var query = HttpUtility.ParseQueryString(halves[1]);
        Assert.Equal(2, query.Count);
        return (query["subject"]!, query["body"]!);
    }
}
