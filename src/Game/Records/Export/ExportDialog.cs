/*
 * Saves or copies the record that Open was given, in either of two formats. AddFormat builds the
 * same pair of buttons for both and gets the format's own work as functions on KifuExport. A saved
 * file is announced in a second dialog with its path, a copy in a toast, and a failed save by a
 * line in this dialog, which then stays open.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Offers a record as KIF or CSA, in a file or on the clipboard, and tells where the files lie.</summary>
public sealed class ExportDialog : ColumnDialog
{
    private readonly UiText _failure;
    private KifuExport? _export;

    public ExportDialog() : base(Localization.Label("export.title"))
    {
        AddFormat("export.kif", static export => export.ExportKif(), static export => export.ClipBoardKifExport());
        AddFormat("export.csa", static export => export.ExportCsa(), static export => export.ClipBoardCsaExport());
        _failure = Body.Line(Localization.Label("export.failed"), 22, Palette.Shu, Font.SansBold, gap: 24);
        AddEnd(this, App.Current.Host.DataFolder, App.Current.Host.DataFolder);
    }

    public void Open(KifuExport export)
    {
        // Set before the dialog shows, because the buttons take it for granted. The failure line
        // may still be there from the last record.
        _export = export;
        _failure.Active = false;
        Open();
    }

    internal static UiButton FolderButton(string folder) => new(Localization.Label("export.folder"))
    {
        Clicked = () =>
        {
            if (!App.Current.Host.OpenFolder(folder)) UiToast.Fail("export.folder.failed");
        },
    };

    /// <summary>
    /// Ends both dialogs: the first names the data folder, the second the new file, while its
    /// button opens the folder around it.
    /// </summary>
    private static void AddEnd(ColumnDialog dialog, string path, string folder)
    {
        dialog.Body.Paragraph(CSALocalizationText.For(path), 21, Tone.Soft, gap: 24);
        dialog.Body.Buttons(FolderButton(folder), dialog.CloseButton());
    }

    private void AddFormat(string name, Func<KifuExport, string?> save, Action<KifuExport> copy)
    {
        Body.Put(new UiSection(0, 0, Localization.Label(name), right: Body.Width), 24);
        Body.Put(
            new UiAcross(
                new UiButton(Localization.Label("export.file"), icon: Icon.Save) { Name = name + ".file", Clicked = Save },
                new UiButton(Localization.Label("export.copy"), icon: Icon.Scroll) { Name = name + ".copy", Clicked = Copy }),
            10);

        void Save()
        {
            // The path is null when the file couldn't be written.
            string? path = save(_export!);
            _failure.Active = path is null;
            if (path is null) return;
            Close();
            // Hangs on the parent, not on this dialog, which has just closed. Each save makes a
            // new one, so it destroys itself once closed.
            var done = Parent!.Add(new ColumnDialog(Localization.Label("export.done")));
            AddEnd(done, path, Path.GetDirectoryName(path)!);
            done.Closed += done.Destroy;
            done.Open();
        }

        void Copy()
        {
            copy(_export!);
            Close();
            UiToast.Show(Localization.Label("export.copied"));
        }
    }
}
