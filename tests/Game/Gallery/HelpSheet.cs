/*
 * Opens the help through HelpTests.OpenHelp and walks from there to the screen that is to be
 * drawn. Most pages are only a list of taps, which the first Page turns into an action for the
 * second; the others pass an action of their own. The second Page opens, acts, lets the screen
 * settle and draws.
 */
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Tests.Help;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Help, lessons and questions.</summary>
public class HelpSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        Page("help", 0, 1),
        Page("help-en-night", 1, 0, "help.koma", "Icon.Back"),
        Page("help-piece", 0, 1, "help.koma", "piece.GI"),
        Page("help-piece-en-night", 1, 0, "help.koma", "piece.RY"),
        .. Enumerable.Range(0, RuleDiagram.All.Count).Select(static page => Page($"help-rule-{page + 1:00}", page % 3, 1, ["help.rule", .. Enumerable.Repeat("common.next", page)])),
        Page("lessons", 0, 1, "help.joseki"),
        Page("lessons-en-night", 1, 0, "help.joseki", "1375"),
        Page("lesson", 0, 1, ["help.joseki", "1374", "矢倉囲い", .. Enumerable.Repeat("lesson.next", 21)]),
        Page("lesson-end-en-night", 1, 0, "help.joseki", "1375", "Stopping the Climbing Silver", "lesson.end"),
        Page("faq", 0, 1, "help.faq", "q2", "q2_2_1"),
        Page("faq-en-night", 1, 0, "help.faq", "q5", "q5_4_1"),
        Page("handicap-gives", 0, 1, "help.game", "652", "657"),
        Page("handicap-receives-en", 1, 1, "help.game", "setup.second", "652", "658"),
        Page("lessons-away-zh", 2, 2, static game =>
        {
            // The server goes away after the help has opened but before the tap, so it is the
            // lessons that miss it.
            GameTest.Server.Away = true;
            game.Tap("help.joseki");
        }),
        Page("piece-held", 0, 1, static game =>
        {
            game.App.Scenes.Load(Scene.NormalGame);
            game.Wait(3);
            // The pointer goes down and is not lifted, so the piece is still held when the page is
            // drawn.
            game.App.Input.PointerDown(0, game.Find<BoardView>().Board.Centre(2, 8));
        }),
    ];

    /// <summary>
    /// The order of the taps matters, as a name is looked for on the screen that the tap before has
    /// led to. The page help-rule-03 taps help.rule once and common.next twice, and is shown in
    /// language 2.
    /// </summary>
    private static GalleryPage Page(string name, int language, int background, params string[] taps) => Page(name, language, background, game =>
    {
        foreach (string what in taps) game.Tap(what);
    });

    private static GalleryPage Page(string name, int language, int background, Action<Headless> act) => new(name, canvas =>
    {
        using var game = HelpTests.OpenHelp(language, background);
        act(game);
        game.Settle();
        game.Wait(1);
        game.App.Draw(canvas, App.CanvasWidth, App.CanvasHeight);
    });
}
