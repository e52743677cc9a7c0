using MessagePack;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>A record in one cached text of the profile: its MessagePack bytes as decimal numbers joined by ",".</summary>
public static class DataConverter
{
    public const string AddKey = "_DataConverter";

    public static string MasterDataMpoKey => BesideServer("MasterDataMpoKey" + AddKey);

    public static void Save<T>(string key, T record) => SaveData.Store.SetCache(key, string.Join(',', MessagePackSerializer.Serialize(record)));

    /// <summary>Null when nothing is stored.</summary>
    /// <exception cref="FormatException">The text is no list of bytes.</exception>
    /// <exception cref="OverflowException">The text is no list of bytes.</exception>
    /// <exception cref="MessagePackSerializationException">The bytes are no such record.</exception>
    public static T? Load<T>(string key)
    {
        // Earlier versions kept it among the values, where it was written again with every save.
        if (SaveData.Store.Has(key))
        {
            SaveData.Store.SetCache(key, Text(key));
            SaveData.Store.Delete(key);
        }
        var text = SaveData.Store.GetCache(key);
        return text == "" ? default : MessagePackSerializer.Deserialize<T>(Array.ConvertAll(text.Split(','), byte.Parse));
    }

    public static void Reset(string key) => SaveData.Store.SetCache(key, "");
}
