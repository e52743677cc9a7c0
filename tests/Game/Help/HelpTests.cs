/*
 * Tests the help: its menu and sections, the board for trying a piece, the rule diagrams, the
 * questions, and the tips and first-day choices that go with it. Many tests start at OpenHelp,
 * which LessonTests uses too, and then drive the screen by taps and keys. Others go straight to
 * the rules or to a controller without a screen. Progress is read back from SaveData, which is
 * static, and from the test server.
 */
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using static Shogi.Game.Help.HelpManager;

namespace Shogi.Game.Tests.Help;

public sealed class HelpTests : GameTest
{
    /// <summary>A player who has been in the help before, on its menu.</summary>
    internal static Headless OpenHelp(int language = 0, int background = 1)
    {
        var player = new Profile();
        player.SetInt("LanguageKeySave", language);
        player.SetInt("BGConfSave", background);
        var game = Start(player);
        // Cleared before the help opens, so that it begins on its menu. The newcomer's test leaves
        // the flag alone and has an introduction to confirm first.
        SaveData.OpenFirstHelp = false;
        game.Tap("title.help");
        game.WaitForScene(Scene.Help);
        return game;
    }

    [Fact]
    public void EnterAloneLeadsANewcomerThroughAllSectionsIntoAGame()
    {
        using var game = Start();
        ServerSave.HelpHst = 1;
        game.Tap("title.help");
        game.WaitForScene(Scene.Help);
        game.Tap("help.intro.ok");
        game.Wait(.6);
        // Enter picks the next unread section by itself, so the order of this list is part of the
        // test. Escape has to bring the menu back before the next Enter.
        foreach (var section in (HelpModeType[])[HelpModeType.Koma, HelpModeType.Rule, HelpModeType.Joseki])
        {
            game.Press(Key.Enter);
            Assert.Equal((section, 1), (helpMode, SaveData.GetShownHelpMode((int)section)));
            game.Press(Key.Escape);
            game.Wait(.1);
        }
        Assert.False(game.Shows("help.next"));
        game.Press(Key.Enter);
        game.WaitForScene(Scene.NormalTikyokuSetup);
        Assert.Equal(3, SaveData.HelpProcess);
        // Sorted, so that the order in which the rows were stored does not matter.
        Assert.Equal(["1 4", "2 4", "3 4", "4 4", "4 4", "4 4", "5 3"], Server.History("InsertBeginnerHelpHistory", "explain", "transition").Order());
        Assert.Equal("1,0,0,0,0,4,0", SaveData.FirstDayActivitiesData);

        game.Tap("Icon.Help");
        game.WaitForScene(Scene.Help);
        Assert.Equal((false, true), (game.Shows("help.intro"), game.Shows("help.game")));
    }

    [Fact]
    public void AMissionOpensItsSectionAndBackLeavesAtOnce()
    {
        using var game = Start(KnownPlayer());
        SaveData.OpenFirstHelp = false;
        Open(TransitionType.BeginnerMission, HelpModeType.Rule);
        game.WaitForScene(Scene.Help);
        game.Tap("Icon.Prev");
        // One step back from the first page goes round to the last of the eleven.
        Assert.Equal((true, HelpModeType.Joseki), (game.Shows("11/11"), Next));
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
    }

    [Theory]
    [InlineData(KOMAINF.FU, 1)]
    [InlineData(KOMAINF.KY, 4)]
    [InlineData(KOMAINF.KE, 2)]
    [InlineData(KOMAINF.OU, 8)]
    [InlineData(KOMAINF.NG, 6)]
    [InlineData(KOMAINF.RY, 20)]
    public void ALonePieceMarksWhereItCanGo(KOMAINF piece, int squares)
    {
        using var game = new HelpGameController();
        game.Start();
        game.SelectKoma(piece);
        // The piece stands in the middle of a nine by nine board, on 55: a lance has the four
        // squares 54 to 51 before it, and a promoted rook 16 along its lines and 4 at its corners.
        Assert.Equal(squares, game.panelNodeArray.SelectMany(static row => row).Count(static panel => panel.goAble));
    }

    [Fact]
    public void APieceGoesOnlyToAMarkAndComesBackWhenItIsStuck()
    {
        using var game = OpenHelp();
        game.Tap("help.koma");
        game.Tap("piece.KE");
        var board = game.Find<BoardView>();
        // The first square of a pair is tapped and the second is where the knight must stand
        // afterwards. From 55 it cannot reach 54 and stays, then it jumps to 43 and on to 31.
        // There a knight has no further move, so it is put back on 55.
        foreach (var (click, stands) in ((string, string)[])[("54", "55"), ("43", "43"), ("31", "55")])
        {
            var target = board.Board.Centre(click[0] - '0', click[1] - '0');
            game.Tap(target.X, target.Y);
            game.Wait(1.2);
            Assert.Equal(KOMAINF.KE, board.PanelAt(board.Board.Centre(stands[0] - '0', stands[1] - '0'))!.komaInf);
        }
    }

