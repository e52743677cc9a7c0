/*
 * Checks the rules of the turn loop on a TestGame without a picture: promotion, repetition,
 * take-back, the move limit, results, hints, evaluations and online moves. A test taps or sends
 * moves and then drives the game's own clock with Pass or Step, since computers, hints, take-backs
 * and animations need time to finish. FakePlayers and FakeOnline stand for the engine and the
 * line; they give prepared answers and record what they are told. Positions come from sfen
 * strings, and squares are written file first, so "77 76" is a pawn's step.
 */
using Shogi.Game.Art.Results;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Board;

public class TurnLoopTests : GameTest
{
    /// <summary>
    /// The test runner builds the class anew for each case. That gives each one empty preferences
    /// and Japanese texts, which the expected endings rely on, although SaveData and Language are
    /// static.
    /// </summary>
    public TurnLoopTests()
    {
        SaveData.Open(new MemoryPreferences());
        SaveData.LanguageKey = (int)Language.LANGUAGE.Japanese;
        Language.SetLanguage();
    }

    [Fact]
    public void ComputersPlayWholeGamesAndTheEngineFollowsThem()
    {
        var endings = new HashSet<EndReason>();
        for (int seed = 0; seed < 60; seed++)
        {
            SaveData.situationGageGS = seed % 2;
            var players = new FakePlayers(seed);
            // 16 and 15 have no common divisor, so the sixty seeds give sixty different pairs of
            // players. The gauge setting alternates with the seed.
            using var game = new TestGame((PlayerType)(seed % 16), PlayerType.Cpu1 + seed % 15, players: players);
            int before = game.log.Count;
            // Here steps counts the steps since the last move, not those of the game. At .2
            // seconds each, a game without a move for twelve seconds fails instead of looping for
            // ever.
            for (int steps = 0; !game.gameEnd; steps++)
            {
                game.Step(.2);
                Assert.True(steps < 60 || game.log.Count > before, "The game stands still");
                if (game.log.Count > before) (before, steps) = (game.log.Count, 0);
            }
            Assert.Equal(game.log, players.Moves);
            // Replays the log on a second board, where each move must be found among the legal
            // ones. Even indices belong to the first side, which starts.
            var replay = new GameProgram();
            for (int i = 0; i < game.log.Count; i++)
            {
                Assert.True(replay.kyokumen.TryFindLegal(i % 2, game.log[i], out var te));
                replay.kyokumen.Move(i % 2, ref te);
            }
            // The side whose turn comes after the last move has no legal move left if it was mate.
            // A text that names a winner must appear in that case and in no other.
            bool mate = replay.kyokumen.LegalMoves(game.log.Count % 2).Length == 0;
            endings.Add(game.Verdict!.Value.Reason);
            Assert.Equal(mate, game.endText.EndsWith("の勝ちです", StringComparison.Ordinal));
            // A game ends once: a second GameEnd gives no outcome.
            Assert.Null(game.GameEnd(new(EndReason.Mate, 0)));
        }
        Assert.Contains(EndReason.Mate, endings);
    }

