using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Account;

/// <summary>How something has ended, with one button.</summary>
internal static class AccountNotice
{
    /// <param name="key">Of the heading; the text's is that with ".text".</param>
    public static void Show(string key, params object[] values) => new MessageDialog(
        Localization.Label(key), new TextSource(() => Localization.GetText(key + ".text", values)),
        new MessageDialog.Answer(Localization.Label("common.close"), ButtonKind.Primary)).OpenOnce();
}
