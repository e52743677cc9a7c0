using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>Offers a record as KIF or CSA, in a file or on the clipboard, and tells where the files lie.</summary>
public sealed class ExportDialog : UiDialog
{
    private readonly UiText _failure;
    private KifuExport? _export;

    public ExportDialog() : base(32, 290, 656, 700, Localization.Label("export.title"))
    {
        UiButton.ShareSize([
            .. Format(118, "export.kif", static export => export.ExportKif(), static export => export.ClipBoardKifExport()),
            .. Format(260, "export.csa", static export => export.ExportCsa(), static export => export.ClipBoardCsaExport())]);
        Sheet.Add(new UiText(32, 402, Localization.Label("export.where"), 21, Tone.Soft, max: 592));
        Sheet.Add(new PathCard(32, 424, App.Current.Host.DataFolder));
        _failure = Sheet.Add(new UiText(328, 552, Localization.Label("export.failed"), 21, Palette.Shu, TextAlign.Centre, Font.SansBold, 592));
        AddEnd(this, App.Current.Host.DataFolder);
    }

    public void Open(KifuExport export)
    {
        _export = export;
        _failure.Active = false;
        Open();
    }

    private static void AddEnd(UiDialog dialog, string folder)
    {
        float y = dialog.Sheet.Height - 32 - 84;
        UiButton.ShareSize(
            dialog.Sheet.Add(new UiButton(32, y, 288, 84, Localization.Label("export.folder")) { Clicked = OpenFolder }),
            dialog.Sheet.Add(new UiButton(336, y, 288, 84, Localization.Label("common.close"), ButtonKind.Primary) { Clicked = dialog.Close }));

        void OpenFolder()
        {
            if (!App.Current.Host.OpenFolder(folder)) UiToast.Show(Localization.Label("export.folder.failed"), ToastKind.Failure);
        }
    }

    private UiButton[] Format(float y, string name, Func<KifuExport, string?> save, Action<KifuExport> copy)
    {
        Sheet.Add(new UiSection(32, y, Localization.Label(name), right: 624));
        return
        [
            Sheet.Add(new UiButton(32, y + 26, 288, 80, Localization.Label("export.file"), icon: Icon.Save) { Name = name + ".file", Clicked = Save }),
            Sheet.Add(new UiButton(336, y + 26, 288, 80, Localization.Label("export.copy"), icon: Icon.Scroll) { Name = name + ".copy", Clicked = Copy }),
        ];

        void Save()
        {
            string? path = save(_export!);
            _failure.Active = path is null;
            if (path is null) return;
            Close();
            Parent!.Add(new Done(path)).Open();
        }

        void Copy()
        {
            copy(_export!);
            Close();
            UiToast.Show(Localization.Label("export.copied"));
        }
    }

    private sealed class Done : UiDialog
    {
        public Done(string path) : base(32, 460, 656, 356, Localization.Label("export.done"))
        {
            Sheet.Add(new PathCard(32, 104, path));
            AddEnd(this, Path.GetDirectoryName(path)!);
            Closed += Destroy;
        }
    }

    /// <summary>A path in up to three lines. Of a longer one the end is shown, which tells most.</summary>
    private sealed class PathCard(float x, float y, string path) : Node(x, y, 592, 104)
    {
        private static readonly TextFormat Lines = new(20, Font.Sans, 560, TextAlign.Left, TextFit.Wrap, 28);

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(Box, 12, Palette.Rgb(0xF3EBDB));
            var layout = TextLayout.Of(path, Lines);
            for (int cut = 8; layout.Height > 3 * 28 + 1; cut += 8) layout = TextLayout.Of("…" + path[cut..], Lines);
            layout.Draw(canvas, 16, Height / 2, Palette.Ink);
        }
    }
}
