using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>The card under a record: the number of the move, which can be typed over, a note, and the switch for sliding pieces.</summary>
public sealed class MoveCard : UiCard
{
    /// <param name="note">Gives way to the word that the record has ended.</param>
    /// <param name="narrow">Leaves the larger half of the row to others, and has no room for words.</param>
    public MoveCard(GameControllerBase game, float x, float y, string note, bool narrow = false) : base(x, y, narrow ? 276 : 632, 80, 14)
    {
        var number = Add(new NumberField());
        var total = Add(new UiText(narrow ? 110 : 116, 42, "", narrow ? 24 : 28, Tone.Mid, font: Font.SerifBold));
        var remark = Add(new UiText(304, 41, note, 20, Tone.Soft, TextAlign.Centre, max: 190));
        var end = Add(new UiText(304, 41, Localization.Label("replay.end"), 22, Palette.Ai, TextAlign.Centre, Font.SansBold, 190));
        var label = Localization.Label("replay.animation");
        Add(narrow ? new UiText(222, 18, label, 18, Tone.Soft, TextAlign.Centre, max: 100) : new UiText(524, 41, label, 22, Tone.Mid, TextAlign.Right, max: 116));
        var animation = Add(new UiToggle(narrow ? 184 : 538, narrow ? 53 : 40, game.moveAnimation) { Name = "animation" });
        animation.Changed = () => game.moveAnimation = animation.On;
        number.Submitted = () =>
        {
            if (number.Number is { } turn) game.Record?.SkipToTurn(turn);
            // The arrows are to step again.
            App.Current.Input.SetFocus(null);
        };
        number.Left = Refresh;
        int shown = -1;
        this.Follow(game, () =>
        {
            // The engine's progress must not take away what is being typed.
            if (shown != game.gameTurn) Refresh();
            (shown, animation.On) = (game.gameTurn, game.moveAnimation);
        });

        void Refresh()
        {
            if (game.Record is not { } record) return;
            number.Text = record.Turn.ToString(CultureInfo.InvariantCulture);
            total.Text = "/" + record.Last.ToString(CultureInfo.InvariantCulture);
            (remark.Active, end.Active) = (!narrow && !record.AtEnd, !narrow && record.AtEnd);
        }
    }

    /// <summary>A large number at rest; a click selects it whole, since nobody edits a digit of it.</summary>
    private sealed class NumberField : TextField
    {
        public NumberField() : base(8, 6, 96, 68) => (Name, MaximumLength, TextSize, Accepts) = ("move.number", 4, 28, char.IsDigit);

        /// <summary>An input method types full-width digits.</summary>
        public int? Number => Text.Length == 0 ? null : Text.Aggregate(0, static (number, digit) => 10 * number + (int)char.GetNumericValue(digit));

        protected override SKRect TextBox => new(14, 0, Width - 8, Height);

        /// <summary>Escape ends the typing only: it would also close the screen, and lose a game that isn't saved.</summary>
        protected override bool OnKey(KeyEvent e)
        {
            if (e.Key != Key.Escape) return base.OnKey(e);
            App.Current.Input.SetFocus(null);
            return true;
        }

        protected override void OnPointerUp(PointerEvent e)
        {
            base.OnPointerUp(e);
            SelectAll();
        }

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Field(Box, enabled: true, Editing ? Palette.Ai : null);
            if (Editing) DrawText(canvas, Palette.Ink, Palette.OffText, Palette.Ai, Surfaces.Selection);
            else canvas.Write(Text, Width / 2, Height / 2 - 1, 34, Palette.Ink, TextAlign.Centre, Font.SerifBold, Width - 12);
        }
    }
}
