/*
 * Opens a two-button message on the root of the scenes, worded by the type; only the primary
 * button carries the caller's action.
 */
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>Asks before a favourite goes, or offers the list when it has no room.</summary>
internal static class TsumeFavoritesRemoveDialog
{
    public enum DisplayType
    {
        Unregister,
        NumLimit,
    }

    public static void Open(DisplayType type, Action confirmed)
    {
        bool full = type == DisplayType.NumLimit;
        var dialog = App.Current.Scenes.Root!.Add(new MessageDialog(
            Localization.Label("tsume.favorites"), Localization.Label(full ? "1427" : "1426"),
            new(Localization.Label("common.cancel")),
            new(Localization.Label(full ? "tsume.favorites.show" : "tsume.favorites.remove"), ButtonKind.Primary, confirmed)));
        // Hooked up before opening, because each call adds a new dialog to the root and a closed
        // one would otherwise stay there.
        dialog.Closed += dialog.Destroy;
        dialog.Open();
    }
}
