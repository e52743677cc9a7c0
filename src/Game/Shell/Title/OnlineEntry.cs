/*
 * Opens the dialog of the first gate that bars an online search, or starts the search through
 * TitleHooks when none does.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Shell;

/// <summary>The gates before a search for an opponent that starts on the title. Each has its dialog.</summary>
public sealed class OnlineEntry
{
    public required MessageDialog onlinePenaltyDialog { get; init; }
    public required MaintenanceManager maintenanceDialog { get; init; }
    public required MessageDialog updateDialog { get; init; }
    public required NameDialog registerNameDialog { get; init; }

    public void FindInternetMatch()
    {
        // The order decides what a player with several obstacles sees: one who is locked out and
        // has no name gets only the penalty dialog. Without a search hook the last branch does
        // nothing.
        if (TitleHooks.IsLockedOut()) onlinePenaltyDialog.Open();
        else if (SaveData.OnlineMaintenance == 1 || SaveData.GenerateId.Length == 0) maintenanceDialog.Open();
        else if (SaveData.OnlineLocalVersion < SaveData.OnlineServerVersion) updateDialog.Open();
        else if (SaveData.UserName.Length == 0) registerNameDialog.Open();
        else TitleHooks.FindInternetMatch?.Invoke();
    }
}
