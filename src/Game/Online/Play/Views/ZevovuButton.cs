/*
 * Lets the player call the assistant and shows its state on the button. Two sources feed it, the
 * game through Follow and the balance through Balances.Changed; both end in Count, which gathers
 * everything the face needs into _shown. The routine Move runs beside them for the button's whole
 * life and sways the owl while the assistant is in use. What the assistant says appears in a
 * balloon above the button.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Calls Zevovu. It shows how many the player has or, while the owl sways at its work, how many moves are left.</summary>
internal sealed class ZevovuButton : UiButton
{
    private const float Sway = 12;

    private readonly ZevovuAssistant _assistant;
    private readonly Picture _owl;
    /// <summary>
    /// All that the face shows of the assistant, kept as one value so that a change in any part
    /// leads to a single redraw.
    /// </summary>
    private (int Moves, int Held, bool Thinks) _shown;

    public ZevovuButton(OnlineGameController game, Action ask) : base(187, 1146, 346, 96, Localization.Label("zevovu.name"), size: 27)
    {
        (_assistant, Name, Clicked) = (game.Zevovu, "zevovu", ask);
        _owl = Add(new Picture(20, 6, 80, 80, static (canvas, box) => canvas.Owl(box.MidX, box.MidY, 68)) { KeepPicture = true });
        // Over the tray, clear of the clock.
        var balloon = Add(new Remark(97, -80, 428, 64, new SKPoint(60, 77)) { Colours = (Palette.FujiTint, Palette.Fuji, Palette.Fuji), Inert = true });
        _assistant.Says += balloon.Mention;
        Balances.Changed += Count;
        this.Follow(game, () =>
        {
            // While the assistant is in use the button stays enabled on the opponent's turn as
            // well.
            Enabled = _assistant.ZevovuUsing || game.IsMyTurn;
            _owl.Alpha = Enabled ? 1 : .45f;
            Count(default);
        });
        Run(Move());
    }

    protected override string Shows => Pill;

    /// <summary>
    /// Moves left go before the stock: with none left and 5 held it reads x5.
    /// </summary>
    private string Pill => _shown.Moves > 0 ? Localization.GetText("zevovu.moves", _shown.Moves) : $"x{_shown.Held}";

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        bool helps = _shown.Moves > 0;
        if (helps)
        {
            canvas.FillRound(face, Radius, Palette.FujiTint);
            canvas.StrokeRound(face, Radius, Palette.Fuji, 3);
        }
        // Grows with its text but is at least 72 wide. It is placed from the right edge, so the
        // name to its left gets what remains.
        float width = Math.Max(72, Fonts.Width(Pill, 22, Font.SansBold) + 22);
        var pill = SKRect.Create(face.Right - 18 - width, face.MidY - 20, width, 40);
        string name = _shown.Thinks ? Localization.GetText("board.hint.thinking") : Text.ToString();
        // The name starts at 108 and may run up to 8 short of the pill.
        canvas.Write(name, 108, face.MidY, Size, helps ? Palette.Fuji : colour, font: Font.SansBold, max: pill.Left - 116, fit: TextFit.OneLine);
        canvas.FillRound(pill, 20, helps ? Palette.Fuji : Enabled ? Palette.FujiTint : Palette.OffLine);
        canvas.Write(Pill, pill.MidX, pill.MidY, 22, helps ? Palette.White : Enabled ? Palette.Fuji : colour, TextAlign.Centre, Font.SansBold);
    }

    protected override void OnDestroyed()
    {
        // The event belongs to Balances, which outlives this button; without this it would go on
        // calling a destroyed node.
        Balances.Changed -= Count;
        base.OnDestroyed();
    }

    /// <summary>
    /// The argument is ignored and the balance read afresh, which is why the Follow handler can
    /// pass default.
    /// </summary>
    private void Count(BalanceChange _) => Change(ref _shown, (_assistant.RestCount, Balances.Of(ItemType.Zevovu), _assistant.ZevovuInputLock));

    private IEnumerator Move()
    {
        while (true)
        {
            yield return Wait.Until(() => _assistant.ZevovuUsing);
            // Time starts at 0 for each use, so the owl sets out from upright. One sway to both
            // sides takes about 2.1 seconds and reaches 12 degrees.
            for (double time = 0; _assistant.ZevovuUsing; time += App.Current.Clock.Delta)
            {
                _owl.Rotation = Sway * (float)Math.Sin(time * 3);
                yield return null;
            }
            // Use may end at any angle, so the owl is brought back from there in half a second
            // instead of jumping upright. A use that begins meanwhile sways only after that.
            float from = _owl.Rotation;
            yield return Tween.Run(this, .5, Ease.Linear, t => _owl.Rotation = from * (1 - t));
        }
    }
}
