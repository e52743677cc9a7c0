using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>
/// Lets what is kept for a server follow it to another address. Who answers at an address may change; the certificate that a line names tells for certain,
/// so each account has a note of the one with which it was last good.
/// </summary>
/// <remarks>
/// The values of an account lie in keys that end in "@" and a place: the server's address, with "#" behind it for an account that had to make room there.
/// They are only ever moved, never copied, within one frame and so in one write of the profile.
/// </remarks>
public static class ServerPlaces
{
    private const string AccountKey = "VK.User.GenerateId.Key@", CertificateKey = "CertificateSave@", UseKey = "CertificateUseSave@",
        OriginKey = "MovedFromSave@", NameKey = "ServerNameSave@";

    /// <summary>This very server is known to have the account, so no other can have it.</summary>
    public static bool IsProven => Text(CertificateKey + Here) == Certificate && Text(OriginKey + Here) == "";

    /// <summary>The server's first address, which goes on naming it for what can't be moved with the values. Empty at home.</summary>
    internal static string Name => NameOf(Here);

    private static string Here => SaveData.Server.Split('#')[0];

    /// <summary>What the server has to prove; empty when only its address counts.</summary>
    private static string Certificate => SaveData.Server.StartsWith("https:", StringComparison.Ordinal) ? SaveData.Server[Here.Length..].TrimStart('#') : "";

    /// <summary>Makes a line the profile's. An account that is known by the line's certificate comes along from the address last used with it.</summary>
    /// <param name="line">Address and fingerprint; empty for the server inside.</param>
    public static void Join(string line)
    {
        // Earlier versions have left no note.
        if (Int(UseKey + Here) == 0) Prove();
        SaveData.Server = line;
        if (Here != "" && !HasAccount(Here)) Take(int.MaxValue);
    }

    /// <summary>The server has answered that it knows the account.</summary>
    public static void Prove()
    {
        if (!HasAccount(Here)) return;
        SetOrDelete(CertificateKey + Here, Certificate);
        SetOrDelete(OriginKey + Here, "");
        Set(UseKey + Here, KeysFrom(UseKey).Where(static key => key != UseKey + Here).Select(static key => Int(key)).Append(0).Max() + 1);
    }

    /// <summary>
    /// The server doesn't know the account, which isn't proven: it goes back to where it may be known. If there is another that may be this server's, that
    /// one takes its place.
    /// </summary>
    public static void PutBack()
    {
        // Of the server's own, older and older ones are tried.
        int use = Text(CertificateKey + Here) == Certificate ? Int(UseKey + Here) : int.MaxValue;
        string origin = Text(OriginKey + Here);
        SetOrDelete(OriginKey + Here, "");
        Move(Here, Free(origin == "" ? Here + "#" : origin, HasAccount));
        Take(use);
    }

    /// <param name="before">Only an account that was last used before this one.</param>
    private static void Take(int before)
    {
        string? from = KeysFrom(AccountKey).Select(static key => key[AccountKey.Length..])
            .Where(place => Text(CertificateKey + place) == Certificate && Int(UseKey + place) < before && (Certificate != "" || place.TrimEnd('#') == Here))
            .MaxBy(static place => Int(UseKey + place));
        if (from is null) return;
        Move(from, Here);
        // Where it was last proven, however many addresses have been silent since.
        string origin = Text(OriginKey + Here, from);
        SetOrDelete(OriginKey + Here, origin == Here ? "" : origin);
    }

    private static void Move(string from, string to)
    {
        Set(NameKey + from, NameOf(from));
        foreach (string key in KeysAt(to)) SaveData.Store.Delete(key);
        foreach (string key in KeysAt(from))
        {
            SaveData.Put(key[..^from.Length] + to, SaveData.Store.All[key]);
            SaveData.Store.Delete(key);
        }
        SaveData.Store.FlushSoon();
    }

    private static bool HasAccount(string place) => Text(AccountKey + place) != "";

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
