using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>The server may word the prompts, but only in Japanese.</summary>
internal static class PromptText
{
    public static TextSource Of(string japanese, string key) =>
        Language.IsJapanese && japanese.Length > 0 ? japanese : Localization.Label(key);
}
