/*
 * Draws the verdict on a field as one coloured line. Every change goes through Show, which stops
 * the spinner's routine before it swaps key and colour, so Busy must show its words first and
 * start the routine after. Draw decides by that pair alone: the Matsu colour brings the check, the
 * Checking key the turning arc.
 */
using System.Collections;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Account;

/// <summary>A few words under a field, followed by a check when all is well and by a spinner while the server is asked.</summary>
internal sealed class VerdictLine() : Node(0, 0, 0, 30)
{
    private const string Checking = "transfer.checking";

    private (string? Key, SKColor Colour) _words;
    private Routine? _turning;
    private int _turn;

    public void Clear() => Show(null, default);

    public void Hint(string key) => Show(key, Palette.InkSoft);

    public void Good(string key) => Show(key, Palette.Matsu);

    public void Bad(string key) => Show(key, Palette.Shu);

    public void Busy()
    {
        Hint(Checking);
        _turning = Run(Turn());

        IEnumerator Turn()
        {
            // Draw turns each step into 45 degrees, so eight steps, or .8 seconds, make a full
            // round.
            for (; ; Change(ref _turn, _turn + 1)) yield return Wait.RealSeconds(.1);
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (_words.Key is not { } key) return;
        string text = Localization.GetText(key);
        canvas.Write(text, 2, Height / 2, 21, _words.Colour, font: Font.SansBold, max: Width - 40);
        // The width is capped as in the writing above, so a long text can't push the icon out: at
        // the cap x is Width - 18, and the arc reaches 10 further.
        float x = Math.Min(Fonts.Width(text, 21, Font.SansBold), Width - 40) + 22, y = Height / 2;
        if (_words.Colour == Palette.Matsu) Icons.Draw(canvas, Icon.Check, x, y, 22, Palette.Matsu, 2.6f);
        if (key != Checking) return;
        using var line = Art.Draw.Stroke(Palette.AiMid, 3);
        canvas.DrawArc(new SKRect(x - 10, y - 10, x + 10, y + 10), _turn * 45, 270, false, line);
    }

    private void Show(string? key, SKColor colour)
    {
        _turning?.Stop();
        Change(ref _words, (key, colour));
    }
}
