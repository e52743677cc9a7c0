using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>Asks before a tag is reported, and reports it.</summary>
/// <param name="reported">Takes the tag out of sight.</param>
internal sealed class TagReportDialog(OnlineTagDto tag, Action reported) : MessageDialog(
    Localization.Label("tag.report.title"), Localization.Label("tag.report.text"), new(Localization.Label("common.cancel")),
    new(Localization.Label("report.send"), ButtonKind.Danger, () =>
    {
        TagLogs.Report(tag);
        UiToast.Show(Localization.Label("tag.reported"), ToastKind.Notice, Art.Icon.Alert);
        reported();
    }));
