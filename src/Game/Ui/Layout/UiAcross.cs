using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// Things side by side, as high as the highest. Those that come without a width share what the others and the hidden ones leave;
/// buttons among them share the size of their texts.
/// </summary>
public sealed class UiAcross : Node
{
    private readonly (Node Node, bool Fills, float TextSize)[] _parts;
    private int _look;

    public UiAcross(params Node[] parts)
    {
        _parts = [.. parts.Select(part => (Add(part), part.Width == 0, (part as UiButton)?.Size ?? 0))];
        Attach(new Arranger(Arrange));
    }

    public float Gap { get; init; } = 16;

    /// <summary>Happens by itself before a frame is drawn; for those who need the places sooner.</summary>
    public void Arrange()
    {
        float taken = -Gap, height = 0;
        int sharing = 0;
        foreach (var (node, fills, _) in _parts)
        {
            if (!node.Active) continue;
            taken += Gap + (fills ? 0 : node.Width);
            if (fills) sharing++;
            height = Math.Max(height, node.Height);
        }
        Height = height;
        float x = sharing == 0 ? (Width - taken) / 2 : 0;
        var look = new HashCode();
        look.Add(Language.NowLanguage);
        foreach (var (node, fills, _) in _parts)
        {
            if (!node.Active) continue;
            if (fills) node.Width = Math.Max(0, Width - taken) / sharing;
            (node.X, node.Y) = (x, (height - node.Height) / 2);
            x += node.Width + Gap;
            look.Add((node.Width, (node as UiButton)?.Text));
        }
        // Measuring texts is too dear for every frame.
        if (_look != (_look = look.ToHashCode())) ShareTextSize();
    }

    private void ShareTextSize()
    {
        List<UiButton> buttons = [];
        foreach (var (node, fills, size) in _parts)
        {
            if (!fills || node is not UiButton { Active: true, Width: > 0 } button) continue;
            button.Size = size;
            buttons.Add(button);
        }
        if (buttons.Count > 0) UiButton.ShareSize([.. buttons]);
    }
}
