/*
 * Brings up what can greet a player on the title screen, such as the login bonus, the daily
 * fortune, news and requests for a rating, and the forms for writing back. Page prepares a profile
 * and the static greeting switch, starts the game, runs the page's action and takes the picture.
 * Draw fixes the dice and taps the fortune card, while News and Form build on Page for dialogs
 * that differ only in content or in the button tapped.
 */
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Greetings;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>What greets a player on the title, and the ways to write back.</summary>
public class GreetingSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("greeting-bonus", static game => game.Wait(1.2), greets: true),
        Page("greeting-title", Calm, greets: true),
        Page("greeting-title-new", static game => game.Wait(3.6)),
        Page("greeting-box", static game => Draw(game, 0, 0, 1.6)),
        Page("greeting-slip", static game => Draw(game, 94, 0, 2.6)),
        Page("greeting-slip-best", static game => Draw(game, 99, 0, 2.6)),
        Page("greeting-slip-again", static game =>
        {
            // Draws directly, without the card, so that the tap in Draw meets a player who has
            // already had a fortune.
            DailyFortune.Draw(new Greeted.Dice(0, 70, 3));
            Draw(game, 0, 0, 0, suggestion: 1);
        }),
        Page("greeting-gift", static game =>
        {
            Draw(game, 70, 0, 2.6);
            // Closing the slip is what brings up the gift.
            game.Tap("common.close");
        }),
        Page("greeting-double", static _ => DivineRewardDialog.OfferVideo(static () => { })),
        News("greeting-news", "news_welcome", "95_99", 3),
        News("greeting-news-long", "news_new_year", "", 12),
        News("greeting-news-short", "news_shogi_day", "", 2),
        Page("greeting-rate", static _ => new RateDialogTitle().OpenOnce()),
        Page("greeting-wins", static _ => new RateDialog2().OpenOnce()),
        Page("greeting-enjoy", static _ => new SecondRateDialog().OpenOnce()),
        Page("greeting-comment", static _ => new CommentDialog().OpenOnce()),
        Page("greeting-update", static _ => new MarketInduction().OpenOnce()),
        Page("greeting-contents", static _ =>
        {
            (UpdateContentsDialog.IsOn, UpdateContentsDialog.FirstLogin, UpdateContentsDialog.MessageString) = (true, false, Language.Pick(
                "・おみくじが増えました\n・盤の描画が速くなりました", "More fortunes\nA quicker board", "增加了新的签\n棋盘绘制更快了"));
            // Takes no arguments, so the static fields have to be set before it.
            UpdateContentsDialog.Initialize();
        }),
        Form("greeting-contact", "101"),
        Form("greeting-opinion", "702"),
        Form("greeting-problem", "problem.title"),
        Page("greeting-support", static game =>
        {
            game.App.Scenes.Load(Scene.Setting);
            // A number far beyond the content, to reach the foot of the settings; it counts on the
            // view stopping at its end.
            game.Find<ScrollView>().Offset = 9999;
        }),
    ];

    /// <summary>
    /// Closes the greetings that come up by themselves, to leave the bare title.
    /// </summary>
    private static void Calm(Headless game) => game.CloseAll();

    private static void Draw(Headless game, int roll, int index, double seconds, float suggestion = 0)
    {
        // The dice must be in place before the tap, which throws them; otherwise the slip would be
        // left to chance.
        game.Fortune().Dice = new Greeted.Dice(suggestion, roll, index);
        game.Tap("fortune.card");
        // The time decides what is seen: after 1.6 seconds it is still the box, after 2.6 the
        // slip.
        game.Wait(seconds);
    }

    /// <summary>
    /// Repeats one sentence to get a text of the wanted length, 12 lines for the long one, and
    /// fills all three languages so that the page works in any dress.
    /// </summary>
    private static ScreenPage News(string name, string picture, string parts, int lines) => Page(name, _ =>
    {
        string Text(string line) => string.Join('\n', Enumerable.Repeat(line, lines));
        new NewsDialog(new()
        {
            type = 1,
            header_image = picture,
            avatar_active = 1,
            avatar_id = parts,
            message_jp = Text("お正月の3日間、詰将棋まつりを開きます。"),
            message_en = Text("The festival of mating problems begins."),
            message_cn = Text("诘将棋节开始了。"),
        }).OpenOnce();
    });

    private static ScreenPage Form(string name, string button) => Page(name, game =>
    {
        game.App.Scenes.Load(Scene.Setting);
        game.Tap(button);
    });

    /// <summary>
    /// The login counts go into the profile before the start, since the greeting depends on them as
    /// the game comes up. With greets the player has 41 logins, without it none.
    /// </summary>
    private static ScreenPage Page(string name, Action<Headless> then, bool greets = false) => new(name, camera =>
    {
        var player = camera.Player();
        player.SetInt("ContinuousLoginSubSave", 4);
        player.SetInt("TotalLoginSave", greets ? 41 : 0);
        // Static, so it is set for every page, also to false; otherwise the value of the page
        // before would carry over.
        GameTest.Greets = greets;
        using var game = GameTest.Start(player);
        (ServerSave.StorePageText, ServerSave.SupportAddress) = ("https://example.org", "help@example.org");
        then(game);
        game.Wait(.6);
        camera.Take(game);
    });
}
