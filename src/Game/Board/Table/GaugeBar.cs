/*
 * Draws a rounded two-colour bar that follows the game. Each update copies the gauge's visibility,
 * value and side together, and Draw fills by Shown, not by Value itself.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>The evaluation: the player's share from the left, then the opponent's, each in the colour of its side.</summary>
public sealed class GaugeBar : ProgressBar
{
    private static readonly SKColor Black = Palette.Rgb(0x2F2820), White = Palette.Rgb(0xF7F1E4);

    public GaugeBar(GameControllerBase game, float x, float y, float width) : base(x, y, width, 16, game.situationGauge)
    {
        RollTime = .35;
        this.Follow(game, () => (Active, Value, Side) = (game.ShowsGauge, game.situationGauge, game.GaugeSide));
    }

    private int Side { get; set => Change(ref field, value); }

    protected override void Draw(SKCanvas canvas)
    {
        // The whole bar takes the other side's colour first, then the share covers it from the
        // left. With Side 0, Width 500 and Shown .7, 350 is black and 150 stays white.
        canvas.FillRound(Box, 8, Side == 0 ? White : Black);
        canvas.Save();
        canvas.ClipRound(Box, 8);
        using (var share = Art.Draw.Fill(Side == 0 ? Black : White)) canvas.DrawRect(0, 0, Width * Shown, Height, share);
        // Lifts the clip, which would cut off the middle mark's 4 units above and below the bar.
        canvas.Restore();
        using (var outline = Art.Draw.Stroke(Ground.IsDarkUnder(this) ? Ground.Soft : Palette.Border, 1.3f)) canvas.DrawRoundRect(Box, 8, 8, outline);
        canvas.Line(Width / 2, -4, Width / 2, Height + 4, Palette.Shu, 2.5f);
    }
}
