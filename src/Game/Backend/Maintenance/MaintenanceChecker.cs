using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using VK;

namespace Shogi.Game.Backend;

/// <summary>The gate before the records and before the ranking, which the server's settings can close or keep for newer versions.</summary>
public static class MaintenanceChecker
{
    public enum CheckType { Ranking, Kifu }

    /// <summary>False after it has said, on the screen of now, why not.</summary>
    public static bool CanOpen(CheckType type)
    {
        if (Developer.DebugMode) return true;
        var (forcedUpTo, askedUpTo, closed, message) = type == CheckType.Kifu
            ? (SaveData.KifuForceUpdateAppVer, SaveData.KifuUpdateAppVer, SaveData.KifuMaintenance, "931")
            : (SaveData.RankingForceUpdateAppVer, SaveData.RankingUpdateAppVer, SaveData.RankingMaintenance, "932");
        if (Covers(forcedUpTo) || Covers(askedUpTo)) UpdateInduction(message, Covers(forcedUpTo)).OpenOnce();
        else if (closed == 1) new MaintenanceManager(Localization.Label("maintenance.title"), Localization.Label("maintenance.text")).OpenOnce();
        else return true;
        return false;
    }

    public static void TapUpdate()
    {
        if (ServerSave.StorePage is { } page) App.Current.Host.Open(page);
    }

    private static bool Covers(string version) => Version.TryParse(version, out var upTo) && upTo >= Version.Parse(ApplicationExtensions.Version);

    /// <summary>Where the operator has named no page, closing is all that can be offered.</summary>
    private static MessageDialog UpdateInduction(string message, bool forced)
    {
        List<MessageDialog.Answer> answers = [];
        if (!forced || ServerSave.StorePage is null) answers.Add(new(Localization.Label("common.close")));
        if (ServerSave.StorePage is not null) answers.Add(new(Localization.Label("maintenance.update"), ButtonKind.Primary, TapUpdate));
        return new MessageDialog(Localization.Label("title.update"), Localization.Label(message), [.. answers]);
    }
}
