using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// The server in use, and what the game needs to talk to it. None of it belongs into a log or a mail, and only the open calls into a snapshot.
public static partial class SaveData
{
    internal const string ServerKey = "ServerSave";
    internal const string OpenCallKey = "OpenCallSave_";
    private const string MovedKey = "SaveHasMovedSave";

    public static string Server { get => Text(ServerKey); set => SetOrDelete(ServerKey, value); } // address#fingerprint, empty at home
    public static string Secret { get => Text(AtServer("SecretSave")); set => SetOrDelete(AtServer("SecretSave"), value); } // proves the account

    public static string TransferUid { get => Text(AtServer("VK.Takeover.Uid")); set => SetOrDelete(AtServer("VK.Takeover.Uid"), value); } // this device owns a save at the server
    public static string TransferName { get => Text(AtServer("VK.Takeover.Name")); set => SetOrDelete(AtServer("VK.Takeover.Name"), value); } // the ID chosen for it
    public static bool SaveHasMoved { get => Flag(MovedKey); set => SetNow(MovedKey, value); } // to another computer, and the player doesn't know why this one has none
    public static string GoogleSignInId { get => Text(AtServer("asB2fnZXWyMxJfVHvyAnW8wfW6z7SWUW")); set => SetOrDelete(AtServer("asB2fnZXWyMxJfVHvyAnW8wfW6z7SWUW"), value); } // the linked platform account
    public static string SignInWithAppleUserId { get => Text("5yEfYFwvcnQJYrmFm3RnXHwtwvetNbtJ"); set => SetOrDelete("5yEfYFwvcnQJYrmFm3RnXHwtwvetNbtJ", value); } // no desktop has one
    public static string EditorUserId { get => Text(AtServer("zAM3WgveudYr7N4ai6vBBxpDaHDG7bSU")); set => SetOrDelete(AtServer("zAM3WgveudYr7N4ai6vBBxpDaHDG7bSU"), value); } // the account's id at the last sign-in
    public static bool SocialRateUnsent { get => Flag(AtServer("SocialRateUnsentSave")); set => SetNow(AtServer("SocialRateUnsentSave"), value); } // the link has not heard of the rating

    public static string OpenCallLoad(string name) => Text(AtServer(Key(OpenCallKey, name))); // a call whose reply has not been credited
    public static void OpenCallRecord(string name, string call) => SetOrDelete(AtServer(Key(OpenCallKey, name)), call);
    public static IEnumerable<string> OpenCallNames =>
        from key in Store.All.Keys
        where key.StartsWith(OpenCallKey, StringComparison.Ordinal)
        let name = key[OpenCallKey.Length..].Split('@')[0]
        where key == AtServer(Key(OpenCallKey, name))
        select name;
    public static int MasterVersionLoad(MasterTable table) => Int(AtServer($"Master{table}VersionSave"));
    public static void MasterVersionRecord(MasterTable table, int version) => Set(AtServer($"Master{table}VersionSave"), version);
}
