using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A panel that slides in and out; the back key does both. While it slides it takes no orders.</summary>
public sealed class AnimationDialog(SKPoint openPosi, SKPoint closePosi) : Component
{
    private bool _animating;

    /// <summary>Seconds of a slide; with 0 it jumps.</summary>
    public double AnimationTime { get; init; } = .5;

    /// <summary>Shown from the start of its way in to the end of its way out, such as what dims the screen.</summary>
    public IReadOnlyList<Node> OpenActiveObjes { get; init; } = [];

    /// <summary>On a board: the back key doesn't open it once the game has ended.</summary>
    public Func<bool>? GameEnd { get; init; }

    public bool IsOpen { get; private set; }

    public void Open()
    {
        if (_animating || IsOpen) return;
        ShowCompanions(true);
        Slide(closePosi, openPosi, () => IsOpen = true);
    }

    public void Close()
    {
        if (_animating || !IsOpen) return;
        Slide(openPosi, closePosi, Shut);
    }

    protected override void Awake()
    {
        Node.SetLocalPosition(closePosi.X, closePosi.Y);
        Shut();
        EscapeManager.Instance?.EscapeAction += Toggle;
    }

    protected override void OnDestroyed() => EscapeManager.Instance?.EscapeAction -= Toggle;

    private void Toggle()
    {
        if (IsOpen) Close();
        else if (GameEnd?.Invoke() != true) Open();
    }

    private void Shut()
    {
        IsOpen = false;
        ShowCompanions(false);
    }

    private void ShowCompanions(bool shown)
    {
        // The keyboard must not wander into a panel that stands beside the screen.
        Node.Inert = !shown;
        foreach (var node in OpenActiveObjes) node.Active = shown;
    }

    private void Slide(SKPoint from, SKPoint to, Action done)
    {
        _animating = true;
        Tween.Run(Node, AnimationTime, Ease.Linear, share => Node.SetLocalPosition(float.Lerp(from.X, to.X, share), float.Lerp(from.Y, to.Y, share)), () =>
        {
            _animating = false;
            done();
        });
    }
}
