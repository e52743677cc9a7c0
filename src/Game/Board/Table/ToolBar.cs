using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>The row of buttons under a board. Tools of the same size share the size of text at which all of them fit.</summary>
public sealed class ToolBar : Node
{
    private const float Gap = 10.7f;

    private readonly (Tool Tool, float Size)[] _tools;

    public ToolBar(GameControllerBase game, params Tool[] tools) : this(game, 8, 1146, 704, 96, tools)
    {
    }

    public ToolBar(GameControllerBase game, float x, float y, float width, float height, params Tool[] tools) : base(x, y, width, height)
    {
        _tools = [.. tools.Select(static tool => (tool, tool.Size))];
        float step = (width + Gap) / tools.Sum(static tool => tool.Span), left = 0;
        foreach (var tool in tools)
        {
            Add(tool).SetBox(left, 0, tool.Span * step - Gap, height);
            left += tool.Span * step;
        }
        foreach (var tool in tools)
        {
            // With a piece still chosen, the second half of a double click in the tool's dialog would fall on the board and move it.
            if (game is GameMoveController played) tool.Clicked = played.DropSelection + tool.Clicked;
            if (tool.When is { } when) tool.Follow(game, () => tool.Enabled = when());
            if (tool.Badge is { } badge) Add(new UiBadge(tool.X + tool.Width - 10, 6, new TextSource(badge)));
        }
        ShareSize();
        Localization.Changed += ShareSize;
    }

    protected override void OnDestroyed() => Localization.Changed -= ShareSize;

    private void ShareSize()
    {
        foreach (var (tool, size) in _tools) tool.Size = size;
        foreach (var alike in _tools.GroupBy(static each => each.Size, static each => each.Tool)) UiButton.ShareSize([.. alike]);
    }
}