    /// <summary>Each row: a position, the squares tapped, what the question was and what stands on the target in the end.</summary>
    [Theory]
    [InlineData("4k4/9/9/9/9/9/P8/9/4K4 b - 1", "97 96", false, KOMAINF.FU)]
    [InlineData("4k4/9/9/P8/9/9/9/9/4K4 b - 1", "94 93", true, KOMAINF.FU)]
    [InlineData("4k4/9/9/P8/9/9/9/9/4K4 b - 1", "94 93+", true, KOMAINF.TO)]
    [InlineData("4k4/P8/9/9/9/9/9/9/4K4 b - 1", "92 91", false, KOMAINF.TO)]
    [InlineData("4k4/9/9/N8/9/9/9/9/4K4 b - 1", "94 82", false, KOMAINF.NK)]
    [InlineData("4k4/9/9/9/9/8s/9/9/4K4 w - 1", "16 17+", true, KOMAINF.ENG)]
    [InlineData("4k4/9/9/9/9/8s/9/9/4K4 w - 1", "16 17", true, KOMAINF.EGI)]
    [InlineData("4k4/9/9/G8/9/9/9/9/4K4 b - 1", "94 93", false, KOMAINF.KI)]
    [InlineData("4k4/9/9/9/9/9/9/9/4K4 b S 1", "S 93", false, KOMAINF.GI)]
    public void APieceThatMayPromoteAsksAndOneThatMustDoesNot(string sfen, string move, bool asks, KOMAINF expected)
    {
        using var game = new TestGame(sfen: sfen);
        bool asked = false;
        // Tap answers the question itself, so the flag is down again when it returns. The handler
        // keeps a note of it if it was up at any change in between.
        game.Changed += () => asked |= game.komaNariCheck;
        game.Tap(move);
        // Takes the target from the end of the text after dropping the plus: "94 93+" gives 93.
        Assert.Equal((asks, expected), (asked, game.At(move.TrimEnd('+')[^2..]).komaInf));
        Assert.Single(game.log);
    }

    [Fact]
    public void AnUnansweredQuestionLetsThePieceGo()
    {
        using var game = new TestGame(sfen: "4k4/9/9/P8/9/9/9/9/4K4 b - 1");
        game.SelectNode(game.At("94"));
        game.SelectNode(game.At("93"));
        // Back takes one thing back at a time: first the open question together with its piece,
        // next the chosen king, and with nothing left it calls settingDialog.
        game.Back();
        Assert.False(game.komaNariCheck || game.HasSelection || game.At("93").goAble);
        game.SelectNode(game.At("59"));
        game.Back();
        int settings = 0;
        game.settingDialog = () => settings++;
        game.Back();
        Assert.Equal((0, false, 1), (game.log.Count, game.HasSelection, settings));
        // Only the own pieces can be chosen, and a hand gives only what it holds.
        game.SelectNode(game.At("51"));
        game.InsertKoma(game.handPanels[0][1]);
        Assert.False(game.HasSelection);
    }

    /// <summary>The start position doesn't count: a position ends the game when moves have led to it four times.</summary>
    [Theory]
    [InlineData("4k4/9/9/9/9/9/9/9/R3K4 b - 1", "99 98,51 52,98 99,52 51", 13, -1, "千日手が成立し、引き分けです")]
    [InlineData("k8/8R/9/9/9/9/9/9/4K4 b - 1", "12 11,91 92,11 12,92 91", 13, 0, "先手は王手をかけていたので反則負けです")]
    [InlineData("9/k7R/9/9/9/9/9/9/4K4 w - 1", "92 91,12 11,91 92,11 12", 13, 0, "先手は王手をかけていたので反則負けです")]
    [InlineData("k8/9/8R/9/9/9/9/9/4K4 b - 1", "13 11,91 92,11 13,92 91", 13, -1, "千日手が成立し、引き分けです")]
    public void TheFourthTimeEndsTheGame(string sfen, string cycle, int length, int loser, string text)
    {
        using var game = new TestGame(sfen: sfen);
        string[] moves = cycle.Split(',');
        // The four moves repeat until the end; the limit of 20 stops a game that misses it. The
        // position after move 1 comes again after 5, 9 and 13, hence the length of 13. The rook's
        // side loses if all its moves gave check. From 13 it gives none, so that row is a draw.
        for (int i = 0; i < 20 && !game.gameEnd; i++) game.Tap(moves[i % 4]);
        Assert.Equal((length, loser < 0 ? ResultPicture.Repetition : ResultPicture.Won), (game.log.Count, game.resultPicture));
        Assert.EndsWith(text, game.endText);
    }

