/*
 * Starts a headless game for a new player, brings up a greeting, a dialog or a form, and draws the
 * app as it then stands. All pages go through Page, which sets up the player and the static
 * switches, runs the page's action on the started game and tidies up afterwards. News and Form
 * wrap Page for dialogs that differ only in their content. Draw and Calm are actions, or parts of
 * them, that work on the title.
 */
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Greetings;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>What greets a player on the title, and the ways to write back.</summary>
public class GreetingSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("greeting-bonus", 0, static game => game.Wait(1.2), greets: true),
        Page("greeting-bonus-en", 1, static game => game.Wait(1.2), greets: true),
        Page("greeting-title", 0, Calm, greets: true),
        Page("greeting-title-en", 1, Calm, greets: true, background: 0),
        Page("greeting-title-zh", 2, static game => game.Wait(3.6), background: 2),
        Page("greeting-box", 0, static game => Draw(game, 0, 0, 1.6)),
        Page("greeting-slip", 0, static game => Draw(game, 94, 0, 2.6)),
        Page("greeting-slip-en", 1, static game => Draw(game, 99, 0, 2.6)),
        Page("greeting-slip-again", 2, static game =>
        {
            // Draws once past the screen, so that the tap on the card inside Draw comes after a
            // draw has already been made.
            DailyFortune.Draw(new Greeted.Dice(0, 70, 3));
            Draw(game, 0, 0, 0, suggestion: 1);
        }),
        Page("greeting-gift", 0, static game =>
        {
            // The slip has to be open before its close button can be tapped; the page then shows
            // what follows the closing.
            Draw(game, 70, 0, 2.6);
            game.Tap("common.close");
        }),
        Page("greeting-double", 1, static _ => DivineRewardDialog.OfferVideo(static () => { })),
        News("greeting-news", 0, "news_welcome", "43_47", 3),
        News("greeting-news-long", 1, "news_new_year", "", 12),
        News("greeting-news-zh", 2, "news_shogi_day", "", 2),
        Page("greeting-rate", 0, static _ => new RateDialogTitle().OpenOnce()),
        Page("greeting-wins", 1, static _ => new RateDialog2().OpenOnce()),
        Page("greeting-enjoy", 0, static _ => new SecondRateDialog().OpenOnce()),
        Page("greeting-comment", 2, static _ => new CommentDialog().OpenOnce()),
        Page("greeting-update", 1, static _ => new MarketInduction().OpenOnce()),
        Page("greeting-contents", 0, static _ =>
        {
            (UpdateContentsDialog.IsOn, UpdateContentsDialog.FirstLogin, UpdateContentsDialog.MessageString) = (true, false, "・おみくじが増えました\n・盤の描画が速くなりました");
            UpdateContentsDialog.Initialize();
        }),
        Form("greeting-contact", 0, "101"),
        Form("greeting-opinion", 1, "702"),
        Form("greeting-problem", 1, "problem.title"),
        Page("greeting-support", 1, static game =>
        {
            game.App.Scenes.Load(Scene.Setting);
            game.Find<ScrollView>().Offset = 9999;
        }),
    ];

    /// <summary>
    /// Clears away what has opened over the title, so that the title itself is seen.
    /// </summary>
    private static void Calm(Headless game) => game.CloseAll();

    /// <summary>
    /// The dice are replaced before the tap, because the tap is what draws with them. The page
    /// greeting-slip passes roll 94 and index 0, which become Dice(0, 94, 0). The seconds pick the
    /// moment that is shown: with the .6 that Page adds, the box is caught 2.2 seconds after the
    /// tap and the slip after 3.2.
    /// </summary>
    private static void Draw(Headless game, int roll, int index, double seconds, float suggestion = 0)
    {
        game.Fortune().Dice = new Greeted.Dice(suggestion, roll, index);
        game.Tap("fortune.card");
        game.Wait(seconds);
    }

    private static GalleryPage News(string name, int language, string picture, string parts, int lines) => Page(name, language, _ =>
    {
        // Repeats one sentence to set the length of the message: 3 lines give the sentence three
        // times with two breaks between.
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

    /// <summary>
    /// The button is on the settings, so that scene is loaded before the tap.
    /// </summary>
    private static GalleryPage Form(string name, int language, string button) => Page(name, language, game =>
    {
        game.App.Scenes.Load(Scene.Setting);
        game.Tap(button);
    });

    private static GalleryPage Page(string name, int language, Action<Headless> then, bool greets = false, int background = 1) => new(name, canvas =>
    {
        try
        {
            var player = new Profile();
            // A greeted player has 41 logins in all, any other has 0. The values are written
            // before the game starts with this profile.
            foreach (var (key, value) in ((string, int)[])[("LanguageKeySave", language), ("BGConfSave", background), ("ContinuousLoginSubSave", 4), ("TotalLoginSave", greets ? 41 : 0)])
                player.SetInt(key, value);
            // The switch is static, so it is written for pages without a greeting too; else the
            // value of the page before would still hold.
            TitleManager.Greets = greets;
            // Declared inside the try, so the game is disposed before the finally block calls
            // Forget.
            using var game = GameTest.Start(player);
            (ServerSave.StorePageText, ServerSave.SupportAddress) = ("https://example.org", "help@example.org");
            then(game);
            // Gives what the action has opened time to come in before the picture is taken.
            game.Wait(.6);
            game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
        }
        finally
        {
            // Runs also when the action throws, so that a failed page does not keep the next one
            // from a fresh start.
            GameTest.Forget();
        }
    });
}
