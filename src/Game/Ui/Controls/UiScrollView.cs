using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A scroll view with its thumb.</summary>
public class UiScrollView(float x, float y, float width, float height, bool horizontal = false) : ScrollView(x, y, width, height, horizontal)
{
    /// <summary>The thumb doesn't fade, so that one sees there is more.</summary>
    public bool ThumbStays { get; set => Change(ref field, value); }

    /// <summary>From the thumb's left side to the view's right edge.</summary>
    public float ThumbInset { get; set; } = 11;

    protected override void DrawOver(SKCanvas canvas) => ScrollThumb.Draw(canvas, this, ThumbStays ? 1 : ThumbAlpha, ThumbInset);
}