    [Fact]
    public void ATakeBackForgetsTheRepetition()
    {
        using var game = new TestGame(sfen: "4k4/9/9/9/9/9/9/9/R3K4 b - 1");
        string[] moves = ["99 98", "51 52", "98 99", "52 51"];
        for (int i = 0; i < 12; i++) game.Tap(moves[i % 4]);
        Assert.True(game.Matta());
        game.Pass(1);
        // Plays the twelfth move again. Its position has now been reached after moves 4, 8 and 12;
        // if the move taken back still counted, this would be the fourth time and end the game.
        // The thirteenth move then does end it.
        game.Tap("52 51");
        Assert.False(game.gameEnd);
        Assert.Equal((12, 1, KOMAINF.OU), (game.log.Count, game.mattaCount, game.At("59").komaInf));
        game.Tap("99 98");
        Assert.True(game.gameEnd);
    }

    [Fact]
    public void ARookThatHasRangedAndGoneHomeHasRangedUntilThatMoveIsTakenBack()
    {
        using var game = new TestGame();
        foreach (string move in (string[])["28 68", "33 34", "68 28", "34 35"]) game.Tap(move);
        // The rook is home again after the third move, yet isIbisha stays false with three, two
        // and one moves left. It turns true when 28 68 itself is taken back.
        for (int left = 3; left >= 0; left--)
        {
            Assert.True(game.Matta());
            game.Pass(1);
            Assert.Equal((left, left == 0), (game.log.Count, game.isIbisha));
        }
    }

    [Fact]
    public void AgainstTheComputerATakeBackGivesThePersonTheMoveAgain()
    {
        var players = new FakePlayers();
        using var game = new TestGame(PlayerType.Cpu8, PlayerType.Player, players: players);
        game.Pass(2);
        // The computer has made the first move and the person none, so there is nothing to take
        // back yet.
        Assert.Equal((1, false, true), (game.log.Count, game.CanMatta, game.mattaButtonGuard));
        var start = game.gameProgram.kyokumen.Print();
        var move = game.lastTeBuf[0];
        game.Move(move);
        // While the computer's answer is due no take-back is allowed; two seconds later it has
        // come and the log holds three moves.
        Assert.False(game.CanMatta);
        game.Pass(2);
        Assert.Equal(3, game.log.Count);
        Assert.True(game.Matta());
        // The first call has started a take-back that needs time, and a second one is refused
        // until it is over.
        Assert.False(game.Matta());
        game.Pass(3);
        // Two moves are gone, the computer's answer and the person's own. The engine's list must
        // shrink with the log, or it would go on from another position.
        Assert.Equal((1, 1, start), (game.log.Count, players.Moves.Count, game.gameProgram.kyokumen.Print()));
        Assert.True(game.IsPersonToMove && !game.mattaCyecling);
    }

    [Fact]
    public void TheMoveBeyondTheLimitDrawsEvenIfItMates()
    {
        using var game = new TestGame(sfen: "k8/9/1G7/9/9/9/9/9/4K4 b G 1");
        // Empty entries stand for moves already played, since the limit looks at the length of the
        // log. The king's step makes 1000, which is still allowed; the next move is number 1001
        // and draws.
        game.log.AddRange(new GameProgram.Te[999]);
        game.Tap("59 58");
        Assert.False(game.gameEnd);
        game.Tap("91 81");
        Assert.Equal((1001, ResultPicture.MoveLimit), (game.log.Count, game.resultPicture));
        Assert.Equal("1000手を超えたため、引き分けです", game.endText);

        using var mate = new TestGame(sfen: "k8/9/1G7/9/9/9/9/9/4K4 b G 1");
        mate.log.AddRange(new GameProgram.Te[1000]);
        // The gold on 82 is covered by the one on 83, so this is mate, but as move 1001 it counts
        // as a draw.
        mate.Tap("G 82");
        Assert.Equal((ResultPicture.MoveLimit, KOMAINF.KI), (mate.resultPicture, mate.At("82").komaInf));
    }

