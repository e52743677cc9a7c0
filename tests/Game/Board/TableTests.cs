/*
 * Plays shogi on a headless stage by taps, drags, held presses and keys, then checks the game's
 * state, the drawn pixels and the shown texts. Most tests begin with Sit, which opens the static
 * SaveData, starts a TestGame and puts its table on the stage. Input goes to the stage, the game
 * changes, and Wait or Step lets animations and thinking run before the outcome is read. Squares
 * are found by asking the table where a panel lies, so a turned board needs no other coordinates.
 * The stage belongs to the test, which must dispose it.
 */
using Shogi.Game.AI;
using Shogi.Game.Art.Board;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Board;

/// <summary>Games played with the mouse at the real table.</summary>
public class TableTests : GameTest
{
    /// <summary>
    /// SaveData has to be open on this stage's preferences before the game is built, since the
    /// static settings are shared with it. The caller owns the returned stage and disposes it.
    /// </summary>
    private static (Headless Stage, TestGame Game, PlayLayout Table) Sit(PlayerType second = PlayerType.Player, IComputerPlayers? players = null)
    {
        var stage = new Headless(new SceneRegistry());
        SaveData.Open(stage.App.Preferences);
        // The initializer runs after TestGame's constructor, which turns animation off and already
        // starts the first turn. From here on moves take stage time, so a test waits before it
        // relies on a finished move.
        var game = new TestGame(second: second, players: players) { moveAnimation = true };
        stage.App.Persistent.Attach<EscapeManager>().EscapeAction += game.Back;
        return (stage, game, game.Sit(stage.App.Persistent));
    }

    [Fact]
    public void PiecesAreClickedOrCarried()
    {
        var (stage, game, table) = Sit();
        using var _ = stage;
        stage.Tap(Middle("77").X, Middle("77").Y);
        Assert.True(game.At("77").fly && game.At("76").goAble);
        stage.Tap(Middle("77").X, Middle("77").Y);
        Assert.False(game.HasSelection);
        stage.Tap(Middle("77").X, Middle("77").Y);
        // The tap before has chosen the piece again; the right button lets it go even on its own
        // square and clears the marks on its targets.
        stage.Tap(Middle("77").X, Middle("77").Y, PointerButton.Right);
        Assert.False(game.HasSelection || game.At("76").goAble);
        stage.Tap(Middle("77").X, Middle("77").Y);
        stage.Tap(Middle("76").X, Middle("76").Y);
        stage.Wait(.5);
        Assert.Single(game.log);

        // Turned round in the middle of the game, the same squares lie elsewhere.
        var before = Middle("33");
        stage.Tap(table.Turn);
        Assert.NotEqual(before, Middle("33"));
        // A pawn can't go from 33 to 35, so the drop makes no move and the piece stays chosen. The
        // next drag can start from that chosen piece, and brings the log to two.
        stage.Drag(Middle("33"), Middle("35"));
        Assert.True(game.HasSelection);
        stage.Drag(Middle("33"), Middle("34"));
        Assert.Equal(2, game.log.Count);

        // The pawn moves to 76 and 34 have opened the diagonal, so the bishop can take on 22. That
        // square lies in the promotion zone, which raises the question.
        stage.Drag(Middle("88"), Middle("22"));
        // A tap near the bottom edge of the picture doesn't count as an answer. Escape does end
        // the question, through game.Back, and takes the choice back without making the move, so
        // the same drag can be repeated.
        stage.Tap(300, 1240);
        Assert.True(game.komaNariCheck);
        stage.Press(Key.Escape);
        Assert.False(game.komaNariCheck || game.HasSelection);
        stage.Wait(.3);
        stage.Drag(Middle("88"), Middle("22"));
        stage.Wait(.3);
        // The tap is measured from the sheet's own top because the sheet's height on the screen
        // depends on the two squares. It hits the promoting answer, as UM on 22 then shows.
        stage.Tap(206, table.Question.Sheet.CanvasBox.Top + 180);
        stage.Wait(1);
        Assert.Equal((3, KOMAINF.UM, 1), (game.log.Count, game.At("22").komaInf, game.handPanels[0][6].Count));
        // The silver takes the promoted bishop as move four. That gives the turn back to the first
        // side, which holds the bishop taken on 22 in slot 6.
        stage.Drag(Middle("31"), Middle("22"));
        stage.Wait(1);

        // A piece from the hand.
        var bishop = table.Board.PlaceOf(game.handPanels[0][6]);
        stage.Drag(new SKPoint(bishop.MidX, bishop.MidY), Middle("55"));
        stage.Wait(.2);
        Assert.Equal((5, KOMAINF.KA, 0), (game.log.Count, game.At("55").komaInf, game.handPanels[0][6].Count));

        // While someone thinks nothing is drawn.
        stage.Wait(3);
        // Drawing once settles what the last move left to be drawn. If the app is dirty after two
        // more quiet seconds, something asks for pictures without need.
        using (var picture = SKSurface.Create(new SKImageInfo(720, 1280))) stage.App.Draw(picture.Canvas, 720, 1280);
        stage.Wait(2);
        Assert.False(stage.App.Dirty);

        // Looks the square up at each call, so the result is right after the board has been
        // turned; a point kept from before would hit another square.
        SKPoint Middle(string square)
        {
            var box = table.Board.PlaceOf(game.At(square));
            return new SKPoint(box.MidX, box.MidY);
        }
    }

