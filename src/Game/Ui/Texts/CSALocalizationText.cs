using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Tells where exported records are saved.</summary>
public static class CSALocalizationText
{
    public static TextSource For(string folder) => Localization.Label("parts.saved", folder);
}