    [Theory]
    [InlineData(PlayerType.Player, PlayerType.Cpu3, 0, "後手の勝ちです", Outcome.Lost)]
    [InlineData(PlayerType.Player, PlayerType.Cpu3, 1, "先手の勝ちです", Outcome.Won)]
    [InlineData(PlayerType.Cpu3, PlayerType.Player, 0, "後手の勝ちです", Outcome.Won)]
    [InlineData(PlayerType.Player, PlayerType.Player, 1, "先手の勝ちです", Outcome.Won)]
    public void ResultsAreThePersons(PlayerType first, PlayerType second, int loser, string text, Outcome value)
    {
        using var game = new TestGame(first, second);
        Assert.Equal(value, game.GameEnd(new(EndReason.Mate, loser)));
        Assert.Equal((text, value == Outcome.Won), (game.endText, game.gameEndWinEffect));
        // After the end the board takes no more input, and a computer whose turn it would be
        // doesn't move either.
        game.SelectNode(game.At("77"));
        Assert.False(game.HasSelection || game.CanMatta || game.CanResign);
        int moves = game.log.Count;
        game.Pass(3);
        Assert.Equal(moves, game.log.Count);
    }

    [Fact]
    public void AComputerWithoutAnAnswerPlaysOn()
    {
        ExpectErrors("has no move to play");
        var players = new FakePlayers { Answer = (_, _) => default };
        using var game = new TestGame(PlayerType.Player, PlayerType.Cpu8, players: players);
        game.Tap("77 76");
        // The computer gets about a minute: after 59 seconds without an answer there is still the
        // person's move alone, and within nine more some move is played for it.
        game.Pass(59, .3);
        Assert.Single(game.log);
        game.Pass(9, .3);
        Assert.Equal((2, false), (game.log.Count, game.gameEnd));
        // Nonsense is no better than silence.
        players.Answer = (_, _) => new GameProgram.Te(new(1, 1), new(9, 9), KOMAINF.EKY, false);
        game.Tap("76 75");
        // An illegal answer, a lance from 11 to 99, is replaced within nine seconds; the long wait
        // is for silence.
        game.Pass(9, .3);
        Assert.Equal((4, false), (game.log.Count, game.gameEnd));
    }

    [Fact]
    public void PiecesInDangerAreMarkedUntilTheGameIsOver()
    {
        using var game = new TestGame();
        SaveData.BegConf1Target = 1;
        game.Tap("77 76");
        game.Tap("33 34");
        // With 76 and 34 played the two bishops attack each other, so both are marked; the pawn on
        // 34 is not in danger.
        Assert.True(game.At("22").isTarget && game.At("88").isTarget && !game.At("34").isTarget);
        game.SelectNode(game.At("88"));
        // Giving up ends the game and must clear the danger marks, the targets and the lifted
        // piece alike.
        game.Resignation();
        Assert.False(game.At("22").isTarget || game.At("22").goAble || game.At("88").fly);
    }

    [Fact]
    public void AHintIsDroppedWhenTheGameGoesOn()
    {
        SaveData.HintOnePlay = 2;
        var players = new FakePlayers
        {
            Answer = (position, side) => position.LegalMoves(side).First(te => te._to == KyokumenUtil.ConvertPos(side == 0 ? "76" : "34")),
        };
        using var game = new TestGame(players: players);
        // With the players kept thinking the hint is still open when 27 26 is played. It is then
        // dropped without being charged: both hints of the game remain.
        players.m_fIsThinking = true;
        Assert.True(game.OnShowHint());
        Assert.False(game.OnShowHint());
        game.Pass(1);
        game.Tap("27 26");
        game.Pass(1);
        Assert.Equal(("", null, 2, false), (game.hintText, game.HintTe, game.hintOnePlay, game.hintThinking));
        Assert.True(game.OnShowHint());
        game.Pass(1);
        Assert.Equal(("△3四歩", 1, true), (game.hintText, game.hintOnePlay, game.hintGuard));
        Assert.True(game.At("33").hintMark && game.At("34").hintMark);
        game.Tap("33 34");
        // Playing a move clears the hint's marks and frees the button for the next one.
        Assert.False(game.At("34").hintMark || game.hintGuard);
        game.OnShowHint();
        game.Pass(1);
        game.Tap("77 76");
        // The second hint has used up the two that were allowed, so the guard stays even after a
        // move.
        Assert.True(game.hintGuard && !game.OnShowHint());
    }

