using System.Collections;
using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell.Ui;

/// <summary>
/// A dialog: add its parts to <see cref="Sheet"/>, whose origin is the sheet's corner, then <see cref="Show"/> it. Until it is closed nothing
/// beneath can be used. <see cref="Closed"/> runs exactly once for each time it was shown, whatever ends it.
/// </summary>
public class UiDialog : ModalLayer
{
    /// <summary>Opacity of what dims the screen behind a question and behind a result.</summary>
    public const float QuestionScrim = .46f, ResultScrim = .58f;

    private static readonly Func<float, float> Opening = Ease.Curve(.2f, .8f, .2f, 1);

    private readonly float _scrim;
    private float _top;
    private Routine? _motion;
    private bool _shown;

    public UiDialog(float x, float y, float width, float height, TextSource? title = null, float scrim = QuestionScrim)
    {
        _scrim = scrim;
        Active = false;
        Sheet = Add(new Paper(x, y, width, height));
        if (title is not null) TitleText = Sheet.Add(new UiText(width / 2, 56, title, 31, Tone.Text, TextAlign.Centre, Font.SerifBold, width - 60));
        Back = () =>
        {
            if (ClosesOnBack) Close();
        };
    }

    public Node Sheet { get; }
    public UiText? TitleText { get; }

    /// <summary>The back key closes it.</summary>
    public bool ClosesOnBack { get; set; } = true;

    /// <summary>It has gone.</summary>
    public Action? Closed { get; set; }

    /// <summary>It is to be seen and not on its way out.</summary>
    public bool IsOpen => _shown && Active;

    /// <summary>Opens it; on its way out it turns back, after its closing has been told.</summary>
    public void Show()
    {
        if (IsOpen) return;
        _motion?.Stop();
        if (Active) End();
        _top = Sheet.Y;
        _shown = Active = true;
        BringToFront();
        _motion = Run(Open());
    }

    public void Close()
    {
        if (!IsOpen) return;
        _shown = false;
        _motion?.Stop();
        float from = Sheet.Alpha;
        _motion = Tween.RunReal(this, .14, Ease.In, t =>
        {
            Sheet.Alpha = from * (1 - t);
            Scrim = Palette.Scrim.Fade(_scrim * from * (1 - t));
        }, End);
    }

    protected override void OnDestroyed()
    {
        if (!_shown && !Active) return;
        _shown = false;
        Raise(Closed);
    }

    private IEnumerator Open()
    {
        const double scrimTime = .18, sheetTime = .22;
        for (double time = 0; time < sheetTime; time += App.Current.Clock.RealDelta)
        {
            Place((float)(time / sheetTime), (float)Math.Min(1, time / scrimTime));
            yield return null;
        }
        Place(1, 1);
    }

    private void Place(float sheet, float scrim)
    {
        float way = Opening(sheet);
        Scrim = Palette.Scrim.Fade(_scrim * scrim);
        Sheet.Alpha = Math.Min(1, sheet * 2);
        Sheet.ScaleX = Sheet.ScaleY = .96f + .04f * way;
        Sheet.Y = _top + 16 * (1 - way);
    }

    private void End()
    {
        Sheet.Y = _top;
        _shown = Active = false;
        Raise(Closed);
    }

    private sealed class Paper : Node, IPaper
    {
        public Paper(float x, float y, float width, float height) : base(x, y, width, height) => Touchable = true;

        protected override void Draw(SKCanvas canvas) => canvas.DialogSheet(Box);
    }
}
