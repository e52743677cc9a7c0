/*
 * Photographs the help screens, lessons, questions and handicap advice, and a board with a piece
 * in hand. One Page overload turns a list of names into taps and hands them to the other, which
 * opens the help in the camera's language and ground, acts, lets things settle and takes the
 * picture.
 */
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Tests.Help;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Help, lessons and questions.</summary>
public class HelpSheet : IScreenSheet
{
    /// <summary>
    /// A mark in the list of taps, not a name: Page answers it by tapping the first lesson card.
    /// </summary>
    private const string FirstLesson = "";

    /// <summary>
    /// The rule pages are reached by turning: index 3 taps next three times and is named
    /// help-rule-04.
    /// </summary>
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("help"),
        Page("help-read", "help.koma", "Icon.Back"),
        Page("help-piece", "help.koma", "piece.GI"),
        Page("help-piece-promoted", "help.koma", "piece.RY"),
        .. Enumerable.Range(0, RuleDiagram.All.Count).Select(static page => Page($"help-rule-{page + 1:00}", ["help.rule", .. Enumerable.Repeat("common.next", page)])),
        Page("lessons", "help.joseki"),
        Page("lessons-second", "help.joseki", "1375"),
        Page("lesson", ["help.joseki", "1374", FirstLesson, .. Enumerable.Repeat("lesson.next", 21)]),
        Page("lesson-end", "help.joseki", "1375", FirstLesson, "lesson.end"),
        Page("faq", "help.faq", "q2", "q2_2_1"),
        Page("faq-last", "help.faq", "q5", "q5_4_1"),
        Page("handicap-gives", "help.game", "652", "657"),
        Page("handicap-receives", "help.game", "setup.second", "652", "658"),
        Page("lessons-away", static game =>
        {
            // Goes away only after the help is open, so it is the lessons that fail to load.
            GameTest.Server.Away = true;
            game.Tap("help.joseki");
        }),
        Page("piece-held", static game =>
        {
            game.App.Scenes.Load(Scene.NormalGame);
            game.Wait(3);
            // No release follows, so the piece is still held when the picture is taken.
            game.App.Input.PointerDown(0, game.Find<BoardView>().Board.Centre(2, 8));
        }),
    ];

    private static ScreenPage Page(string name, params string[] taps) => Page(name, game =>
    {
        foreach (string what in taps)
        {
            // Gives the cards time to appear, as they are searched for right after.
            if (what == FirstLesson) game.Wait(1);
            // Hidden cards are in the tree too, so the first active one is taken.
            if (what == FirstLesson) game.Tap(game.All<UiHeroCard>().First(static card => card.ActiveInTree));
            else game.Tap(what);
        }
    });

    private static ScreenPage Page(string name, Action<Headless> act) => new(name, camera =>
    {
        using var game = HelpTests.OpenHelp(camera.Dress.LanguageKey, camera.Dress.GroundKey);
        act(game);
        game.Settle();
        game.Wait(1);
        camera.Take(game);
    });
}
