using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// The account and this installation.
public static partial class SaveData
{
    public static string UserName { get => Text("RankingUserNameSave"); set => Set("RankingUserNameSave", value); } // empty until the player gives one
    public static string OldGenerateId { get => Text("OldGenerateIdSave"); set => Set("OldGenerateIdSave", value); } // the first id seen on this machine
    public static string GenerateIdHistory { get => Text("GenerateIdHistorySave"); set => Set("GenerateIdHistorySave", value); } // every id this save has had, each as id_0,
    public static string OldSaveDataGenerateId { get => Text("OldSaveDataGenerateIdKeySave"); set => Set("OldSaveDataGenerateIdKeySave", value); } // the id this machine had before it took over another save
    public static int DeleteAccountStatus { get => Int(AtServer("DeleteAccountStatusSave")); set => Set(AtServer("DeleteAccountStatusSave"), value); } // 0 none, 1 deletion asked for, 2 deleted
    public static int TermsOfServiceCheck { get => Int("TermsOfServiceCheckSave"); set => Set("TermsOfServiceCheckSave", value); } // 1 once a name was registered for online play
    public static string InstallTime { get => Text("wGtVy8LgdEyR"); set => Set("wGtVy8LgdEyR", value); } // when the server made the account
    public static int LanguageKey { get => Choice("LanguageKeySave", 2, -1); set => Set("LanguageKeySave", value); } // 0 Japanese, 1 English, 2 Chinese; -1 leaves it to the system
}
