/*
 * Draws the levels as rising steps and turns clicks, drags and arrow keys into a level counted
 * from 0. Pointer and keys both end in Choose, which clamps, stores the level and then raises
 * Changed. An owner that writes Level directly shows a stored value without being called back.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>The sixteen strengths as a staircase of wood: click or drag to one.</summary>
internal sealed class LevelChart : Widget
{
    private const float Step = 38, Foot = 42;

    private static readonly int Count = ShogiSingleton.CpuLevelMax - 1;

    public LevelChart(float x, float y, float height)
    {
        SetBox(x, y, Step * Count, height);
        Focusable = true;
    }

    /// <summary>A person has chosen another level.</summary>
    public Action? Changed { get; set; }

    public int Level { get; set => Change(ref field, value); }

    protected override float KeptMargin => 12;

    protected override void OnPointerDown(PointerEvent e) => Take(e);

    protected override void OnPointerMove(PointerEvent e) => Take(e);

    protected override bool TakesDrag(PointerEvent e) => true;

    protected override bool OnKey(KeyEvent e)
    {
        if (e.Key is not (Key.Left or Key.Right)) return false;
        Choose(Level + (e.Key == Key.Right ? 1 : -1));
        return true;
    }

    /// <summary>
    /// The clamp comes before the comparison, so a drag beyond the last step raises nothing more
    /// once that step is chosen. Level is set before Changed is raised, because the listener reads
    /// it.
    /// </summary>
    public void Choose(int level)
    {
        level = Math.Clamp(level, 0, Count - 1);
        if (!Enabled || level == Level) return;
        Level = level;
        Raise(Changed);
    }

    protected override void Draw(SKCanvas canvas)
    {
        float foot = Height - Foot, tallest = foot - 70;
        for (int i = 0; i < Count; i++)
        {
            // The power keeps the low steps flat. At a height of 336, foot is 294 and tallest 224:
            // step 0 is 26 high, step 8 about 116 and step 15 the full 224. The 70 left above is
            // room for the rook.
            float high = 26 + MathF.Pow(i / 15f, 1.25f) * (tallest - 26);
            var step = SKRect.Create(i * Step + 4, foot - high, Step - 8, high);
            bool chosen = i == Level, below = i < Level;
            canvas.FillRound(step, 6, chosen ? Palette.Ai : below ? Palette.Rgb(0xD9AE6C) : Palette.Rgb(0xEFE7D7));
            if (!chosen) canvas.StrokeRound(step, 6, Palette.Rgb(below ? 0xA97A3Cu : 0xCFC1A6), 1.2f);
            var joint = chosen ? Palette.White.Fade(.35) : below ? Palette.Rgb(0x8A5A26, .45) : Palette.Rgb(0xCFC1A6);
            // Joints lie 26 apart from the bottom up and stop 10 short of the top, so the lowest
            // step has none.
            for (float y = step.Bottom - 26; y > step.Top + 10; y -= 26) canvas.Line(step.Left + 2, y, step.Right - 2, y, joint, 1.5f);
            string name = i == 0 ? Localization.GetText("setup.entry") : i.ToString(System.Globalization.CultureInfo.InvariantCulture);
            canvas.Write(name, step.MidX, foot + 22, chosen ? 22 : 18, chosen ? Palette.Ai : Palette.InkSoft, TextAlign.Centre, chosen ? Font.SansBold : Font.Sans);
            if (chosen) PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, PieceCode.Rook, step.MidX, step.Top - 25, 46);
        }
        if (FocusSeen) canvas.FocusRing(Box, 12);
    }

    private void Take(PointerEvent e)
    {
        // A column is 38 wide: x = 100 gives 2.63 and so level 2. Choose clamps what lies outside.
        if (e.Button == PointerButton.Left) Choose((int)MathF.Floor(FromCanvas(e.Position).X / Step));
    }
}
