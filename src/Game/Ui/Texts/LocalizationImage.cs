using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A picture that is another in each language. In a language for which it has none it stays as it was.</summary>
/// <param name="imageList">Japanese, English, Chinese.</param>
public sealed class LocalizationImage(Picture image, params Action<SKCanvas, SKRect>[] imageList) : Component
{
    public void ChangeImage() => ChangeImage((int)Language.NowLanguage);

    public void ChangeImage(int column) => image.Paint = imageList.ElementAtOrDefault(column) ?? image.Paint;

    protected override void OnEnabled()
    {
        Localization.Changed += ChangeImage;
        ChangeImage();
    }

    protected override void OnDisabled() => Localization.Changed -= ChangeImage;
}
