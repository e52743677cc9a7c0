/*
 * Describes pictures of reviewing an online game and of the tags players leave on its moves. Page
 * starts a game, makes a TaggedGame with three tags and hands both to the page's action before the
 * picture is taken. Review opens that game at move 22 and taps, while Writing opens it at move 2
 * and enters a new tag with a comment and a line of moves. Other pages go to the tag lists or
 * change the tags on the server first.
 */
using Shogi.Game.Store;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The review of online games, and tags.</summary>
public class TagSheet : IScreenSheet
{
    private const int Japanese = 0, English = 1, Chinese = 2;
    /// <summary>
    /// Moves are six characters long, and Writing cuts this text by that measure. The longest page
    /// takes nine moves, or 54 characters; the part written here holds 36, so Exchange must bring
    /// at least 18.
    /// </summary>
    private const string Line = TaggedGame.Exchange + "6152KI4534KA0065KA2726FU6547UM2625FU";

    public IEnumerable<ScreenPage> Pages =>
    [
        Review("online-review"),
        Review("online-review-menu", "tag.list"),
        Review("online-review-end", "step.last", "flip"),
        Review("online-review-play", "replay.restart", "setup.start"),
        Review("online-review-show", "tag.show"),
        Review("online-review-liked", "tag.list", "Option.1", "tag.show", "tag.like"),
        Review("online-review-report", "tag.show", "tag.report"),
        Review("online-review-delete", "tag.list", "Option.2", "tag.show", "tag.delete"),
        Review("online-review-write-empty", "tag.write"),
        Page("online-review-change", static (stage, game) =>
        {
            // Tag returns the number that names the entry in the list, so the tap below can find
            // it.
            int own = game.Tag(game.Me, 22, "3626HI");
            game.OpenList(own: true);
            game.Tap($"tag{own}", "tag.change");
        }),
        Writing("online-review-write", 3),
        Writing("online-review-write-full", 9),
        Writing("online-review-write-quit", 1, "tag.quit"),
        Writing("online-review-saved", 1, "tag.save"),
        Page("online-review-handicap", static (stage, _) =>
        {
            // Replaces the game that Page prepared with another on the same stage, seen from side
            // 1 and with its own moves.
            var game = new TaggedGame(stage, side: 1, "5948OU3334FU", teai: 14);
            game.Tag(OnlineGames.Other("Haru"), 1, "8384FU");
            game.Open();
            game.Tap("tag.show");
        }),
        Page("tags", static (_, game) => game.OpenList(own: false)),
        Page("tags-own", static (_, game) => game.OpenList(own: true)),
        Page("tags-none", static (_, game) =>
        {
            // Has to come after Page has stored its three tags and before the list is opened.
            GameTest.Server.Execute("delete from tags");
            game.OpenList(own: true);
        }),
        Page("tags-failed", static (_, game) =>
        {
            // The server goes away only now, because storing the tags and starting the game needed
            // it.
            GameTest.Server.Away = true;
            game.OpenList(own: false);
        }),
        Page("tags-paid", static (stage, game) =>
        {
            SaveData.TagSaveCount = 1;
            TitleReturner.Title();
            stage.Arrive(Scene.Title);
            game.Tap("title.replay");
        }),
    ];

    private static ScreenPage Review(string name, params string[] taps) => Page(name, (_, game) =>
    {
        // Move 22 is where Haru's tag sits, so there is one to show, like or report.
        game.Open(22);
        game.Tap(taps);
    });

    private static ScreenPage Writing(string name, int moves, params string[] taps) => Page(name, (stage, game) =>
    {
        game.Open(2);
        game.Tap("tag.write", "tag.comment");
        stage.Type(Language.Pick("ここは角を換えたいところ。", "I would trade bishops here.", "这里想换角。"));
        // Three moves take the first 18 characters. The tag form must be open by now, so that the
        // moves go into it.
        game.Play(Line[..(6 * moves)]);
        game.Tap(taps);
    });

    private static ScreenPage Page(string name, Action<Headless, TaggedGame> then) => new(name, camera =>
    {
        using var stage = GameTest.Start(camera.Player());
        var game = new TaggedGame(stage);
        game.Tag(game.Haru, 22, "3626HI0025FU2628HI", Language.Pick(
            "ここは飛車を2筋に戻したいところ。ぶつけられても交換して、先に打ちこめます。", "The rook belongs on the second file. If they offer a trade, take it and drop first.",
            "这里想把飞车退回2路。即使对方邀兑，也可以先打入。"), 12);
        // The name and comment hold markup, a right-to-left override, placeholders, quotes, a line
        // break and 150 wide letters, so the pictures show how such text is laid out.
        game.Tag(OnlineGames.Other("<b>\u202E{0}WWWWWWWWWWWW", 33), 24, "", "<color=red>\"%s\"</color>\n\u202E'; --\n" + new string('W', 150), 1204);
        game.Tag(game.Me, 26, "", "", 3);
        then(stage, game);
        stage.Wait(.6);
        camera.Take(stage);
    });
}
