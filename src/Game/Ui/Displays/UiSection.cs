using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The head of a section: a short bar and its name, and perhaps a remark at the right margin.</summary>
public class UiSection : Node
{
    private readonly TextSource _text;
    private readonly TextSource? _remark;

    public UiSection(float x, float middle, TextSource text, TextSource? remark = null, float right = 688) : base(x, middle - 16, right - x, 32)
    {
        (_text, _remark) = (text, remark);
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(SKRect.Create(0, 5, 5, 22), 2.5f, Ground.IsDarkUnder(this) ? Palette.GoldOnDark : Palette.Shu);
        canvas.Write(_text.ToString(), 16, 16, 24, Tone.Text.On(this), font: Font.SerifBold, max: Width - 16);
        // Not a label, which would keep its first words: what it tells of may change while it is seen.
        if (_remark is not null) canvas.Write(_remark.ToString(), Width, 16, 21, Tone.Soft.On(this), TextAlign.Right);
    }
}