    /// <summary>A foul must be one for the reason that its page gives: with that reason taken away, the move is legal.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6, "5PPP1", "5P+PP1")]
    [InlineData(7, "7G1", "9")]
    [InlineData(8, "6r2", "r8")]
    [InlineData(9, "5PPPP", "5PP1P")]
    [InlineData(10, " w ", " b ")]
    [InlineData(11, "0032KE", "0033KE")]
    public void ADiagramShowsWhatTheRulesSay(int page, string reason = "?", string without = "")
    {
        var diagram = RuleDiagram.All[page - 1];
        var position = SfenUtil.Sfen2Kyokumen(diagram.Sfen, out int side);
        position.GetKingPosi(out var first, out var second);
        // On pages 4, 5 and 8 the king of the side to move is in check, and on page 5 that side
        // has no move left, which makes it mate.
        Assert.Equal(page is 4 or 5 or 8, position.GetOute(side, side == 0 ? first : second).Count > 0);
        Assert.Equal(page == 5, position.CountMoves(side) == 0);
        Assert.Equal(page > 5, diagram.Forbidden);
        // A diagram without a move is judged by its position alone.
        if (diagram.Move.Length == 0) return;
        Assert.Equal(!diagram.Forbidden, IsLegal(diagram.Sfen, diagram.Move));
        Assert.True(IsLegal(Mended(diagram.Sfen), Mended(diagram.Move)));

        // Applied to both the position and the move, since the reason may lie in either: page 6
        // promotes a pawn, so that it no longer bars a second one in its file, while page 11
        // changes the move. The default reason cannot be empty, because Replace throws on an empty
        // search text.
        string Mended(string text) => text.Replace(reason, without, StringComparison.Ordinal);

        // Legal means that the single move survives the parsing and that the first player is to
        // move. That second condition is what page 10 turns on. The position is read before side
        // is tested, so side is set by then.
        static bool IsLegal(string sfen, string move) => KifuUtility.StringToLegalKifu(move, SfenUtil.Sfen2Kyokumen(sfen, out int side)).Count == 1 && side == 0;
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryTextStaysOnItsCard(int language)
    {
        using var game = OpenHelp(language);
        game.Tap("help.koma");
        var card = game.Find<UiCard>();
        foreach (var piece in Enumerable.Range(1, 15).Where(PieceCode.Exists))
        {
            game.Tap($"piece.{(KOMAINF)piece}");
            // The last line of this card invites to try the piece.
            Assert.True(game.Find<UiParagraph>().CanvasBox.Bottom <= card.CanvasBox.Bottom - 40, $"piece {piece}");
        }
        game.Press(Key.Escape);
        game.Tap("help.rule");
        // Next is tapped after the last page as well, which leads round to page 1; that is why
        // Left then shows 11/11.
        for (int page = 1; page <= RuleDiagram.All.Count; page++, game.Tap("common.next"))
            Assert.True(game.Find<UiParagraph>().CanvasBox.Bottom <= game.Find<UiCard>().CanvasBox.Bottom - 10, $"rule {page}");
        game.Press(Key.Left);
        Assert.True(game.Shows("11/11"));
    }

    [Fact]
    public void AHandicapIsExplainedOnceUntilAnotherIsChosen()
    {
        using var game = Start(KnownPlayer());
        game.Tap("title.computer");
        game.WaitForScene(Scene.NormalTikyokuSetup);
        foreach (var (teai, explained) in ((int, bool)[])[(2, true), (0, false), (2, true), (3, true)])
        {
            // The button bears the name of the current handicap, so the name is looked up anew in
            // each round.
            game.Tap(Kyokumen.TeaiNameStringKeyList[Kyokumen.SaveTeaiConfig]);
            game.Wait(.3);
            game.Tap(Kyokumen.TeaiNameStringKeyList[teai]);
            game.Wait(.5);
            Assert.Equal(explained, game.Shows($"teai.{teai}"));
            if (explained) game.Tap("common.close");
            game.Wait(.6);
            Assert.Equal(explained, game.Shows("1400"));
        }
        bool passed = false;
        // Handicap 3 was explained just now, so the callback must run before this call returns; no
        // step of the game comes between it and the check.
        TeaiHelpManager.ChangeTeai(game.App.Scenes.Root!, 3, true, () => passed = true);
        Assert.True(passed);
    }

    [Fact]
    public void AQuestionStaysOpenInItsTopicUntilThePageIsLeft()
    {
        using var game = OpenHelp();
        // The first q7 opens the topic and q7_3_1 the question in it. The last two taps fold the
        // topic and open it again, and the answer must still be there.
        foreach (string what in (string[])["help.faq", "q7", "q7_3_1", "q7", "q7"]) game.Tap(what);
        game.Wait(.5);
        Assert.True(game.Shows("q7_3_2"));
        game.Press(Key.Escape);
        game.Wait(.5);
        game.Tap("help.faq");
        game.Wait(.5);
        Assert.Equal((Scene.Help, true, false), (game.App.Scenes.Active, game.Shows("q7"), game.Shows("q7_3_1")));
    }

    [Fact]
    public void TheServersTipsTakeTurnsInJapaneseOnly()
    {
        Server.EditContent("tips.json", static _ => """
            [{ "id": 1, "title": "a", "time_count": "1.5" }, { "id": 2, "title": "b", "time_count": "soon" }, { "id": 3, "title": "never", "target": 1 }]
            """);
        using var game = Start(KnownPlayer());
        var tips = game.App.Persistent.Add(new TipsManager(0, 0, 656));
        game.Step();
        // Either tip may come first, so the turn is moved on to make "a" the one that the times
        // below start from.
        if (tips.Shown!.id == 2) tips.Change();
        // Tip "a" goes between 1.8 and 2.2 seconds, a little over its 1.5. The time of "b" is not
        // a number, and it still stays for more than ten seconds before "a" returns. The third tip
        // must not take a turn.
        foreach (var (seconds, title) in ((double, string)[])[(1.8, "a"), (.4, "b"), (10, "b"), (.6, "a")])
        {
            game.Wait(seconds);
            Assert.Equal(title, tips.Shown!.title.ToString());
        }
        SaveData.LanguageKey = 1;
        Language.SetLanguage();
        Assert.False(game.App.Persistent.Add(new TipsManager(0, 0, 656)).Active);
        SaveData.TipsLastShowIndex = 2;
        Assert.Equal("Fourth File Rook", game.App.Persistent.Add(new TipsManager(0, 0, 656) { InOrder = true }).Shown!.title.ToString());
    }

    [Fact]
    public void EveryTipFitsItsPanelInEveryLanguage()
    {
        using var game = Start(KnownPlayer());
        List<string> tooLong = [];
        foreach (int language in (int[])[0, 1, 2])
        {
            SaveData.LanguageKey = language;
            Language.SetLanguage();
            var panel = game.App.Persistent.Add(new TipsManager(0, 0, 632) { InOrder = true });
            // The loop just counts: Change moves the panel on, once for each built-in tip. Texts
            // that are too long are gathered, so one run names them all.
            foreach (var _ in TipsMaster.BuiltIn)
            {
                if (panel.Tree().OfType<UiParagraph>().Single() is { } text && text.Y + text.Height > panel.Height - 10) tooLong.Add(text.Text.ToString());
                panel.Change();
            }
        }
        Assert.Empty(tooLong);
    }

    [Fact]
    public void TheFirstDayKeepsTwoChoicesUntilTheServerHasThem()
    {
        using var game = Start(KnownPlayer());
        SaveData.FirstDayActivitiesData = "1,";
        foreach (var action in (FirstDayActivities.ActionType[])[FirstDayActivities.ActionType.Stage, FirstDayActivities.ActionType.Online, FirstDayActivities.ActionType.Help])
            FirstDayActivities.AddAction(action);
        foreach (bool away in (bool[])[true, false])
        {
            // While the server is away the choices must stay in the save; they are dropped once
            // they have been delivered.
            Server.Away = away;
            FirstDayActivities.CheckWebRequest();
            game.Settle();
            Assert.Equal(away, SaveData.IsFirstDayActivities);
        }
        FirstDayActivities.AddFirstDayActivitiesData(FirstDayActivities.ActivitiesType.SecondPage, 1);
        SaveData.TotalLogin = 2;
        FirstDayActivities.CheckWebRequest();
        game.Settle();
        Assert.False(SaveData.IsFirstDayActivities);
        // The check has run twice with the server back, and still there is one row. It has seven
        // values, though the save began with the short text "1,".
        Assert.Equal(["1,0,0,0,0,3,1"], Server.Query<string>("select activities from first_days"));
    }
}
