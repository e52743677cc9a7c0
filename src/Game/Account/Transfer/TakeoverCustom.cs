using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;
using VK;

namespace Shogi.Game.Account;

/// <summary>The calls that keep a save at the server and fetch it from there. Each ends on the main thread; null or false is a failure.</summary>
public static class TakeoverCustom
{
    public static string Uid { get => SaveData.TransferUid; set => SaveData.TransferUid = value; }
    public static string Name { get => SaveData.TransferName; set => SaveData.TransferName = value; }

    private static Field Account => ("generateId", SaveData.GenerateId);
    private static Field Version => ("savedata_ver", SaveData.SaveDataVer);

    /// <summary>This device no longer has a save at the server. Its own stays.</summary>
    public static void Forget() => (Uid, Name) = ("", "");

    public static async Task<bool> InsertData(string name, string password, string data)
    {
        var reply = (await Post("InsertData", Account, ("name", name), ("password", password), ("data", data), Version)).Reply;
        if (reply is { exists: true }) Log.Warning("InsertData : 同じ名前のデータが既に存在します");
        if (reply is not { exists: false, takeover: { uid.Length: > 0, name.Length: > 0 } record }) return false;
        (Uid, Name) = (record.uid, record.name);
        SaveData.Store.Flush();
        return true;
    }

    /// <summary>Asks what the stored uid is worth. <see cref="UsedTakeover.Check"/> also acts on it.</summary>
    public static async Task<UidVerdict> LoadData()
    {
        string uid = Uid;
        if (uid == "") return UidVerdict.NoUid;
        var answer = await Post("LoadFromUid", ("uid", uid));
        // Another save may have come meanwhile, of which this reply says nothing.
        if (uid != Uid) return UidVerdict.NoAnswer;
        if (answer.Reply is { isUid: true, takeover.name: { Length: > 0 } name }) Name = name;
        return answer switch
        {
            { Reply.isUid: true } => UidVerdict.Owner,
            { Reply.isUid: false } => UidVerdict.Retired,
            { Refused: true, Error: TransferRules.UnknownUid } => UidVerdict.Unknown,
            _ => UidVerdict.NoAnswer,
        };
    }

    /// <summary>Stores nothing: uid and secret of the answer belong to the save that came with them.</summary>
    public static Task<Answer<TakeoverCustomJson>> TransferData(string name, string password) =>
        Post("LoadFromNameAndPasswordNew", Account, ("name", name), ("password", password), Version);

    public static async Task<TakeoverCustomJson?> CheckName(string name) => (await Post("CheckName", ("name", name))).Reply;

    public static async Task<bool?> CheckPassword(string password) => (await AsOwner("CheckPassword", ("password", password)))?.isPassword;

    public static async Task<bool> UpdateData(string data) => await AsOwner("UpdateData", ("name", Name), ("data", data), Version) is not null;

    public static async Task<bool> UpdateName(string password, string newName)
    {
        if (await AsOwner("UpdateName", ("name", Name), ("password", password), ("newName", newName)) is not { takeover.name: { Length: > 0 } name }) return false;
        Name = name;
        return true;
    }

    public static async Task<bool> UpdatePassword(string password, string newPassword) =>
        await AsOwner("UpdatePassword", ("Name", Name), ("password", password), ("newPassword", newPassword)) is not null;

    /// <summary>Leaves this device's save at the server before another takes its place.</summary>
    public static Task<bool> SaveBeforeTakeOver() => Tell(Url.Takeover("SaveBeforeTakeOver"), Field.GenerateId, ("data", UserSaveData.Save().ToJSON()), Version);

    /// <summary>Says that the save has arrived, which makes the old device erase it.</summary>
    public static Task<bool> InsertTakeOverUser() =>
        Tell(Url.TakeOverUser("InsertTakeOverUser"), Field.GenerateId, ("language", User.SystemLanguage), ("appVer", ApplicationExtensions.Version),
            ("model", User.Model));

    /// <summary>At any sign that the save has left, the uid is checked: only that one road leads to an erasure.</summary>
    private static async Task<TakeoverCustomJson?> AsOwner(string action, params Field[] form)
    {
        var answer = await Post(action, [("uid", Uid), .. form]);
        if (answer is { Unknown: true } or { Reply.isUid: false } or { Error: TransferRules.UnknownUid }) await UsedTakeover.Check();
        return answer.Reply is { isUid: true } reply ? reply : null;
    }

    private static Task<Answer<TakeoverCustomJson>> Post(string action, params Field[] form) => new WebRequest(Url.Takeover(action), form).Send<TakeoverCustomJson>();

    private static async Task<bool> Tell(string url, params Field[] form) => (await new WebRequest(url, form).Send<MessagePackObjectBase>()).Reply is not null;
}
