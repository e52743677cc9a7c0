/*
 * Tests the opening lessons: the list in the help, the board on which a lesson is stepped through,
 * and the lessons' own texts and moves. A lesson reaches its scene through the static
 * JosekiLearn.kifuData, which is filled by a tap in the list or by the test itself before the
 * scene loads. Lessons fetches the whole list from the test server for the tests that go through
 * every lesson.
 */
using Shogi.Game.AI;
using Shogi.Game.Backend;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Help;

public sealed class LessonTests : GameTest
{
    [Fact]
    public void ALessonIsSteppedWithinItsOwnMovesAndLeadsBackToItsTab()
    {
        using var game = HelpTests.OpenHelp(language: 1);
        foreach (string what in (string[])["help.joseki", "1374", "The Mino castle"]) game.Tap(what);
        game.WaitForScene(Scene.JosekiLearn);
        Assert.Equal((true, 1), (SaveData.GetShownJoseki(9), SaveData.JosekiLearnShownLoad(9)));
        // The counter is held at its ends: back on move 1 stays there. The flag tells whether a
        // message is on the screen, recognised by a text of more than 40 characters.
        foreach (var (press, counter, spoken) in ((string, string, bool)[])
            [("lesson.back", "1 / 18", true), ("lesson.next", "2 / 18", true), ("lesson.next", "3 / 18", false), ("lesson.end", "18 / 18", true), ("lesson.back", "17 / 18", false)])
        {
            game.Tap(game.Find<UiButton>(press));
            game.Wait(.5);
            Assert.Equal((true, spoken), (game.Shows(counter), game.Texts().Any(static text => text.Length > 40)));
        }
        // Enter steps from move 17 to the last one, where the lesson can be begun again.
        game.Press(Key.Enter);
        game.Wait(.7);
        game.Tap("lesson.again");
        game.Wait(.1);
        Assert.True(game.Shows("1 / 18"));

        // What was fetched once needs no server.
        Server.Away = true;
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Help);
        Assert.Equal(2, game.Texts().Count(static text => text == "New"));
        // This lesson has not been opened yet, so its moves would have to come from the server,
        // while the Mino castle was fetched above.
        game.Tap("The Yagura castle");
        game.Settle();
        game.Wait(.3);
        Assert.True(game.Shows("lesson.away"));
        game.Tap("The Mino castle");
        game.WaitForScene(Scene.JosekiLearn);
    }

    [Fact]
    public void HelpOpenedAgainFromTheSetUpLeadsBackTheWayItCame()
    {
        using var game = HelpTests.OpenHelp(language: 1);
        // Back retraces the scenes one by one. The second Back stays in the help, since it leaves
        // the tab for the menu, and the set-up returns to the title and not to the help from which
        // it was first opened.
        foreach (var (press, scene) in ((string, string)[])
        [
            ("help.game", Scene.NormalTikyokuSetup), ("Icon.Help", Scene.Help), ("help.joseki", Scene.Help), ("The first moves", Scene.JosekiLearn),
            ("Icon.Back", Scene.Help), ("Icon.Back", Scene.Help), ("Icon.Back", Scene.NormalTikyokuSetup), ("Icon.Back", Scene.Title),
        ])
        {
            game.Tap(press);
            game.WaitForScene(scene);
        }
    }

    [Fact]
    public void WithoutTheServerTheListSaysWhyItIsEmpty()
    {
        using var game = HelpTests.OpenHelp(language: 1);
        Server.Away = true;
        game.Tap("help.joseki");
        game.Settle();
        Assert.True(game.Shows("lesson.away.text"));
        Server.Away = false;
        game.Tap("lesson.retry");
        game.Settle();
        Assert.True(game.Shows("The first moves"));
    }

    [Fact]
    public void NumbersBeyondTheRecordAreHeldToItAndTheLastMessageStays()
    {
        using var game = Start(KnownPlayer());
        var moves = KifuUtility.StringToKifu("7776FU3334FU8822UM");
        // The row claims 40 moves where the record has 3, so the counter must end at 3 / 3. The
        // text holds two messages, parted by "_", for moves 1 and 2; at move 3 the second one is
        // still shown.
        JosekiLearn.kifuData = new JosekiKifuData(new JosekiMstDto(), new JosekiKifuDto { start_turn = 1, move_count = 40, message_jp = "＠_last" }, moves);
        game.App.Scenes.Load(Scene.JosekiLearn);
        game.Tap("lesson.end");
        game.Wait(.1);
        Assert.Equal((true, true), (game.Shows("3 / 3"), game.Shows("last")));
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryLessonPlaysToItsEndAndEveryWordFits(int language)
    {
        using var game = HelpTests.OpenHelp(language);
        var lessons = Lessons(game);
        // Single fails when an id is missing or comes twice, so this also checks that the general
        // list and the server's lessons agree.
        Assert.All(HelpJosekiLearnParent.idList_general, id => Assert.Equal(1, lessons.Single(lesson => lesson.Row.id == id).Row.play_type));
        foreach (var lesson in lessons)
        {
            // Illegal moves do not get through the parsing, so a wrong move in a lesson shows up
            // here as a count that is too small.
            Assert.Equal(lesson.Game.move_count, lesson.Moves.Count);
            JosekiLearn.kifuData = lesson;
            SceneChanger.SceneChangeStart(Scene.JosekiLearn);
            game.WaitForScene(Scene.JosekiLearn);
            var words = game.Find<UiText>(lesson.Message(0));
            // Enter is pressed after each check, the last included. A lesson from move 1 to 18
            // thus gets 18 presses, though 17 reach its end. The same text element is read
            // throughout, so the scene must not replace it.
            for (int turn = lesson.Game.start_turn; turn <= lesson.Game.move_count; turn++, game.Press(Key.Enter))
            {
                game.Step();
                Assert.Equal(lesson.Message(turn - lesson.Game.start_turn), words.Text.ToString());
                Assert.True(words.Layout.Height <= words.Height, words.Text.ToString());
            }
            // One Enter too many has not left the lesson.
            game.Wait(.7);
            Assert.True(words.Alive);
            game.Press(Key.Enter);
            game.WaitForScene(Scene.Help);
        }
    }

    /// <summary>For whoever changes a lesson: <c>TEST_ARGS="-explicit only -class *LessonTests" ./test game</c>.</summary>
    [Fact(Explicit = true)]
    public void NoMoveOfTheLearnerLosesThreePawns()
    {
        using var game = HelpTests.OpenHelp();
        var losses = new List<(int Loss, int Lesson, GameProgram.Te Move)>();
        foreach (var lesson in Lessons(game))
        {
            var engine = game.App.Persistent.Attach<KifuSituationAnalyzer>();
            engine.StartAnalyze(lesson.Moves, null);
            game.WaitFor(() => engine.IsCompleted, 600);
            int side = lesson.Game.play_order;
            // The learner has every second move, beginning at 0 or 1 by the side. The values are
            // seen from the first player, so the factor is 1 for side 0 and -1 for side 1: a
            // change from 100 to 350 is a loss of 250 for the second player.
            for (int ply = side; ply < lesson.Moves.Count; ply += 2)
                losses.Add(((engine.GetSituation(ply) - engine.GetSituation(ply + 1)) * (1 - 2 * side), lesson.Row.id, lesson.Moves[ply]));
        }
        var worst = losses.MaxBy(static each => each.Loss);
        Console.WriteLine($"{losses.Count} moves; the worst is {worst.Move} in lesson {worst.Lesson}, which loses {worst.Loss}");
        Assert.True(worst.Loss <= 300);
    }

    private static List<JosekiKifuData> Lessons(Headless game)
    {
        List<JosekiKifuData> lessons = [];
        // The list's reply sends one request per row, and those replies fill the result, so it is
        // complete only after Settle. Lessons stand in the order in which their replies came.
        WebRequestExtensions.SendWebRequest<JosekiListJson>(Url.JosekiLearn("GetJosekiLearn"), [], list =>
        {
            foreach (var row in list.JosekiList!)
                WebRequestExtensions.SendWebRequest<JosekiKifuJson>(Url.JosekiLearn("GetJosekiKifu"), [("id", row.id)], reply =>
                    lessons.Add(new JosekiKifuData(row, reply.JosekiKifu!, KifuUtility.StringToLegalKifu(reply.JosekiKifu!.kifu, new GameProgram().kyokumen))));
        });
        game.Settle();
        // With an empty list the callers' loops would pass without having checked a lesson.
        Assert.NotEmpty(lessons);
        return lessons;
    }
}
