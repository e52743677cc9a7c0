using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>
/// The standard dialog with its sheet: add the parts to <see cref="Sheet"/>, whose origin is the sheet's corner, then open it.
/// For sheets that are one picture; what is a list of parts is a <see cref="ColumnDialog"/>.
/// </summary>
public class UiDialog : DialogOpenClose
{
    /// <summary>Opacity of what dims the screen behind a question and behind a result.</summary>
    public const float QuestionScrim = .46f, ResultScrim = .58f;

    public UiDialog(float x, float y, float width, float height, TextSource? title = null, float scrim = QuestionScrim) : base(scrim)
    {
        Sheet = Frame.Add(new Paper(x, y, width, height));
        if (title is not null) TitleText = Sheet.Add(new UiText(width / 2, 56, title, 31, Tone.Text, TextAlign.Centre, Font.SerifBold, width - 60));
    }

    public Node Sheet { get; }
    public UiText? TitleText { get; }

    private sealed class Paper : Node, IPaper
    {
        public Paper(float x, float y, float width, float height) : base(x, y, width, height) => Touchable = true;

        protected override float KeptMargin => 66;

        protected override void Draw(SKCanvas canvas) => canvas.DialogSheet(Box);
    }
}