    [Fact]
    public void ThePromotionQuestionCoversNeitherSquare()
    {
        foreach (var board in (BoardGeometry[])[TableGeometry.Play.Board, TableGeometry.Review.Board])
        {
            for (int ranks = 0; ranks < 81; ranks++)
            {
                // One counter runs through all 81 pairs of ranks: 29 gives from rank 3 (29 % 9 +
                // 1) and to rank 4 (29 / 9 + 1). The sheet is 720 wide like the picture, so
                // covering a square is a matter of height.
                var (from, to) = (board.Square(5, ranks % 9 + 1), board.Square(5, ranks / 9 + 1));
                var sheet = SKRect.Create(0, PromotionDialog.TopFor(from, to), 720, PromotionDialog.SheetHeight);
                Assert.False(sheet.IntersectsWith(from) || sheet.IntersectsWith(to) || sheet.Top < 0 || sheet.Bottom > 1280, $"{from} {to} {sheet}");
            }
        }
    }

    [Fact]
    public void PiecesAreDroppedFromAStripWhereverTheyHaveMovedTo()
    {
        using var stage = new Headless(new SceneRegistry());
        SaveData.Open(stage.App.Preferences);
        var game = new TestGame(sfen: "4k4/9/9/9/9/9/9/9/4K4 b RS2Pg 1");
        stage.App.Persistent.Add(new BoardScreen(game)).Add(new BoardView(game, TableGeometry.Review));
        game.Flip();
        // Capitals name the first side's pieces and small letters the second's, as in the position
        // string, and the turns alternate. Each drop takes a piece out of a hand, so the later
        // names must be found where the strip then shows them. Animation is off here, so no wait
        // is needed.
        foreach (string what in "hand.S 1e hand.g 2e hand.R 3e 5a 6a hand.P 4e".Split(' ')) stage.Tap(what);
        Assert.Equal([KOMAINF.GI, KOMAINF.EKI, KOMAINF.HI, KOMAINF.EOU, KOMAINF.FU], game.log.Select(static te => te.koma));
    }

