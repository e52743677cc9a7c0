/*
 * Shows one tutorial page at a time, with a button that calls the given action; which page comes
 * next is decided by the caller, through Show.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>A page of the tutorial under the board.</summary>
internal sealed class TutorialTextDialog : UiCard
{
    private readonly UiText _text;
    private readonly UiButton _next;

    public TutorialTextDialog(Action next) : base(8, 1130, 704, 112)
    {
        Active = false;
        _text = Add(new UiText(0, 0, TextSource.Empty, 23) { Fit = TextFit.Wrap, LineHeight = 33 });
        _text.SetBox(24, 0, 496, Height);
        _next = Add(new UiButton(528, 10, 164, 92, Localization.Label("common.next"), ButtonKind.Primary, Icon.Step) { Clicked = next });
    }

    /// <param name="page">Its key; none takes the panel away.</param>
    public void Show(string? page)
    {
        // Taken before Active changes: focus moves to the button when the panel appears, not on
        // each further page, and its visibility stays as it was.
        bool comes = page is not null && !Active;
        Active = page is not null;
        if (page is not null) _text.Text = Localization.Label(page);
        if (comes) App.Current.Input.SetFocus(_next, App.Current.Input.FocusVisible);
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        canvas.StrokeRound(Box, Radius, Palette.Ai, 3);
    }
}
