using Shogi.Game.Art;
using Shogi.Game.Ui;

namespace Shogi.Game.Board;

/// <summary>A button of a <see cref="ToolBar"/>, which gives it its place.</summary>
public class Tool : UiButton
{
    /// <param name="text">A text key, which is also the button's name.</param>
    public Tool(string text, Icon icon, Action clicked, ButtonKind kind = ButtonKind.Normal) : base(0, 0, 168, 96, Localization.Label(text), kind, icon, 25)
    {
        Name = text;
        Clicked = clicked;
    }

    /// <summary>Its share of the bar's width.</summary>
    public float Span { get; init; } = 1;

    /// <summary>Whether it can be pressed, asked whenever the board has changed; without this the screen sets <c>Enabled</c> itself.</summary>
    public Func<bool>? When { get; init; }

    /// <summary>A number or a word on its corner, none while that is empty.</summary>
    public Func<string>? Badge { get; init; }
}
