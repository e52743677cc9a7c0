using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>A button without a picture that is clicked when the pointer goes up near where it went down, be that beside the button.</summary>
public class ButtonRectSet(float x, float y, float width, float height) : Button(x, y, width, height)
{
    public float RangeSize { get; init; } = 40;

    protected override bool Reaches(PointerEvent e) => e.Moved.Length < RangeSize;
}
