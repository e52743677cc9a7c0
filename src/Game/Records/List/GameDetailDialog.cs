/*
 * Shows the facts of one game and up to six of its openings as buttons. The constructor makes the
 * lasting parts, the openings' heading and the close button. The long Open fills _content anew for
 * each game, moves the close button below the last opening, fits the sheet's height to it and then
 * shows the dialog. What a click on an opening does is up to the caller.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The facts of a recorded game and the first openings that came up in it.</summary>
public class GameDetailDialog : UiDialog
{
    private const int MostOpenings = 6;
    private const float Left = 32, Room = 576, FactsTop = 100, FactHeight = 58, OpeningsTop = 456, OpeningStep = 88;

    private readonly Node _content;
    private readonly UiButton _close;

    /// <summary>
    /// Top and height are 0 here because Open works them out from the number of openings.
    /// </summary>
    public GameDetailDialog() : base(40, 0, 640, 0, Localization.Label("detail.title"))
    {
        _content = Sheet.Add(new Node());
        Sheet.Add(new UiSection(Left, OpeningsTop - 30, Localization.Label("detail.openings"), right: Left + Room));
        _close = Sheet.Add(new UiButton(Left, 0, Room, 92, Localization.Label("common.close"), ButtonKind.Primary, size: 27) { Clicked = Close });
    }

    /// <param name="chosen">Gets the id of an opening that is clicked.</param>
    public void Open(string date, string opponent, string result, int moves, int seconds, IEnumerable<int> openings, Action<int> chosen)
    {
        // Removes the rows of the game shown before. The heading and the close button hang on the
        // sheet itself and stay.
        _content.DestroyChildren();
        (string Key, string Value)[] facts =
        [
            ("detail.date", date), ("detail.opponent", opponent), ("detail.result", result), ("detail.moves", RecordWords.Moves(moves)),
            ("detail.time", Durations.Hours(seconds)),
        ];
        foreach (var (row, (key, value)) in facts.Index())
        {
            // The middle of the row: 100 + 29 = 129 for the first, with its line at 158. The fifth
            // line lies at 390, above the openings' heading at 426.
            float middle = FactsTop + (row + .5f) * FactHeight;
            _content.Add(new UiText(Left + 8, middle, Localization.Label(key), 22, Tone.Soft, max: 130));
            _content.Add(new UiText(Left + Room - 8, middle, value, 25, align: TextAlign.Right, font: key == "detail.result" ? Font.SansBold : Font.Sans, max: 420));
            _content.Add(new Rule(FactsTop + (row + 1) * FactHeight));
        }
        // Unknown ids are dropped before the six are taken, so they use up no place. The order
        // given is kept.
        int[] shown = [.. openings.Where(static id => SenkeiData.Find(id) is not null).Take(MostOpenings)];
        foreach (var (row, id) in shown.Index()) _content.Add(new OpeningButton(OpeningsTop + row * OpeningStep, id) { Clicked = () => chosen(id) });
        if (shown.Length == 0) _content.Add(new UiText(320, OpeningsTop + 36, Localization.Label("detail.openings.none"), 23, Tone.Soft, TextAlign.Centre, max: Room));
        // No opening takes the room of one, for the text that says so. Three put the button at 456
        // + 264 + 12 = 732 and make the sheet 856 high; six make it 1120.
        _close.Y = OpeningsTop + Math.Max(1, shown.Length) * OpeningStep + 12;
        Sheet.Height = _close.Y + 92 + 32;
        Sheet.Y = (App.CanvasHeight - Sheet.Height) / 2;
        Open();
    }

    private sealed class Rule(float y) : Node(Left, y, Room, 1)
    {
        protected override void Draw(SKCanvas canvas) => canvas.Line(0, 0, Width, 0, Palette.Line, 1.5f);
    }

    private sealed class OpeningButton(float y, int id) : UiButton(Left, y, Room, 78, new TextSource(() => SenkeiData.Name(id, (int)Language.NowLanguage)))
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
        {
            // The text starts at 28 and may be 484 wide, so it ends at 512, short of the arrow
            // around 544.
            canvas.Write(Text.ToString(), 28, face.MidY, 25, colour, font: Font.SansBold, max: Width - 92);
            Icons.Draw(canvas, Icon.Right, Width - 32, face.MidY, 26, Palette.Ai);
        }
    }
}
