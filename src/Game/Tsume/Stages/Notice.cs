using Shogi.Game.Ui;

namespace Shogi.Game.Tsume;

/// <summary>A few lines to read and close.</summary>
internal static class Notice
{
    /// <param name="key">Of the title; the text has ".text" after it.</param>
    public static MessageDialog Of(string key) =>
        new(Localization.Label(key), Localization.Label(key + ".text"), new MessageDialog.Answer(Localization.Label("common.close"), ButtonKind.Primary));
}