    /// <summary>The engine's value is the mover's; the gauge shows the person's chances, or the first side's between two persons, in that side's colour.</summary>
    [Theory]
    [InlineData(PlayerType.Player, PlayerType.Player, 4000, 1, -4000, .3f, 0)]
    [InlineData(PlayerType.Player, PlayerType.Player, 4000, 2, 4000, .7f, 0)]
    [InlineData(PlayerType.Player, PlayerType.Cpu8, 5000, 2, 5000, .75f, 0)]
    [InlineData(PlayerType.Cpu8, PlayerType.Player, 20000, 1, 20000, 1f, 1)]
    [InlineData(PlayerType.Cpu2, PlayerType.Player, -10000, 1, -10000, 0f, 1)]
    [InlineData(PlayerType.Cpu2, PlayerType.Player, -10400, 1, -10400, .05f, 1)]
    public void TheGaugeShowsThePersonsChances(PlayerType first, PlayerType second, int value, int moves, int expected, float fill, int side)
    {
        var players = new FakePlayers { Value = value };
        using var game = new TestGame(first, second, players: players);
        while (game.log.Count < moves)
        {
            // Plays the first legal move for a person; a computer moves by itself during the three
            // seconds.
            if (game.IsPersonToMove) game.Move(game.lastTeBuf[0]);
            game.Pass(3);
        }
        game.Pass(1);
        // The gauge is one half plus the value divided by 20000: 4000 gives .7 and -4000 gives .3.
        // 20000 would give 1.5 and is cut to 1. -10000 gives exactly 0, while -10400 would fall
        // below zero and shows .05.
        Assert.Equal((expected, fill, side), (game.situationLog[moves], game.situationGauge, game.GaugeSide));
    }

    [Fact]
    public void ATakeBackDoesNotMixUpTheEvaluations()
    {
        var players = new FakePlayers { Value = 500 };
        using var game = new TestGame(players: players);
        game.Tap("77 76");
        game.moveAnimation = true;
        game.Tap("33 34");
        // Keeps the evaluation of the second move open while that move is taken back. If it still
        // came in, the gauge's value would turn to 500; it must stay at the -500 of the first
        // move.
        players.m_fIsThinking = true;
        game.Pass(.5);
        Assert.True(game.Matta());
        for (int i = 0; i < 20; i++)
        {
            game.Step(.05);
            Assert.Equal(-500, game.nowSituation);
        }
        Assert.Single(game.log);
        Assert.True(game.Matta());
        game.Pass(1);
        Assert.Equal((0, 0), (game.log.Count, game.nowSituation));
    }

    [Fact]
    public void TheOpponentsMovesWaitForTheBoardAndObeyTheRules()
    {
        var online = new FakeOnline();
        using var game = new TestGame { Online = online };
        game.moveAnimation = true;
        game.Tap("77 76");
        Assert.True(game.animating);
        // The move comes while the person's pawn is still being animated, so it has to wait and
        // the log keeps one entry.
        game.MoveOnline(new GameProgram.Te("3334FU", 1));
        Assert.Single(game.log);
        game.Pass(.5, .02);
        game.Pass(.5, .02);
        Assert.Equal(2, game.log.Count);
        game.Tap("88 22+");
        // The pawn has left 33, so this move is refused and counted. It must not block the legal
        // one behind it, which takes on 22.
        game.MoveOnline(new GameProgram.Te("3335FU", 1));
        game.MoveOnline(new GameProgram.Te("3122GI", 1));
        game.Pass(2, .02);
        Assert.Equal((4, KOMAINF.EGI, 1), (game.log.Count, game.At("22").komaInf, game.Refused));
        // Each report tells whether the move was one's own and its number in the log. The refused
        // move leaves no report and no gap.
        Assert.Equal([(true, 1), (false, 2), (true, 3), (false, 4)], online.Moves);
        game.Resignation();
        Assert.Equal((true, "先手が投了しました"), (online.Resigned, game.endText));
    }

