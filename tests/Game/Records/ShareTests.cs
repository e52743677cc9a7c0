/*
 * Checks the share panel from end to end: the line and text it makes of a record, the picture it
 * saves and copies, and the InsertPostSNS row that reaches the server. A test either plays a short
 * game and opens the panel from its result, or builds a record with Record and gives it to
 * PostSNSController.DisplayPostSNS. Post saves a picture and closes the message over the panel.
 */
using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Tests.LocalGame;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Records;

public class ShareTests : GameTest
{
    /// <summary>
    /// The result is the user's own: 0 won, 1 lost, 2 drawn. The user is player1 and moves second
    /// with order 1, so result 1 with order 1 is a win for the first mover.
    /// </summary>
    internal static KifuData Record(string moves = SampleGames.Bishops, int result = 0, int order = 0, int teai = 0, int level = 7) =>
        new(1, KifuUtility.StringToKifu(moves), level, result, 1, 60, moves.Length / KifuUtility.MoveLength, order, 1, 0, "", "", "", teai)
        {
            player1Name = "あおい",
            player1level = 25,
            player2Name = "Kenji",
            player2level = level,
        };

    [Fact]
    public void FromTheResultAPositionIsSavedCopiedAndReportedOnce()
    {
        using var game = LocalTable.Start();
        var table = game.Begin();
        game.Wait(2.5);
        game.Move("77", "76");
        // Turn 2 is reached when the computer has answered, so the resignation ends a game of two
        // moves.
        game.WaitFor(() => table.gameTurn == 2 && table.CanResign);
        table.Resignation();
        game.Wait(3);
        game.Tap("play.share");
        game.Wait(.4);
        Assert.True(game.Shows("後手の勝ち") && game.Shows("2/2"));
        Assert.Same(table, GameMoveController.Instance);

        game.Tap("share.post");
        game.Tap("share.copy.text");
        game.Tap("share.copy.picture");
        game.Tap("export.folder");
        Assert.Contains("に負けました", game.Clipboard);
        Assert.Equal(File.ReadAllBytes(Assert.Single(Pictures(game))), game.CopiedPicture);
        Assert.Equal(new Uri(game.DataFolder), Assert.Single(game.Opened));
        game.Tap("common.close");
        Post(game);
        game.Press(Key.Left);
        game.Wait(.4);
        Assert.True(game.Shows("▲7六歩"));
        Post(game);
        Assert.Equal(3, Pictures(game).Length);

        game.Press(Key.Escape);
        game.Tap("play.share");
        game.Wait(.4);
        // The panel opens on the move it was left at, while the table itself stays on turn 2.
        Assert.True(game.Shows("1/2"));
        Post(game);
        Assert.Equal(2, table.gameTurn);
        // Four posts give two rows, one for each opening of the panel and taken from its first
        // post: move 2 on the final board, then move 1, which is not.
        Assert.Equal(["1 2 1", "1 1 0"], Server.History("InsertPostSNS", "result", "play_count", "final_board"));
    }

    /// <summary>
    /// Against the computer a level above 15 reads as 15, 0 as 入門, and -1 means two people playing
    /// together; an online level is a rank, 24 being 1級. With teai 1 the sides are called 下手 and
    /// 上手.
    /// </summary>
    [Theory]
    [InlineData(true, 7, 0, 0, 0, "先手の勝ち", "CPU レベル7に勝ちました！\n先手：自分　後手：CPU レベル7\n手合：平手\n")]
    [InlineData(true, 17, 2, 1, 0, "引き分け", "CPU レベル15と引き分けました。\n後手：自分　先手：CPU レベル15\n手合：平手\n")]
    [InlineData(true, 0, 1, 1, 1, "上手の勝ち", "CPU レベル入門に負けました。\n下手：自分　上手：CPU レベル入門\n手合：香落ち\n")]
    [InlineData(true, -1, 1, 0, 0, "後手の勝ち", "ふたりで指しました。後手の勝ち！\n手合：平手\n")]
    [InlineData(false, 24, 0, 1, 0, "後手の勝ち", "1級に勝ちました！\n後手：自分（初段）　先手：相手（1級）\n手合：平手\n")]
    public void TheTextTellsTheGameAndNoName(bool practice, int level, int result, int order, int teai, string line, string text)
    {
        using var game = Start(KnownPlayer());
        PostSNSController.DisplayPostSNS(Record("5756FU5354FU", result, order, teai, level), practice);
        var panel = game.Find<SharePanel>().Game;
        Assert.Equal((line, text + "#タヴァルネ将棋", order == 1), (panel.kifuText, panel.PostText, panel.IsTurned));
    }

