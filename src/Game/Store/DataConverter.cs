using MessagePack;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>A record in one text of the store: its MessagePack bytes as decimal numbers joined by ",".</summary>
public static class DataConverter
{
    public const string AddKey = "_DataConverter";

    public static string MasterDataMpoKey => AtServer("MasterDataMpoKey" + AddKey);

    public static void Save<T>(string key, T record) => SetNow(key, string.Join(',', MessagePackSerializer.Serialize(record)));

    /// <summary>Null when nothing is stored.</summary>
    /// <exception cref="FormatException">The text is no list of bytes.</exception>
    /// <exception cref="OverflowException">The text is no list of bytes.</exception>
    /// <exception cref="MessagePackSerializationException">The bytes are no such record.</exception>
    public static T? Load<T>(string key)
    {
        var text = Text(key);
        return text == "" ? default : MessagePackSerializer.Deserialize<T>(Array.ConvertAll(text.Split(','), byte.Parse));
    }

    public static void Reset(string key) => SetNow(key, "");
}
