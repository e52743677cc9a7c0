using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Rows of equal boxes between the margins of a menu. A row that isn't full shares its width among what it has.</summary>
public static class UiRows
{
    private const float Left = 32, Width = 656, Gap = 16;

    /// <summary>Adds the nodes from a height on and tells where the last row ends.</summary>
    public static float AddRows(this Node parent, IReadOnlyCollection<Node> nodes, int columns, float y, float height, float gap = Gap)
    {
        foreach (var row in nodes.Chunk(columns))
        {
            float width = (Width - Gap * (row.Length - 1)) / row.Length;
            for (int i = 0; i < row.Length; i++) parent.Add(row[i]).SetBox(Left + i * (width + Gap), y, width, height);
            y += height + gap;
        }
        return nodes.Count > 0 ? y - gap : y;
    }
}
