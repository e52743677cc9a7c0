using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shop;

/// <summary>Frames two in a row, an odd last one in the middle. More than three rows scroll.</summary>
internal sealed class FrameGrid(float width) : UiScrollView(0, 0, width, 0)
{
    public const float FrameWidth = 276, FrameHeight = 190;

    private const float Gap = 24, Edge = 22, MostRows = 3;

    public void Show(IReadOnlyList<Node> frames)
    {
        Content.DestroyChildren();
        foreach (var (row, pair) in frames.Chunk(2).Index())
        {
            float left = (Width - pair.Length * (FrameWidth + Gap) + Gap) / 2;
            foreach (var (column, frame) in pair.Index())
                Content.Add(frame).SetBox(left + column * (FrameWidth + Gap), Edge + row * (FrameHeight + Gap), FrameWidth, FrameHeight);
        }
        Margin = Edge;
        Height = Math.Min(ContentLength, MostRows * (FrameHeight + Gap) - Gap + 2 * Edge);
    }
}
