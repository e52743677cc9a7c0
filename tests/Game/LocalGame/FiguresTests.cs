using System.Text.RegularExpressions;
using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>What the statistics show after some evenings of play, beside what somebody with pencil and paper has noted.</summary>
public partial class FiguresTests : GameTest
{
    /// <param name="played">Moves as "from to", and what else was done. "home" and "close" leave the game in the middle.</param>
    /// <param name="noted">Games, wins, best streak; a game's moves and checks given; then rooks, pieces, openings and the wins with them.</param>
    /// <param name="thought">Seconds a game.</param>
    [Theory]
    [InlineData("77 76,88 33+,back,88 33+,back,88 33+,back,28 68,88 33+,win", "1 1 1 6 1, 四間飛車 1, 歩兵 1, 角行 1, 飛車 1, 四間飛車 1, 四間飛車 1", null)]
    [InlineData("28 68,home,28 68,home,28 68,win", "1 1 1 2 0, 飛車 1, 四間飛車 1, 四間飛車 1", null)]
    [InlineData("think,17 16,home,think,17 16,home,run out of time", "1 0 0 0 0", 30)]
    [InlineData("28 68,win,28 68,win,28 68,close,28 68,close,28 68,win", "5 3 2 2 0, 飛車 3, 四間飛車 3, 四間飛車 3", null)]
    [InlineData("28 68,sleep,77 76,win", "1 1 1 4 0, 歩兵 1, 飛車 1, 四間飛車 1, 四間飛車 1", null)]
    [InlineData("move second,82 32,win", "1 1 1 3 0, 飛車 1, 三間飛車 1, 三間飛車 1", null)]
    [InlineData("play on,play on,play on", "0 0 0 0 0", 0)]
    public void TheStatisticsShowWhatWasPlayed(string played, string noted, int? thought)
    {
        var stage = LocalTable.Start(static profile => profile.SetInt("BGConfSave", -1));
        SaveData.CPUTimeLimit = 30;
        foreach (string deed in played.Split(',')) Do(ref stage, deed);
        StatisticsTests.Visit(stage);
        List<string> pages = [];
        for (int page = 0; page < 4; page++)
        {
            pages.Add(string.Join(' ', stage.Texts()));
            StatisticsTests.Turn(stage, 1);
        }
        stage.Dispose();
        var head = Head().Match(pages[0]).Groups;
        Assert.Equal(noted, string.Join(", ", pages.SelectMany(static page => Counts().Matches(page)).Select(static count => $"{count.Groups[1]} {count.Groups[2]}")
            .Prepend(string.Join(' ', head.Values.Skip(1).Take(5)))));
        if (thought is { } seconds) Assert.InRange(int.Parse(head[6].ValueSpan), seconds, seconds + 1);
    }

    [GeneratedRegex(@"対局数 (\d+) 回 勝ち (\d+) 回 .+ 最多連勝 (\d+) 回 .+ 手数 (\d+) 手 王手した (\d+) 回 王手された 0 回 考慮時間 (\d+) 秒")]
    private static partial Regex Head();

    [GeneratedRegex(@"(\S+) ([1-9]\d*)回 ")]
    private static partial Regex Counts();

    private static void Do(ref Headless stage, string deed)
    {
        GameMoveController.UsualPlayers = new FakePlayers { Answer = Quiet };
        if (deed == "play on")
        {
            PlayOn(stage);
            return;
        }
        if (deed == "move second") SaveData.senteTypeOriginal = 1;
        if (GameMoveController.Instance is not GameController { gameEnd: false } game)
        {
            // The weaker levels would answer from the book.
            SaveData.cpuLevelOriginal = 8;
            game = stage.Begin();
            stage.Wait(GameController.Introduction + .1);
            // An event changes when the rook is looked at.
            EventTimers.UserEventNow = false;
        }
        switch (deed)
        {
            case "home":
                stage.TapEach("home", "play.leave.yes");
                stage.WaitForScene(Scene.Title);
                break;
            case "close":
                stage = Restart(stage);
                break;
            case "sleep":
                stage.App.Pause();
                stage.App.Resume();
                break;
            case "move second":
                stage.WaitFor(() => game.CanResign);
                break;
            case "think":
                stage.Wait(25);
                break;
            case "run out of time":
                stage.WaitFor(() => game.gameEnd, 40);
                break;
            case "win":
                game.GameEnd(new(EndReason.Resignation, 1 - game.PersonSide));
                break;
            case "back":
                game.Matta();
                stage.WaitFor(() => game.CanResign);
                break;
            default:
                int moves = game.gameTurn;
                stage.Move(deed[..2], deed[3..5]);
                if (game.komaNariCheck) game.AnswerPromotion(deed[^1] == '+');
                stage.WaitFor(() => game.gameTurn == moves + 2 && game.CanMatta);
                break;
        }
        if (game.gameEnd)
        {
            stage.Wait(1);
            stage.App.Scenes.Load(Scene.Title);
        }
    }

    /// <summary>From a record as its second player: the computer builds an opening, and each side makes one move.</summary>
    private static void PlayOn(Headless stage)
    {
        KansouGameController.Open((SampleGames.Slot("7776FU6152KI8833UM2133KE2726FU") with { order = 1 }).ToKifuData()!);
        stage.WaitForScene(Scene.KansouGame);
        EventTimers.UserEventNow = false;
        var game = stage.Find<KansouGameScreen>().Game;
        stage.TapEach("step.last", "step.back", "replay.restart", "setup.start");
        stage.WaitFor(() => game.gameTurn == 5 && game.CanResign);
        Assert.Empty(game.senkeiUsedIDList);
        stage.TapEach("8b", "7b");
        stage.WaitFor(() => game.gameTurn == 7);
        stage.App.Scenes.Load(Scene.Title);
    }

    /// <summary>A rook that ranges for the first player, a gold that goes to and fro for the second; out of check in any way.</summary>
    private static GameProgram.Te Quiet(Kyokumen position, int side) =>
        position.LegalMoves(side).OrderByDescending(static move => move.ToString() is "2868HI" or "6162KI" or "6261KI").First();
}
