using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

// The server in use, and what the game needs to talk to it. None of it belongs into a snapshot, a log or a mail.
public static partial class SaveData
{
    internal const string ServerKey = "ServerSave";

    public static string Server { get => Text(ServerKey); set => SetOrDelete(ServerKey, value); } // address#fingerprint, empty at home
    public static string Secret { get => Text(AtServer("SecretSave")); set => SetOrDelete(AtServer("SecretSave"), value); } // proves the account

    public static string OpenCallLoad(string name) => Text(AtServer(Key("OpenCallSave_", name))); // a call whose reply has not been credited
    public static void OpenCallRecord(string name, string call) => SetOrDelete(AtServer(Key("OpenCallSave_", name)), call);
    public static int MasterVersionLoad(MasterTable table) => Int(AtServer($"Master{table}VersionSave"));
    public static void MasterVersionRecord(MasterTable table, int version) => Set(AtServer($"Master{table}VersionSave"), version);
}