    [Fact]
    public void MovesAreWrittenAsPlayersWriteThem()
    {
        using var game = Start(KnownPlayer());
        PostSNSController.DisplayPostSNS(Record(SampleGames.Bishops + "4152KI5958OU"), practice: true);
        var panel = game.Find<SharePanel>().Game;
        // Turn 3 lands on 22, so the capture there at turn 4 is written 同. Turn 5 comes from 00
        // and is a drop. At turn 6 the golds on 41 and 61 both reach 52, so 左 tells them apart.
        // The last turn shows the result in place of its move.
        Assert.Equal(["", "▲7六歩", "△3四歩", "▲2二角成", "△同銀", "▲4五角打", "△5二金左", "先手の勝ち"], Enumerable.Range(0, 8).Select(turn =>
        {
            panel.Record!.SkipToTurn(turn);
            return panel.kifuText;
        }));
    }

    [Fact]
    public void NamesAreOnThePanelButNotInThePicture()
    {
        using var game = Start(KnownPlayer());
        var (first, second) = (Picture("あおい", "Kenji"), Picture("Somebody", "else"));
        Assert.Equal(first, second);
        using var picture = SKBitmap.Decode(first);
        // Two blank pictures would be equal as well; the number of colours shows that something
        // was drawn.
        Assert.True(picture.Pixels.Distinct().Count() > 1000);
        Assert.Equal(["1 1"], Server.History("InsertPostSNS", "generate_id_enemy", "friend").Distinct());

        byte[] Picture(string mine, string theirs)
        {
            game.App.Scenes.Load(Scene.Record);
            var record = Record();
            (record.player1Name, record.player2Name) = (mine, theirs);
            PostSNSController.DisplayPostSNS(record, practice: false, "1", friend: true);
            game.Tap("share.post");
            game.Tap("share.copy.picture");
            game.Tap("common.close");
            game.Wait(.6);
            Assert.True(game.Shows(mine) && game.Shows(theirs));
            return game.CopiedPicture!;
        }
    }

    [Fact]
    public void APictureThatCannotBeSavedSaysSoAndLeavesThePanelAsItWas()
    {
        ExpectErrors("SNS投稿失敗");
        using var game = Start(KnownPlayer());
        PostSNSController.DisplayPostSNS(Record(""), practice: true);
        Directory.Delete(game.DataFolder, recursive: true);
        game.Tap("share.post");
        game.Wait(.4);
        Assert.True(game.Shows("share.failed") && game.Shows("あおい") && !game.Shows("share.saved"));
        Assert.Empty(Server.History("InsertPostSNS", "play_count"));

        Directory.CreateDirectory(game.DataFolder);
        Post(game);
        // The failed post left no row, and the retry on the same panel does. A record without
        // moves counts 0 and is on its final board.
        Assert.Equal(["0 1"], Server.History("InsertPostSNS", "play_count", "final_board"));
    }

    private static string[] Pictures(Headless game) => Directory.GetFiles(game.DataFolder, "image_*.png");

    private static void Post(Headless game)
    {
        game.Tap("share.post");
        game.Tap("common.close");
        game.Wait(.6);
    }
}
