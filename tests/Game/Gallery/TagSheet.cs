/*
 * Builds gallery pictures of the review of online games and of the tag list. Review and Writing
 * differ in the game they open and in what is tapped or typed, and both end in Page, as do the
 * list pages directly. Page starts a game on a new profile, saves three tags, runs the given
 * action, waits until things have settled and draws onto the canvas. The actions reach the server
 * and the save through static members, so they can change either only after Page has started the
 * game.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The review of online games, and tags.</summary>
public class TagSheet : IGallerySheet
{
    /// <summary>
    /// These numbers go into LanguageKeySave as they are, so they must agree with the numbers the
    /// game keeps for its languages.
    /// </summary>
    private const int Japanese = 0, English = 1, Chinese = 2;
    /// <summary>
    /// A move takes six characters, and the 36 written here are six moves. Writing cuts the text
    /// from the front, so nine moves (54 characters) need at least 18 from Exchange.
    /// </summary>
    private const string Line = TaggedGame.Exchange + "6152KI4534KA0065KA2726FU6547UM2625FU";

    public IEnumerable<GalleryPage> Pages =>
    [
        Review("online-review", Japanese),
        Review("online-review-menu-en", English, "tag.list"),
        Review("online-review-end-zh", Chinese, "step.last", "flip"),
        Review("online-review-play-en", English, "replay.restart", "setup.start"),
        Review("online-review-show", Japanese, "tag.show"),
        Review("online-review-liked-en-night", English, "tag.list", "Option.1", "tag.show", "tag.like"),
        Review("online-review-report-en", English, "tag.show", "tag.report"),
        Review("online-review-delete-zh", Chinese, "tag.list", "Option.2", "tag.show", "tag.delete"),
        Review("online-review-write-empty-en", English, "tag.write"),
        Writing("online-review-write", Japanese, 3),
        Writing("online-review-write-full-en-night", English, 9),
        Writing("online-review-write-quit-zh", Chinese, 1, "tag.quit"),
        Writing("online-review-saved", Japanese, 1, "tag.save"),
        Page("tags", Japanese, static (_, game) => game.OpenList(own: false)),
        Page("tags-en-night", English, static (_, game) => game.OpenList(own: false)),
        Page("tags-own-zh", Chinese, static (_, game) => game.OpenList(own: true)),
        Page("tags-none-en", English, static (_, game) =>
        {
            // Page has saved three tags by now, one of them the player's own, so the table is
            // emptied to get an empty list.
            GameTest.Server.Execute("delete from tags");
            game.OpenList(own: true);
        }),
        Page("tags-failed", Japanese, static (_, game) =>
        {
            // The server goes away only after the tags are saved, so it is the opening of the list
            // that fails.
            GameTest.Server.Away = true;
            game.OpenList(own: false);
        }),
        Page("tags-paid-en", English, static (stage, game) =>
        {
            // The count is set before the return to the title, so the tap on the replay entry
            // already finds one saved tag counted.
            SaveData.TagSaveCount = 1;
            TitleReturner.Title();
            stage.Arrive(Scene.Title);
            game.Tap("title.replay");
        }),
    ];

    private static GalleryPage Review(string name, int language, params string[] taps) => Page(name, language, (_, game) =>
    {
        game.Open(22);
        game.Tap(taps);
    });

    private static GalleryPage Writing(string name, int language, int moves, params string[] taps) => Page(name, language, (stage, game) =>
    {
        game.Open(2);
        game.Tap("tag.write", "tag.comment");
        stage.Type("ここは角を換えたいところ。");
        // Three moves cut 18 characters; a number beyond the end of the line would throw.
        game.Play(Line[..(6 * moves)]);
        game.Tap(taps);
    });

    private static GalleryPage Page(string name, int language, Action<Headless, TaggedGame> then) => new(name, canvas =>
    {
        var profile = new Profile();
        profile.SetInt("LanguageKeySave", language);
        // The end of the page's name picks the background: with "night" it is 0, otherwise 1.
        // Renaming a page can therefore change its picture.
        profile.SetInt("BGConfSave", name.EndsWith("night", StringComparison.Ordinal) ? 0 : 1);
        using var stage = GameTest.Start(profile);
        var game = new TaggedGame(stage);
        game.Tag(game.Haru, 22, "3626HI0025FU2628HI", "ここは飛車を2筋に戻したいところ。ぶつけられても交換して、先に打ちこめます。", 12);
        // Markup, a character that turns the writing direction, format marks, quotes, a line break
        // and 150 wide letters show whether foreign text is drawn literally and kept within its
        // space.
        game.Tag(OnlineGames.Other("<b>\u202E{0}WWWWWWWWWWWW", 33), 24, "", "<color=red>\"%s\"</color>\n\u202E'; --\n" + new string('W', 150), 1204);
        game.Tag(game.Me, 26, "", "", 3);
        then(stage, game);
        stage.Wait(.6);
        stage.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
