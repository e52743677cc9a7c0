using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A list of any length with its thumb: <c>list.Show(games.Count, 84, i => new UiRow(0, 0, 656, ...))</c>.</summary>
public class UiList(float x, float y, float width, float height) : RecyclingList(x, y, width, height)
{
    /// <summary>The thumb doesn't fade, so that one sees there is more.</summary>
    public bool ThumbStays { get; init; }

    protected override void DrawOver(SKCanvas canvas) => ScrollThumb.Draw(canvas, this, ThumbStays ? 1 : ThumbAlpha, 11);
}