    [Fact]
    public void AChosenPieceBreathesAndAllButItsTargetsStepBack()
    {
        var (stage, game, table) = Sit();
        using var _ = stage;
        // Beside the letters and the dots: a target, another square, and the chosen piece, which is held a little higher.
        var places = (SKPoint[])[Corner("76", 8, 8), Corner("55", 8, 8), Corner("77", 24, 60)];
        int[] before = Light();
        stage.Tap("7g");
        var (chosen, aimed) = (Light(), before[0]);
        Assert.Equal(aimed, chosen[0]);
        Assert.InRange(chosen[1], .75 * before[1], .9 * before[1]);
        stage.Wait(1);
        var dark = Light();
        Assert.Equal(chosen[..2], dark[..2]);
        // The breath takes about two seconds: after one the chosen piece is at its darkest, after
        // two it is back near its first light. The other two places must not change meanwhile.
        Assert.InRange(dark[2], .78 * chosen[2], .85 * chosen[2]);
        stage.Wait(1);
        Assert.InRange(Light()[2], .95 * chosen[2], chosen[2]);

        // On its way nothing is chosen any more.
        stage.Tap("7f");
        // One step is enough to start the move, and the shade on 55 must be gone while the piece
        // is still on its way.
        stage.Step();
        Assert.True(game.animating);
        Assert.Equal(before[1], Light()[1]);
        stage.Wait(1);

        // Other marks need no shade, nor does what is only tried out in the opponent's turn.
        SaveData.goAbleMarkGS = 1;
        stage.Tap("3c");
        Assert.Equal((true, before[1]), (game.At("34").goAble, Light()[1]));
        stage.Tap("3c");
        SaveData.goAbleMarkGS = 0;
        (game.Online, game.predictMode) = (new FakeOnline(), true);
        // It is the second side's turn, which with Online set is the opponent's. In predictMode
        // the piece can be chosen and its targets are marked, but the board keeps its full light.
        stage.Tap("3c");
        Assert.Equal((true, before[1]), (game.At("34").goAble, Light()[1]));

        SKPoint Corner(string square, float x, float y) => table.Board.PlaceOf(game.At(square)).Location + new SKPoint(x, y);

        // Draws a fresh picture and sums red, green and blue at each of the places, in their
        // order: target, other square, chosen piece. One value therefore lies between 0 and 765.
        int[] Light()
        {
            using var picture = new SKBitmap(720, 1280);
            using var canvas = new SKCanvas(picture);
            stage.App.Draw(canvas, 720, 1280);
            return [.. places.Select(place => picture.GetPixel((int)place.X, (int)place.Y)).Select(static colour => colour.Red + colour.Green + colour.Blue)];
        }
    }

    [Fact]
    public void AHintLeavesThePieceThatItTakesToBeSeenAndNamesItsSquaresInEnglish()
    {
        var (stage, game, table) = Sit(players: new FakePlayers { Answer = static (_, _) => new GameProgram.Te("8822UM", 0) });
        using var _ = stage;
        SaveData.LanguageKey = (int)Language.LANGUAGE.English;
        Language.SetLanguage();
        game.moveAnimation = false;
        game.Tap("77 76");
        game.Tap("33 34");
        // Square 55 lies on the bishop's way from 88 to 22. Both squares are recorded before the
        // hint: afterwards 55 must look different and the piece on 22 exactly the same.
        var (target, way) = (table.Board.PlaceOf(game.At("22")), table.Board.PlaceOf(game.At("55")));
        var (piece, wood) = (Pixels(target), Pixels(way));
        stage.Tap("board.hint");
        stage.Wait(1);
        Assert.Contains("8h to 2b, promote", stage.Texts());
        Assert.Equal(piece, Pixels(target));
        Assert.NotEqual(wood, Pixels(way));

        SKColor[] Pixels(SKRect square)
        {
            using var picture = new SKBitmap(720, 1280);
            using var canvas = new SKCanvas(picture);
            stage.App.Draw(canvas, 720, 1280);
            // Reads a block of 20 by 20 pixels round the middle of the square, row by row: i = 45
            // is column 5 of row 2.
            return [.. Enumerable.Range(0, 400).Select(i => picture.GetPixel((int)square.MidX - 10 + i % 20, (int)square.MidY - 10 + i / 20))];
        }
    }

    [Fact]
    public void ThinkingIsShownOnlyWhileTheComputerThinks()
    {
        var players = new FakePlayers();
        var (stage, game, _) = Sit(PlayerType.Cpu8, players);
        using var driver = stage;
        Assert.False(stage.Shows("board.thinking"));
        game.Tap("77 76");
        players.m_fIsThinking = true;
        stage.Wait(1);
        Assert.True(stage.Shows("board.thinking"));
        // The players' flag stays true, so it is the end of the game that must take the sign away.
        game.GameEnd(new(EndReason.TimeUp, 1));
        stage.Wait(.1);
        Assert.False(stage.Shows("board.thinking"));
    }

