using SkiaSharp;

namespace Shogi.Stage;

/// <summary>
/// A box in the tree of things to see. Position and size are in canvas units, the origin is the parent's top left corner.
/// Subclasses draw themselves in <see cref="Draw"/>, inside (0, 0, Width, Height).
/// </summary>
public class Node
{
    private readonly List<Node> _children = [];
    private readonly List<Component> _components = [];
    private NodePicture? _picture;
    private NodePicture? _drawing;
    private int _look;

    public Node()
    {
    }

    public Node(float x, float y, float width, float height) => SetBox(x, y, width, height);

    public string Name { get; set; } = "";
    public Node? Parent { get; private set; }
    public IReadOnlyList<Node> Children => _children;

    /// <summary>False once the node is destroyed.</summary>
    public bool Alive { get; private set; } = true;

    public float X { get; set => Place(ref field, value); }
    public float Y { get; set => Place(ref field, value); }
    public float Width { get; set => Resize(ref field, value); }
    public float Height { get; set => Resize(ref field, value); }
    public float ScaleX { get; set => Place(ref field, value); } = 1;
    public float ScaleY { get; set => Place(ref field, value); } = 1;

    /// <summary>Degrees, clockwise.</summary>
    public float Rotation { get; set => Place(ref field, value); }

    /// <summary>The point that scale and rotation leave in place, as a share of the size.</summary>
    public float PivotX { get; set => Place(ref field, value); } = .5f;
    public float PivotY { get; set => Place(ref field, value); } = .5f;

    /// <summary>Opacity of the node with everything below it.</summary>
    public float Alpha { get; set => Place(ref field, value); } = 1;

    /// <summary>Cuts off what children draw outside the box; they can't be touched there either.</summary>
    public bool Clip { get; set => Change(ref field, value); }

    /// <summary>
    /// Keeps the subtree as a picture until something in it changes. For costly pictures that stand still; what they draw outside
    /// the box, such as a shadow, is cut off.
    /// </summary>
    public bool KeepPicture { get; set => Change(ref field, value); }

    /// <summary>The node takes pointer events and blocks what lies under it.</summary>
    public bool Touchable { get; set; }

    /// <summary>Pointer and keyboard pass by the node and everything below it.</summary>
    public bool Inert { get; set; }

    /// <summary>Makes the touched area larger than the box, for small drawings.</summary>
    public float TouchMargin { get; set; }

    /// <summary>The keyboard can reach the node.</summary>
    public bool Focusable { get; set; }

    /// <summary>While it is shown the keyboard stays inside.</summary>
    public bool Modal { get; set; }

    public SKRect Box => new(0, 0, Width, Height);

