using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Tsume;

/// <summary>Plays mating problems as a person does, by clicks.</summary>
internal static class Solving
{
    public static TumeshogiGameController Problem => TsumeMode.Current!.Game;

    /// <summary>The whole game at the stage selection.</summary>
    public static Headless AtStages(Action? prepare = null, IPreferences? profile = null)
    {
        var game = GameTest.Start(profile ?? GameTest.KnownPlayer());
        game.WaitForScene(Scene.Title);
        (SaveData.StageSelectTutorial, SaveData.IsFirstFavoritesHelp) = (1, false);
        prepare?.Invoke();
        game.Tap("title.tsume");
        game.WaitForScene(Scene.StageSelect);
        return game;
    }

    /// <summary>The whole game at a stage that comes next in its set.</summary>
    public static Headless AtStage(Difficulty set, int stage, Action? prepare = null, IPreferences? profile = null)
    {
        var game = AtStages(
            () =>
            {
                SaveData.SetStageClear((int)set, stage - 1);
                StageSelectManager.CurrentTabIndex = (int)set;
                prepare?.Invoke();
            },
            profile);
        game.NextBoard(() => game.Tap($"stage.{stage}"));
        return game;
    }

    /// <summary>Does something that leads to another board, and waits for that.</summary>
    public static void NextBoard(this Headless game, Action? go = null)
    {
        var before = TsumeMode.Current;
        go?.Invoke();
        game.WaitFor(() => TsumeMode.Current != before && Problem.IsSetUp, what: "for the next problem");
        game.WaitForScene(Scene.TumeshogiGame);
    }

    public static void Solve(this Headless game)
    {
        while (!Problem.gameEnd) game.Play(Move(right: true));
    }

    public static void Fail(this Headless game)
    {
        while (!Problem.gameEnd) game.Play(Move(right: false));
    }

    /// <summary>A check that mates in time, or one that doesn't where there is a choice, by another solver than the game asks.</summary>
    public static GameProgram.Te Move(bool right) => Problem.lastTeBuf.ToArray().OrderByDescending(te =>
    {
        var position = Problem.gameProgram.kyokumen.Clone();
        position.Move(0, ref te);
        return new CheckmateExplorer().ComputeCheckmate(1, position, Problem.MovesLeft, 1, true) > 0 == right;
    }).First();

    /// <summary>Plays a move and waits for the reply or the end.</summary>
    public static void Play(this Headless game, GameProgram.Te te, bool wait = true)
    {
        int moves = Problem.log.Count;
        game.Touch(Problem.Origin(te));
        game.Touch(Problem.Panel(te._to));
        if (Problem.komaNariCheck) game.Tap(te.promote ? "board.promote.yes" : "board.promote.no");
        game.WaitFor(() => Problem.log.Count > moves && (!wait || Problem.gameEnd || Problem.WaitsForPerson), what: $"for {te} and its reply");
    }

    public static void Touch(this Headless game, PanelNode panel)
    {
        var place = game.Find<BoardView>().PlaceOf(panel);
        game.Tap(place.MidX, place.MidY);
    }

    /// <summary>From the first problem of a run to the dialog of its time.</summary>
    public static void SolveRun(this Headless game)
    {
        var run = ((DailyMode)TsumeMode.Current!).Run;
        for (game.Solve(); !run.IsDailyFinalProblem; game.Solve()) game.NextBoard();
        game.Wait(2);
    }

    /// <summary>Turns the pages of the tutorial until none is left.</summary>
    public static List<string> Read(this Headless game)
    {
        var (mode, pages) = ((TutorialMode)TsumeMode.Current!, new List<string>());
        game.WaitFor(() => mode.Page is not null, what: "for a page");
        while (mode.Page is { } page)
        {
            pages.Add(page);
            game.Tap("common.next");
        }
        game.Wait(.1);
        return pages;
    }
}
