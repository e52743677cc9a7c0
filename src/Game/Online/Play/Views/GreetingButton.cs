/*
 * Sends one greeting, chosen by its index, through the game's Greetings, and stays enabled only
 * until IsSent reports that greeting as said. A disabled button gets a check mark in its upper
 * right corner.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>One of the three greetings; ticked off when it has been said.</summary>
internal sealed class GreetingButton : UiButton
{
    public GreetingButton(OnlineGameController game, int greeting, float x, float y, float width, float height, float size)
        : base(x, y, width, height, Greetings.Words(greeting), size: size)
    {
        Name = $"greeting.{greeting}";
        Clicked = () => game.Greetings.Say(greeting);
        this.Follow(game, () => Enabled = !game.Greetings.IsSent(greeting));
    }

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        string[] lines = Text.ToString().Split('\n');
        // Spreads the lines evenly about the middle of the face. Two lines at size 20 get the
        // offsets -0.5 and 0.5, times 27.2, so they lie 13.6 above and below it.
        for (int i = 0; i < lines.Length; i++)
            canvas.Write(lines[i], face.MidX, face.MidY + (i - (lines.Length - 1) / 2f) * Size * 1.36f,
                Size, colour, TextAlign.Centre, Font.SansBold, Width - 8, fit: TextFit.OneLine);
        if (Enabled) return;
        canvas.FillCircle(Width - 16, 16, 11, Palette.Matsu);
        Icons.Draw(canvas, Icon.Check, Width - 16, 16, 15, Palette.White, 3);
    }
}