    [Fact]
    public void APieceHeldDownIsExplainedAlsoWhenThatChoosesIt()
    {
        var (stage, game, table) = Sit();
        using var _ = stage;
        ServerSave.MoveBalloon = 2;
        // A target and a short click explain nothing; at the corners the picture stays on the screen and off the piece.
        foreach (var (square, seconds, explained) in ((string, double, bool)[])[("77", .9, true), ("76", .9, false), ("33", .5, false), ("11", .9, true), ("99", .9, true)])
        {
            var box = table.Board.PlaceOf(game.At(square));
            stage.App.Input.PointerDown(0, new SKPoint(box.MidX, box.MidY));
            // The explanation comes somewhere between .5 and .9 seconds of holding. The rows share
            // one game and their order matters: holding 77 chooses it, which makes 76 a target in
            // the next row.
            stage.Wait(seconds);
            var help = table.Tree().OfType<PieceHelpDialog>().Single();
            Assert.Equal(explained, help.Active);
            if (explained) Assert.True(table.Box.Contains(help.CanvasBox) && !help.CanvasBox.IntersectsWith(box), square);
            stage.App.Input.PointerUp(0, new SKPoint(box.MidX, box.MidY));
            stage.Wait(1);
            Assert.False(help.Active);
        }
    }

    [Fact]
    public void AGameCanBePlayedByKeys()
    {
        var (stage, game, _) = Sit();
        using var driver = stage;
        // 7g7f 3c3d 8h2b+, then down over the hand to the buttons.
        foreach (char key in "><<*^* >>>>^^^*v* <<<<<vvvv*>>>>>>^^^^^^*")
        {
            // Spaces only part the three moves for the reader. A star is Enter, by the default of
            // the switch, and gets half a second for the move's animation. In the second group
            // four steps right and three up lead from 76 to 33.
            if (key == ' ') continue;
            stage.Press(key switch { '<' => Key.Left, '>' => Key.Right, '^' => Key.Up, 'v' => Key.Down, _ => Key.Enter });
            if (key == '*') stage.Wait(.5);
        }
        Assert.True(game.komaNariCheck);
        stage.Press(Key.Tab);
        stage.Press(Key.Enter);
        stage.Wait(1);
        Assert.Equal((3, KOMAINF.UM), (game.log.Count, game.At("22").komaInf));
        // From 22 seven steps down reach 29 and the eighth the hand, so the focus is no Tool yet;
        // the ninth gets to the buttons.
        for (int i = 0; i < 8; i++) stage.Press(Key.Down);
        Assert.IsNotType<Tool>(stage.App.Input.Focus);
        stage.Press(Key.Down);
        Assert.IsType<Tool>(stage.App.Input.Focus);
    }

    /// <summary>The players of the game itself, on its own clock.</summary>
    [Theory]
    [InlineData(PlayerType.Cpu0, 40)]
    [InlineData(PlayerType.Cpu2, 16)]
    [InlineData(PlayerType.Cpu8, 6)]
    public void TheComputerAnswers(PlayerType level, int moves)
    {
        var (stage, game, _) = Sit(second: level, players: new AiPlayers());
        using var __ = stage;
        var random = new Random(3);
        while (game.log.Count < moves && !game.gameEnd)
        {
            // Picks among the first lastTeNum entries, the legal moves of the turn. While a piece
            // is moving the loop just steps. The fixed seed repeats the choices for the same
            // positions.
            if (game.IsPersonToMove && !game.komaMoving) game.Move(game.lastTeBuf[random.Next(game.lastTeNum)]);
            stage.Step();
        }
        stage.Wait(1);
        // Random moves may lose before the count is reached; a finished game has no hint to give.
        if (game.gameEnd) return;
        // The last position may well be even, but not the whole game.
        Assert.False(game.situationUsing);
        Assert.Contains(game.situationLog, static value => value != 0);
        stage.WaitFor(() => game.IsPersonToMove && !game.komaMoving);
        Assert.True(game.OnShowHint());
        stage.WaitFor(() => game.HintTe is not null, 30);
    }
}
