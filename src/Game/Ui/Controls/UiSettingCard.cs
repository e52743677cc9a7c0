/*
 * Builds a settings sheet from the top down, one row per call, and keeps its controls in step with
 * the stored values. Toggle, Choice and Menu each take a row from Row, add a control at its middle
 * and register with Keep a callback that reads the stored value. A user's change runs the given
 * action first and then every callback, so a setting that alters or refuses another shows up at
 * once.
 */
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A sheet of settings, a row each. A row's control shows what is stored, also after another row has changed it.</summary>
public sealed class UiSettingCard : UiCard
{
    private const float RowHeight = 77, Right = 20, ControlHeight = 64, ControlWidth = 280;

    private readonly List<Action> _refresh = [];
    /// <summary>
    /// Top of the next row. Rows can only be appended, and the card's height follows.
    /// </summary>
    private float _next = 8;

    public UiSettingCard(float x, float y, float width) : base(x, y, width, 16, 18)
    {
    }

    public UiToggle Toggle(Icon icon, TextSource text, Func<bool> stored, Action<bool> change)
    {
        float middle = Row(icon, text, 500);
        // 76 is the switch's own width, which puts its right end at the common margin.
        var toggle = Add(new UiToggle(Width - Right - 76, middle));
        toggle.Changed = () => Change(() => change(toggle.On));
        Keep(() => toggle.On = stored());
        return toggle;
    }

    public UiSegmented Choice(Icon icon, TextSource text, TextSource[] options, Func<int> stored, Action<int> change, float width = ControlWidth)
    {
        // The label starts at 76 and must end 16 before the control: on a card 656 wide with a
        // control of 280, the room is 264, so the label ends at 340 and the control starts at 356.
        float middle = Row(icon, text, Width - width - Right - 92);
        var choice = Add(new UiSegmented(Width - Right - width, middle - ControlHeight / 2, width, ControlHeight, options, size: 23));
        choice.Changed = () => Change(() => change(choice.Selected));
        Keep(() => choice.Selected = stored());
        return choice;
    }

    public UiDropDown Menu(Icon icon, TextSource text, TextSource[] options, Func<int> stored, Action<int> change)
    {
        float middle = Row(icon, text, Width - ControlWidth - Right - 92);
        var menu = Add(new UiDropDown(Width - Right - ControlWidth, middle - ControlHeight / 2, ControlWidth, ControlHeight, options));
        menu.Changed = () => Change(() => change(menu.Selected));
        Keep(() => menu.Selected = stored());
        return menu;
    }

    /// <summary>A condition that decides about a control, looked at again after every change on the sheet.</summary>
    public void Keep(Action refresh)
    {
        // Callbacks run in the order they were added. One must not call Keep itself, as the list
        // can't grow while Refresh walks it.
        _refresh.Add(refresh);
        refresh();
    }

    private void Change(Action change)
    {
        // Store first: the callbacks read what is stored, and would otherwise put the old value
        // back on the control.
        change();
        Refresh();
    }

    /// <summary>Shows what is stored now.</summary>
    public void Refresh()
    {
        foreach (var refresh in _refresh) refresh();
    }

    /// <summary>Starts a row and tells its middle.</summary>
    private float Row(Icon icon, TextSource text, float room)
    {
        // First row: top 8, middle 46.5, next top 85, card height 93.
        float middle = _next + RowHeight / 2;
        Add(new RowHead(20, _next, Width - 40, RowHeight, icon, text, room, line: _next > 8));
        _next += RowHeight;
        Height = _next + 8;
        return middle;
    }

    private sealed class RowHead(float x, float y, float width, float height, Icon icon, TextSource text, float room, bool line) : Node(x, y, width, height)
    {
        protected override void Draw(SKCanvas canvas)
        {
            if (line) canvas.Line(0, 0, Width, 0, Palette.Line, 1.3f);
            Icons.Draw(canvas, icon, 22, Height / 2, 30, Palette.Ai);
            canvas.Write(text.ToString(), 56, Height / 2, 25, Palette.Ink, max: room);
        }
    }
}
