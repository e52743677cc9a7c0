/*
 * Shows the board screen with the tables for review, lesson and problem. Each page gives Page a
 * table and an action that brings the game to the wanted position. Page builds a headless game
 * with the whole screen, runs the action, waits a second and paints, so no state of the stage
 * passes from one page to the next.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The tables beside that of a game.</summary>
public class TableSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("table-review", TableGeometry.Review, static game => game.ShowRecord(RecordStepsTests.Moves).SkipToTurn(3)),
        Page("table-full-hands", TableGeometry.Review.Lowered(26), static game =>
        {
            // Nearly every kind is in hand in twos, with twelve pawns, to fill the tray.
            game.ShowPosition(SfenUtil.Sfen2Kyokumen("4k4/9/9/9/9/9/9/9/4K4 b 2R2B2G2S2N2L12Pg3p 1", out _));
            game.InsertKoma(game.handPanels[0][(int)KOMAINF.KE]);
        }),
        Page("table-lesson", TableGeometry.Lesson, static game => game.ShowRecord(RecordStepsTests.Moves, first: 5)),
        Page("table-problem", TableGeometry.Problem, static game => game.ShowPosition(SfenUtil.Sfen2Kyokumen("8l/6k2/5PP1p/8S/9/9/9/9/9 b GS 1", out _))),
    ];

    private static GalleryPage Page(string name, TableGeometry table, Action<TestGame> act) => new(name, canvas =>
    {
        using var stage = new Headless(new SceneRegistry());
        // The save is opened before the game and its screen are made, so they find the stage's own
        // preferences.
        SaveData.Open(stage.App.Preferences);
        var game = new TestGame(kind: table == TableGeometry.Problem ? BoardKind.Problem : BoardKind.Game);
        var screen = stage.App.Persistent.Add(new BoardScreen(game));
        foreach (var strip in screen.Add(new BoardView(game, table)).Strips) (strip.Player, strip.Level) = ("あおい", "初段");
        screen.Add(new ToolBar(
            game, Tools.Matta(game, static () => { }), new Tool("play.again", Icon.Play, static () => { }, ButtonKind.Primary) { Span = 2, Size = 30 }, Tools.Settings(game)));
        // Runs only when view and tool bar are in place, so they follow the change; the second
        // after it lets motions end.
        act(game);
        stage.Wait(1);
        stage.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
