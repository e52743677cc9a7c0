using MessagePack.Formatters;

namespace Shogi.Wire;

/// <summary>An element that nobody reads: only whether one stands there counts, whatever it is. It is sent as an empty list, which older games read.</summary>
internal sealed class PresenceFormatter : IMessagePackFormatter<bool>
{
    public void Serialize(ref MessagePackWriter writer, bool value, MessagePackSerializerOptions options)
    {
        if (value) writer.WriteArrayHeader(0);
        else writer.WriteNil();
    }

    public bool Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil()) return false;
        reader.Skip();
        return true;
    }
}