    [Fact]
    public void OnlyTheOpponentsMovesAreReceivedAndOnlyUntilTheEnd()
    {
        var online = new FakeOnline();
        using var game = new TestGame { Online = online };
        game.Tap("77 76");
        game.MoveOnline(new GameProgram.Te("3334FU", 1));
        // A legal move, but for the person's own side: normally it doesn't come from the line and
        // is refused, and the turn stays with the person.
        game.MoveOnline(new GameProgram.Te("8877KA", 0));
        Assert.Equal((1, "turn True"), (game.Refused, online.Told[^1]));
        Assert.Equal([(true, 1), (false, 2)], online.Moves);

        // After a lost line one's own moves come back too.
        game.comebackMoving = true;
        game.MoveOnline(new GameProgram.Te("8877KA", 0));
        (game.comebackMoving, game.moveAnimation) = (false, true);
        game.MoveOnline(new GameProgram.Te("8384FU", 1));
        // The move before is still being animated, so this one waits. The end of the game discards
        // it, and 2726 after the end is ignored as well; neither counts as refused.
        game.MoveOnline(new GameProgram.Te("8485FU", 1));
        game.GameEnd(new(EndReason.TimeUp, 0));
        game.MoveOnline(new GameProgram.Te("2726FU", 0));
        game.Pass(1);
        Assert.Equal((4, 1, true), (game.log.Count, game.Refused, game.gameEnd));
    }

    [Theory]
    [InlineData("k8/9/1G7/9/9/9/9/9/4K4 b G 1", "G 82", 0, EndReason.Mate)]
    [InlineData("k8/9/1G7/9/9/9/9/9/4K4 b G 1", "59 58", GameProgram.MoveLimit, EndReason.MoveLimit)]
    public void TheLastMoveIsReportedAndNothingAfterTheEnd(string sfen, string move, int before, EndReason reason)
    {
        var online = new FakeOnline();
        using var game = new TestGame(sfen: sfen) { Online = online };
        game.log.AddRange(new GameProgram.Te[before]);
        game.Tap(move);
        game.Pass(1);
        // The ending move itself must still reach the other side, with its number: 1 for the mate,
        // one above the limit for the other row. Assert.Single fails on a second report.
        Assert.Equal((reason, (true, before + 1)), (game.Verdict?.Reason, Assert.Single(online.Moves)));
    }

    /// <summary>
    /// A win gives 16 and a loss takes 16, both shifted by .04 of the opponent's lead and rounded:
    /// 12 points add .48 and change nothing, 13 add .52 and make 17 or -15. The gain stays within
    /// 31 and the loss is at least 1, as a lead of 400 shows. With a handicap the lead is ignored.
    /// A win after 3 games gets 200 more, after 4 no longer; after 19 games one against a lead of
    /// 100 gets 100 more, after 20 none. Result 2 changes nothing.
    /// </summary>
    [Theory]
    [InlineData(0, 1000, 1000, false, 20, 16)]
    [InlineData(1, 1000, 1000, false, 20, -16)]
    [InlineData(0, 1000, 1400, false, 20, 31)]
    [InlineData(1, 1000, 1400, false, 20, -1)]
    [InlineData(0, 1000, 1400, true, 20, 16)]
    [InlineData(0, 1000, 1012, false, 20, 16)]
    [InlineData(0, 1000, 1013, false, 20, 17)]
    [InlineData(1, 1000, 1013, false, 20, -15)]
    [InlineData(0, 1000, 1000, false, 3, 216)]
    [InlineData(0, 1000, 1099, false, 4, 20)]
    [InlineData(0, 1000, 1100, false, 19, 120)]
    [InlineData(2, 1000, 1400, false, 0, 0)]
    public void RatingsChange(int result, int mine, int enemy, bool handicap, int games, int expected) =>
        Assert.Equal(expected, RateChange.Of((Outcome)result, mine, enemy, handicap, games));
}
