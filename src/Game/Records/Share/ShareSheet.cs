using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A desktop has nowhere to post to. This shows the picture, which has been saved, and its text, and offers to copy either.</summary>
public sealed class ShareSheet : ColumnDialog
{
    private const float Sharpness = 1.5f, PreviewHeight = 500;

    /// <summary>Trying every filter on every row would be felt after the click.</summary>
    private static readonly SKPngEncoderOptions Quickly = new(SKPngEncoderFilterFlags.Up, 2);

    private readonly SKImage _picture;

    private ShareSheet(string text, SKImage picture, byte[] png, string path) : base(Localization.Label("share.saved"), scrim: ResultScrim)
    {
        _picture = picture;
        var host = App.Current.Host;
        Body.Put(new Picture(0, 0, PreviewHeight * picture.Width / picture.Height, PreviewHeight, DrawPreview) { KeepPicture = true });
        Body.Paragraph(text, 22, Tone.Text);
        Body.Paragraph(CSALocalizationText.For(path), 19, Tone.Soft);
        Body.Buttons(
            new UiButton(Localization.Label("share.copy.picture")) { Clicked = () => Copied(host.CopyPicture(png)) },
            new UiButton(Localization.Label("share.copy.text")) { Clicked = CopyText });
        Body.Put(new UiAcross(ExportDialog.FolderButton(host.DataFolder), CloseButton()), 12);

        void CopyText()
        {
            host.Clipboard = text;
            Copied(true);
        }
    }

    /// <summary>Takes a picture of some nodes, saves it and opens the sheet. False, and said so, when that has failed.</summary>
    /// <param name="area">On the canvas.</param>
    public static bool Offer(string text, SKRect area, params ReadOnlySpan<Node> nodes)
    {
        SKImage? picture = null;
        try
        {
            picture = Snapshot.Of(area, Sharpness, nodes);
            using var pixels = picture.PeekPixels();
            using var data = pixels.Encode(Quickly) ?? throw new IOException("The picture could not be encoded");
            byte[] png = data.ToArray();
            string name = Path.Join(App.Current.Host.DataFolder, "image_" + DateTimeConverter.DateTimeToString(DateTimeConverter.DateTimeNow(), "yyyyMMdd_Hmmss"));
            // A second picture within the second gets a number.
            string path = NewFile.Write(number => number == 0 ? name + ".png" : FormattableString.Invariant($"{name}_{number}.png"), png);
            new ShareSheet(text, picture, png, path).OpenOnce();
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            picture?.Dispose();
            Log.Error("SNS投稿失敗" + exception.Message);
            UiToast.Fail("share.failed");
            return false;
        }
    }

    /// <summary>For developers: the sheet with the screen of now and a sample text.</summary>
    public static void ShareTest() =>
        Offer("投稿内容\n#hashtag https://example.com/", SKRect.Create(App.CanvasWidth, App.CanvasHeight), App.Current.Scenes.Root!);

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _picture.Dispose();
    }

    private static void Copied(bool done) => UiToast.Show(Localization.Label(done ? "share.copied" : "share.copy.failed"), done ? ToastKind.Success : ToastKind.Failure);

    private void DrawPreview(SKCanvas canvas, SKRect box)
    {
        canvas.Save();
        canvas.ClipRound(box, 12);
        canvas.DrawImage(_picture, box, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        canvas.Restore();
        canvas.StrokeRound(SKRect.Inflate(box, -.75f, -.75f), 12, Surfaces.SheetLine, 1.5f);
    }
}
