using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// Shows the chosen one of several options and opens a menu of them above everything else. Setting <see cref="Selected"/> from code doesn't
/// raise <see cref="Changed"/>.
/// </summary>
public abstract class DropDown : Button
{
    private ModalLayer? _layer;

    protected DropDown(float x, float y, float width, float height) : base(x, y, width, height)
    {
    }

    /// <summary>A person has chosen another option.</summary>
    public Action? Changed { get; set; }

    public IReadOnlyList<TextSource> Options { get; set => Change(ref field, value); } = [];

    /// <summary>-1 for none.</summary>
    public int Selected { get; set => Change(ref field, value); } = -1;

    /// <summary>What the closed widget says.</summary>
    public string Caption => Selected >= 0 && Selected < Options.Count ? Options[Selected].ToString() : "";

    public bool IsOpen => _layer is { Alive: true };

    /// <summary>Rows shown at once; more of them scroll.</summary>
    public int MaximumRows { get; set; } = 7;

    protected virtual float RowHeight => 72;

    /// <summary>Room between the menu's border and its rows.</summary>
    protected virtual float MenuInset => 4;

    protected virtual float MenuGap => 8;

    protected internal override string Shows => Selected.ToString(System.Globalization.CultureInfo.InvariantCulture);

    public override void Click()
    {
        if (!Enabled) return;
        base.Click();
        if (Options.Count > 0) Open();
    }

    public void Open()
    {
        if (IsOpen) return;
        bool byKeyboard = FocusSeen;
        _layer = App.Current.Persistent.Add(new ModalLayer());
        _layer.Outside += Close;
        _layer.Back += Close;
        var box = CanvasBox;
        // A widget shown larger or smaller has a menu to match.
        float scale = Width > 0 ? box.Width / Width : 1;
        float rows = RowHeight * Math.Min(Options.Count, MaximumRows) + 2 * MenuInset;
        float below = (App.CanvasHeight - box.Bottom) / scale - MenuGap - 16, above = box.Top / scale - MenuGap - 16;
        bool upwards = rows > below && above > below;
        float height = Math.Min(rows, Math.Max(upwards ? above : below, RowHeight + 2 * MenuInset));
        var menu = _layer.Add(new Menu(this, height) { ScaleX = scale, ScaleY = scale, PivotX = 0, PivotY = 0 });
        menu.X = box.Left;
        menu.Y = upwards ? box.Top - (MenuGap + height) * scale : box.Bottom + MenuGap * scale;
        menu.Start(byKeyboard);
        Invalidate();
    }

    public void Close()
    {
        _layer?.Destroy();
        _layer = null;
        Invalidate();
    }

    protected abstract void DrawMenu(SKCanvas canvas, SKRect box, ScrollView scroll);

    protected abstract void DrawOption(SKCanvas canvas, Option option, SKRect box);

    protected virtual ScrollView CreateScroll(float x, float y, float width, float height) => new(x, y, width, height);

    protected override void OnDestroyed() => Close();

    private void Pick(int index)
    {
        bool changed = index != Selected;
        Selected = index;
        Close();
        if (changed) Raise(Changed);
    }

    /// <summary>A row of the open menu.</summary>
    protected sealed class Option : Button
    {
        private readonly DropDown _owner;

        internal Option(DropDown owner, int index) => (_owner, Index) = (owner, index);

        public int Index { get; }
        public string Text => _owner.Options[Index].ToString();
        public bool Chosen => _owner.Selected == Index;

        protected internal override IEnumerable<Spot> Spots => [new($"Option.{Index}", Box)];

        public override void Click() => _owner.Pick(Index);

        protected internal override bool OnKey(KeyEvent e)
        {
            if (e.Key is not (Key.Home or Key.End)) return base.OnKey(e);
            App.Current.Input.SetFocus(Parent!.Children[e.Key == Key.Home ? 0 : ^1], visible: true);
            return true;
        }

        protected override void Draw(SKCanvas canvas) => _owner.DrawOption(canvas, this, Box);
    }

    private sealed class Menu : Node
    {
        private readonly DropDown _owner;
        private readonly ScrollView _scroll;
        private readonly List<Option> _rows = [];

        public Menu(DropDown owner, float height) : base(0, 0, owner.Width, height)
        {
            _owner = owner;
            // Takes touches on its border, which aren't outside.
            Touchable = true;
            float inset = owner.MenuInset;
            _scroll = Add(owner.CreateScroll(inset, inset, Width - 2 * inset, height - 2 * inset));
            for (int i = 0; i < owner.Options.Count; i++)
            {
                var row = new Option(owner, i);
                row.SetBox(0, i * owner.RowHeight, _scroll.Width, owner.RowHeight);
                _rows.Add(_scroll.Content.Add(row));
            }
            Attach(new Watch(owner));
        }

        public void Start(bool byKeyboard)
        {
            int selected = Math.Clamp(_owner.Selected, 0, _rows.Count - 1);
            if (_scroll.Range > 0) _scroll.Position = 1 - _owner.RowHeight * selected / _scroll.Range;
            // The arrows start from the chosen row, whoever has opened the menu.
            App.Current.Input.SetFocus(_rows[selected], visible: byKeyboard);
        }

        protected override void Draw(SKCanvas canvas) => _owner.DrawMenu(canvas, Box, _scroll);

        protected internal override bool OnKey(KeyEvent e) => e.Key is Key.Left or Key.Right;
    }

    /// <summary>Closes the menu when its owner is no longer to be seen.</summary>
    private sealed class Watch(DropDown owner) : Component
    {
        protected override void Step()
        {
            if (!owner.ActiveInTree) owner.Close();
        }
    }
}
