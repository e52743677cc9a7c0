using System.Collections;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>
/// The standard dialog: a dimmed back, a sheet that comes and goes, and the keyboard kept inside. Its parts are built once below
/// <see cref="Frame"/>; it can be opened and closed any number of times.
/// </summary>
public class DialogOpenClose : Node
{
    private const double OpenTime = .22, CloseTime = .14;

    private static readonly List<DialogOpenClose> OpenDialogs = [];

    private readonly FocusKeeper _keyboard;
    private Routine? _motion;
    private bool _openAgain;
    private State _state;

    public DialogOpenClose(float scrim = .46f)
    {
        SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);
        Active = false;
        BackFilter = Add(new Scrim(scrim));
        Frame = Add(new Node(0, 0, App.CanvasWidth, App.CanvasHeight));
        _keyboard = Attach(new FocusKeeper());
    }

    private enum State
    {
        Closed,
        Open,
        Closing,
    }

    public Node BackFilter { get; }
    public Node Frame { get; }

    /// <summary>Takes a third less time to go.</summary>
    public bool Fast { get; init; }

    /// <summary>Escape closes it. Off for questions that need an answer.</summary>
    public bool ClosesOnBack { get; init; } = true;

    /// <summary>What the back key does instead of closing the dialog.</summary>
    public Action? Back { get; set; }

    /// <summary>The open dialog whose place this one takes. Its sheet would look out from behind, and comes back when this one goes.</summary>
    public DialogOpenClose? InPlaceOf { get; set; }

    public bool IsOpen => _state == State.Open;

    /// <summary>Some dialog is there or on its way out.</summary>
    public static bool IsAnyOpen => OpenDialogs.Exists(static dialog => dialog.ActiveInTree);

    /// <summary>Runs once each time the dialog has gone, whatever closed it, even if its screen was left.</summary>
    public event Action? Closed;

    /// <summary>Gives the back key to the topmost dialog. False when none is seen or about to come back.</summary>
    public static bool CloseTop()
    {
        if (OpenDialogs.LastOrDefault(static dialog => dialog.ActiveInTree && (dialog.Frame.Active || dialog._openAgain)) is not { } top) return false;
        if (!top.IsOpen && !top._openAgain) return true;
        if (top.Back is { } back) back();
        else if (top.ClosesOnBack) top.Close();
        return true;
    }

    /// <summary>Shows the dialog; one that is just going comes back as soon as it has gone.</summary>
    public virtual void Open()
    {
        // A late answer may come for a screen that has gone.
        if (!Alive) return;
        if (_state != State.Closed)
        {
            _openAgain = _state == State.Closing;
            return;
        }
        _state = State.Open;
        OpenDialogs.Add(this);
        Inert = false;
        Modal = Active = _keyboard.Enabled = true;
        // One that is opened out of another lies over it.
        BringToFront();
        _motion = Move(OpenTime, Ease.Curve(.2f, .8f, .2f, 1), static t => t);
    }

    /// <summary>Shows a dialog that was made for one occasion over the screen of now, and destroys it when it has gone.</summary>
    public void OpenOnce()
    {
        var screen = App.Current.Scenes.Root!;
        screen.Add(this);
        Closed += () =>
        {
            if (Alive) Destroy();
        };
        Open();
    }

    /// <summary>The same, with what is to follow it.</summary>
    public void OpenOnce(Action? closeAction)
    {
        Closed += closeAction;
        OpenOnce();
    }

    /// <summary>Takes the dialog away. More than once does no harm.</summary>
    public void Close()
    {
        _openAgain = false;
        if (_state != State.Open) return;
        _state = State.Closing;
        _motion?.Stop();
        // A sheet on its way out lets clicks through to the screen below, and none of its buttons works twice.
        Modal = _keyboard.Enabled = false;
        Inert = true;
        _motion = Run(Steps());

        IEnumerator Steps()
        {
            yield return Move(CloseTime, Ease.Out, static t => 1 - t);
            Frame.Active = false;
            // What waits for the end of a dialog counts on a moment of rest after it.
            yield return Wait.RealSeconds(Rest);
            Finish();
        }
    }

    /// <summary>For an answer: the dialog is on its way out before that acts.</summary>
    public Action CloseAnd(Action act) => () =>
    {
        Close();
        act();
    };

    /// <summary>A new button that says "close" and does so, for a column or a row.</summary>
    public UiButton CloseButton(ButtonKind kind = ButtonKind.Primary, float size = 26, float height = 84) =>
        new(Localization.Label("common.close"), kind, size: size, height: height) { Clicked = Close };

    /// <summary>Seconds between the last of the sheet and the end of the dialog.</summary>
    protected virtual double Rest => (.5 - CloseTime) / Speed;

    private double Speed => Fast ? 1.5 : 1;

    /// <summary>Shows a part of the way between gone and there, 0 to 1.</summary>
    protected virtual void Pose(float part)
    {
        BackFilter.Alpha = Frame.Alpha = part;
        Frame.ScaleX = Frame.ScaleY = .96f + .04f * part;
        Frame.Y = 16 * (1 - part);
    }

    /// <summary>
    /// Enter while the keyboard is on nothing takes the main button if it is the only thing to choose. Among several it only goes there, so that
    /// one press too many spends nothing.
    /// </summary>
    protected override bool OnKey(KeyEvent e)
    {
        if (e is not { Key: Key.Enter, Repeated: false }) return false;
        var input = App.Current.Input;
        Node[] choices = [.. Frame.Tree().Where(static node => node is { Focusable: true, ActiveInTree: true, Inert: false })];
        if (choices.Contains(input.Focus) || choices.FirstOrDefault(static node => node is UiButton { Kind: ButtonKind.Primary, Enabled: true }) is not UiButton main) return false;
        if (choices.Length == 1) main.Click();
        else input.SetFocus(main, visible: true);
        return true;
    }

    protected override void OnDestroyed()
    {
        if (_state != State.Closed) Finish();
    }

    private void Finish()
    {
        _state = State.Closed;
        OpenDialogs.Remove(this);
        if (Alive) Active = false;
        Raise(Closed);
        if (_openAgain && Alive) Open();
        _openAgain = false;
    }

    private Routine Move(double time, Func<float, float> ease, Func<float, float> shown) => Tween.RunReal(this, time / Speed, ease, t =>
    {
        Frame.Active = true;
        Pose(shown(t));
        if (InPlaceOf is { Alive: true, IsOpen: true } other) other.Frame.Alpha = 1 - shown(t);
    });

    private sealed class Scrim : Node
    {
        private readonly SKColor _colour;

        public Scrim(float strength)
        {
            _colour = new SKColor(0x1E, 0x15, 0x0C, (byte)(strength * 255));
            SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);
            Touchable = true;
        }

        protected override void Draw(SKCanvas canvas)
        {
            using var paint = new SKPaint { Color = _colour };
            canvas.DrawRect(Box, paint);
        }
    }
}