    public bool Active
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Invalidate();
            RefreshLife();
        }
    } = true;

    /// <summary>The node and all above it are active and stand on the stage.</summary>
    public bool ActiveInTree => Alive && Active && (Parent?.ActiveInTree ?? IsRoot);

    internal bool IsRoot { get; init; }

    public Node SetBox(float x, float y, float width, float height)
    {
        (X, Y, Width, Height) = (x, y, width, height);
        return this;
    }

    public T Add<T>(T child) where T : Node
    {
        Insert(_children.Count, child);
        return child;
    }

    public void Insert(int index, Node child)
    {
        ObjectDisposedException.ThrowIf(!child.Alive, child);
        child.Parent?._children.Remove(child);
        child.Parent?.Invalidate();
        child.Parent = this;
        _children.Insert(Math.Min(index, _children.Count), child);
        Invalidate();
        child.RefreshLife();
    }

    /// <summary>Draws the node over its siblings.</summary>
    public void BringToFront() => MoveTo(int.MaxValue);

    public void SendToBack() => MoveTo(0);

    public T Attach<T>(T component) where T : Component
    {
        component.Node = this;
        _components.Add(component);
        component.Refresh();
        return component;
    }

    public T Attach<T>() where T : Component, new() => Attach(new T());

    public T? Find<T>() where T : class => _components.OfType<T>().FirstOrDefault() ?? this as T;

    /// <summary>The nodes below this one, this one first, each before its children.</summary>
    public IEnumerable<Node> Tree()
    {
        yield return this;
        foreach (var child in _children.ToArray())
            foreach (var node in child.Tree()) yield return node;
    }

    /// <summary>Ends the node, everything below it and their routines.</summary>
    public void Destroy()
    {
        if (!Alive) return;
        DestroyTree();
        Parent?._children.Remove(this);
        Parent?.Invalidate();
        Parent = null;
        App.Current.Routines.Sweep();
    }

    public void DestroyChildren()
    {
        foreach (var child in _children.ToArray()) child.Destroy();
    }

    /// <summary>Starts a routine that ends with this node.</summary>
    public Routine Run(System.Collections.IEnumerator steps) => App.Current.Routines.Start(steps, () => Alive);

    /// <summary>Something visible has changed: the next frame is drawn.</summary>
    public void Invalidate()
    {
        _drawing?.Forget();
        ForgetKeptPictures();
        App.Touch(this);
    }

    /// <summary>The node's own drawing is as it was, but something on or below it looks different.</summary>
    private void ForgetKeptPictures()
    {
        for (var node = this; node is not null; node = node.Parent) node._picture?.Forget();
    }

    internal void ForgetPicture()
    {
        _picture?.Forget();
        _drawing?.Forget();
    }

    public SKMatrix LocalMatrix
    {
        get
        {
            if (ScaleX == 1 && ScaleY == 1 && Rotation == 0) return SKMatrix.CreateTranslation(X, Y);
            float px = PivotX * Width, py = PivotY * Height;
            return SKMatrix.CreateTranslation(X + px, Y + py)
                .PreConcat(SKMatrix.CreateRotationDegrees(Rotation))
                .PreConcat(SKMatrix.CreateScale(ScaleX, ScaleY))
                .PreConcat(SKMatrix.CreateTranslation(-px, -py));
        }
    }

    /// <summary>From the node's own units to canvas units.</summary>
    public SKMatrix CanvasMatrix => Parent is null ? LocalMatrix : Parent.CanvasMatrix.PreConcat(LocalMatrix);

    public SKPoint ToCanvas(SKPoint local) => CanvasMatrix.MapPoint(local);

    public SKPoint FromCanvas(SKPoint canvas) => CanvasMatrix.TryInvert(out var inverse) ? inverse.MapPoint(canvas) : new SKPoint(float.NaN, float.NaN);

    /// <summary>The box on the canvas, upright.</summary>
    public SKRect CanvasBox => CanvasMatrix.MapRect(Box);

    internal void Render(SKCanvas canvas)
    {
        if (!Active || Alpha <= 0) return;
        int saved = canvas.Save();
        Enter(canvas);
        if (Alpha < 1)
        {
            using var paint = new SKPaint { Color = SKColors.White.WithAlpha((byte)Math.Round(Alpha * 255)) };
            canvas.SaveLayer(paint);
        }
        if (KeepPicture) (_picture ??= new NodePicture()).Draw(canvas, Box, DrawTree);
        else DrawTree(canvas);
        canvas.RestoreToCount(saved);
    }

    /// <summary>Takes a canvas from the parent's units to the node's own.</summary>
    internal void Enter(SKCanvas canvas)
    {
        canvas.Concat(LocalMatrix);
        if (Clip) canvas.ClipRect(Box, SKClipOperation.Intersect, true);
    }

    /// <summary>What the node itself draws under or over its children, without any kept picture.</summary>
    internal void DrawOwn(SKCanvas canvas, bool over)
    {
        if (over) DrawOver(canvas);
        else Draw(canvas);
    }

    /// <summary>For checks in the real window: places that the node draws by itself.</summary>
    protected internal virtual IEnumerable<Spot> Spots => [];

    /// <summary>For checks in the real window: what the node shows without words, such as "on".</summary>
    protected internal virtual string Shows => "";

    /// <summary>The topmost touchable node at a point given in the parent's units.</summary>
    internal Node? Hit(SKPoint inParent)
    {
        if (!Active || Inert || !LocalMatrix.TryInvert(out var inverse)) return null;
        var point = inverse.MapPoint(inParent);
        if (Clip && !Box.Contains(point)) return null;
        for (int i = _children.Count - 1; i >= 0; i--)
            if (_children[i].Hit(point) is { } hit) return hit;
        return Touchable && ContainsPoint(point) ? this : null;
    }

    /// <summary>Whether a point in own units counts as touched.</summary>
    protected virtual bool ContainsPoint(SKPoint point) => SKRect.Inflate(Box, TouchMargin, TouchMargin).Contains(point);

    /// <summary>
    /// Above 0 what <see cref="Draw"/> paints is kept until the node changes, as far as this beyond its box: shadows and blurs then cost
    /// nothing in later frames.
    /// </summary>
    protected virtual float KeptMargin => 0;

    /// <summary>With <see cref="Clip"/>: no drawing elsewhere follows what is below this node, so a change there has only this box painted.</summary>
    protected internal virtual bool SelfContained => false;

    /// <summary>Another number lets a kept drawing be made anew: for what it shows but isn't told of, such as live texts.</summary>
    protected virtual int Look => 0;

    protected virtual void Draw(SKCanvas canvas)
    {
    }

    /// <summary>Drawn after the children.</summary>
    protected virtual void DrawOver(SKCanvas canvas)
    {
    }

    protected virtual void OnResized()
    {
    }

    // The pointer. A press is followed by moves and then either a release or a cancellation.
    protected internal virtual void OnPointerDown(PointerEvent e)
    {
    }

    protected internal virtual void OnPointerMove(PointerEvent e)
    {
    }

    protected internal virtual void OnPointerUp(PointerEvent e)
    {
    }

    protected internal virtual void OnPointerCancel()
    {
    }

    /// <summary>Asked when a press on this node or on one below it starts to move. True takes the press over.</summary>
    protected internal virtual bool TakesDrag(PointerEvent e) => false;

    protected internal virtual void OnHover(bool inside)
    {
    }

    /// <summary>True when the wheel was used; otherwise the parent is asked.</summary>
    protected internal virtual bool OnWheel(PointerEvent e) => false;

    // The keyboard, for the node that has the focus.
    /// <summary>True when the key was used; otherwise the parent is asked.</summary>
    protected internal virtual bool OnKey(KeyEvent e) => false;

    protected internal virtual void OnText(string text)
    {
    }

    /// <summary>The text an input method is still composing, with its cursor and the length of the clause behind it that is being converted.</summary>
    protected internal virtual void OnComposing(string text, int cursor, int clause)
    {
    }

    protected internal virtual void OnFocus(bool focused)
    {
    }

    /// <summary>The keyboard has moved the focus to a node below this one.</summary>
    protected internal virtual void OnFocusBelow(Node focused)
    {
    }

    /// <summary>A visible property has been set.</summary>
    protected void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        Invalidate();
    }

    /// <summary>Tells listeners; one that fails is logged and doesn't take the app down.</summary>
    protected void Raise(Action? listeners)
    {
        foreach (var listener in listeners?.GetInvocationList() ?? [])
        {
            try { ((Action)listener)(); }
            catch (Exception exception) { Log.Error($"{GetType().Name} {Name} failed", exception); }
        }
    }

    private void Resize(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        OnResized();
        Invalidate();
    }

    /// <summary>The node is shown elsewhere or otherwise, but its own picture stays as it is.</summary>
    private void Place(ref float field, float value)
    {
        if (field == value) return;
        field = value;
        Parent?.ForgetKeptPictures();
        App.Touch(this);
    }

    /// <summary>What the node itself draws under its children, from its kept drawing where it has one.</summary>
    internal void DrawUnder(SKCanvas canvas)
    {
        if (KeptMargin > 0)
        {
            int look = Look;
            if (_look != look) _drawing?.Forget();
            _look = look;
            (_drawing ??= new NodePicture()).Draw(canvas, SKRect.Inflate(Box, KeptMargin, KeptMargin), Draw);
        }
        else Draw(canvas);
    }

    private void DrawTree(SKCanvas canvas)
    {
        DrawUnder(canvas);
        // A node may add or remove siblings only from steps, never while drawing.
        foreach (var child in _children) child.Render(canvas);
        DrawOver(canvas);
    }

    private void MoveTo(int index)
    {
        if (Parent is not { } parent) return;
        parent._children.Remove(this);
        parent._children.Insert(Math.Min(index, parent._children.Count), this);
        Invalidate();
        App.Touch(parent);
    }

    private void RefreshLife()
    {
        foreach (var component in _components.ToArray()) component.Refresh();
        foreach (var child in _children.ToArray()) child.RefreshLife();
    }

    private void DestroyTree()
    {
        foreach (var child in _children.ToArray()) child.DestroyTree();
        foreach (var component in _components.ToArray()) component.Destroy();
        Alive = false;
        _children.Clear();
        _components.Clear();
        ForgetPicture();
        try { OnDestroyed(); }
        catch (Exception exception) { Log.Error($"The end of {GetType().Name} {Name} failed", exception); }
    }

    /// <summary>For subscriptions and pictures of the node itself.</summary>
    protected virtual void OnDestroyed()
    {
    }
}
