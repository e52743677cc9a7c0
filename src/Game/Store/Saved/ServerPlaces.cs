using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>
/// Lets what is kept for a server follow it to another address. Who answers at an address may change; the certificate that a line names tells for certain,
/// so each account has a note of the line with which it was last good.
/// </summary>
/// <remarks>
/// The values of an account lie in keys that end in "@" and a place: the server's address, with "#" behind it for an account that had to make room there.
/// All but the server's name are only ever moved, never copied, within one frame and so in one write of the profile.
/// </remarks>
public static class ServerPlaces
{
    private const string AccountKey = "VK.User.GenerateId.Key@", LineKey = "GoodLineSave@", UseKey = "GoodLineUseSave@", NameKey = "ServerNameSave@";

    /// <summary>How the keys begin of what proves an account, and of what no other can go on with.</summary>
    private static readonly string[] Proof = ["VK.User.GenerateId.Key", "SecretSave", "GoodLine"],
        Dealings = [.. Proof, "VK.Takeover.", SaveData.RoomKey, "GamePauseOnlineSave", SaveData.OpenCallKey], All = [""];

    /// <summary>Accounts that the server has said not to know since it was joined.</summary>
    private static string[] strange = [];

    /// <summary>The server's first address, which goes on naming it for what can't be moved with the values. Empty at home.</summary>
    internal static string Name => NameOf(Here);

    private static string Here => SaveData.Server.Split('#')[0];

    /// <summary>What the server has to prove; empty when only its address counts.</summary>
    private static string Certificate => SaveData.Server.StartsWith("https:", StringComparison.Ordinal) ? SaveData.Server[Here.Length..].TrimStart('#') : "";

    /// <summary>Makes a line the profile's. An account that is known by the line's certificate comes along from the address last used with it.</summary>
    /// <param name="line">Address and fingerprint; empty for the server inside.</param>
    public static void Join(string line)
    {
        // Earlier versions leave no note. Whether the account was ever good with their last line nobody knows, so the note names no address.
        if (line != SaveData.Server && HasAccount(Here) && GoodLine(Here) == "") Note($"#{Certificate}");
        SaveData.Server = line;
        strange = [];
        if (Here != "" && !HasAccount(Here)) Take();
    }

    /// <summary>The server has answered that it knows the account.</summary>
    public static void Prove()
    {
        if (!HasAccount(Here)) return;
        Note($"{Here}#{Certificate}");
        Set(UseKey + Here, KeysFrom(UseKey).Where(static key => key != UseKey + Here).Select(static key => Int(key)).Append(0).Max() + 1);
    }

    /// <summary>The server doesn't know the account: it is put aside, or back to where it was known. Another that may be this server's takes its place.</summary>
    /// <remarks>Where this very server has had it, only its data are others today. All that another account can go on with stays.</remarks>
    public static void PutBack()
    {
        strange = [.. strange, SaveData.GenerateId];
        string line = GoodLine(Here), to = Free(line.Split('#')[0] is not "" and var known ? known : Here, HasAccount);
        Move(Here, to, line == $"{Here}#{Certificate}" ? Dealings : All);
        Take();
    }

    /// <summary>
    /// A save moves over one server, and takes only the account there along. The user's key and what has been downloaded are this computer's too, so the
    /// names that lead to them stay as well.
    /// </summary>
    internal static bool StaysWhenASaveMoves(string key) => Is(Proof, key) ? key != AtServer(key.Split('@')[0]) : Is([NameKey], key);

    private static void Take()
    {
        string? from = KeysFrom(AccountKey).Select(static key => key[AccountKey.Length..])
            .Where(static place => !strange.Contains(Text(AccountKey + place))
                && (GoodLine(place).Split('#')[^1] is not "" and var certificate ? certificate == Certificate : place.TrimEnd('#') == Here))
            .MaxBy(static place => Int(UseKey + place));
        if (from is not null) Move(from, Here, All);
    }

    private static void Move(string from, string to, string[] kinds)
    {
        string name = NameOf(from);
        Set(NameKey + from, name);
        Set(NameKey + to, name);
        foreach (string key in KeysAt(from).Where(key => Is(kinds, key)))
        {
            SaveData.Put(key[..^from.Length] + to, SaveData.Store.All[key]);
            SaveData.Store.Delete(key);
        }
        SaveData.Store.FlushSoon();
    }

    private static bool Is(string[] kinds, string key) => Array.Exists(kinds, start => key.StartsWith(start, StringComparison.Ordinal));

    private static bool HasAccount(string place) => Text(AccountKey + place) != "";

    private static void Note(string line) => SetNow(LineKey + Here, $"{line} {SaveData.GenerateId}");

    /// <summary>Empty also when the note is about another account: an earlier version may have been used since.</summary>
    private static string GoodLine(string place) => Text(LineKey + place).Split(' ') is [var line, var account] && account == Text(AccountKey + place) ? line : "";

    /// <summary>Another server may have the address as its name, from before it moved.</summary>
    private static string NameOf(string place) => Text(NameKey + place) is not "" and var name
        ? name
        : Free(place, static name => KeysFrom(NameKey).Any(key => Text(key) == name));

    private static string Free(string name, Predicate<string> isTaken)
    {
        while (isTaken(name)) name += "#";
        return name;
    }

    private static string[] KeysFrom(string start) => [.. SaveData.Store.All.Keys.Where(key => key.StartsWith(start, StringComparison.Ordinal))];

    private static string[] KeysAt(string place) => [.. SaveData.Store.All.Keys.Where(key => key.EndsWith("@" + place, StringComparison.Ordinal))];
}
