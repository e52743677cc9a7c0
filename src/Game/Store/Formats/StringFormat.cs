using System.IO.Compression;
using MessagePack;

namespace Shogi.Game.Store;

/// <summary>An object as one short text: MessagePack, Deflate, Base64.</summary>
public static class StringFormat
{
    public static string Serialize<T>(T value) => BytesToString(MessagePackSerializer.Serialize(value));

    public static T Deserialize<T>(string text) => MessagePackSerializer.Deserialize<T>(StringToBytes(text));

    public static string BytesToString(byte[] bytes)
    {
        // The stream writes nothing at all when it is given nothing, and no bytes are no Deflate data.
        if (bytes.Length == 0) return "AwA=";
        var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal)) deflate.Write(bytes);
        return Convert.ToBase64String(packed.ToArray());
    }

    public static byte[] StringToBytes(string text)
    {
        using var deflate = new DeflateStream(new MemoryStream(Convert.FromBase64String(text)), CompressionMode.Decompress);
        var bytes = new MemoryStream();
        deflate.CopyTo(bytes);
        return bytes.ToArray();
    }
}
