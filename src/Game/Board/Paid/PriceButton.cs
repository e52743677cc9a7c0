using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>A button that names what it does and, below, what that costs or why it can't be had. Without an icon it shows a koban.</summary>
public sealed class PriceButton(TextSource text, TextSource note, Icon icon, ButtonKind kind = ButtonKind.Normal) : UiButton(text, kind, icon, height: 100)
{
    public TextSource Note { get; set => Change(ref field, value); } = note;

    protected override int Look => HashCode.Combine(base.Look, Note.ToString());

    public static bool CanPay(int diamonds) => Balances.Covers(ItemType.Diamond, diamonds);

    /// <summary>The note of a price in diamonds, which also says when there are too few.</summary>
    public static TextSource Price(Func<int> diamonds) =>
        new(() => Localization.GetText(CanPay(diamonds()) ? "price.diamond" : "price.short", diamonds(), Balances.Of(ItemType.Diamond)));

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
    {
        if (Icon == Icon.None) canvas.Koban(face.Left + 52, face.MidY, 46);
        else Icons.Draw(canvas, Icon, face.Left + 52, face.MidY, 40, ink, 2);
        canvas.Write(Text.ToString(), face.Left + 96, face.MidY - 15, Size, ink, font: Font.SansBold, max: Width - 116);
        var soft = Kind == ButtonKind.Normal && Enabled ? Palette.InkSoft : ink;
        canvas.Write(Note.ToString(), face.Left + 96, face.MidY + 20, 20, soft, max: Width - 116, fit: TextFit.OneLine);
    }
}
