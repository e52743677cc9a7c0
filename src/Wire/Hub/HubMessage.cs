namespace Shogi.Wire;

/// <summary>
/// One message of the hub's stream, a MessagePack array: a call [number, method, [arguments]], its reply [number, method, result]
/// or [number, method, nil, error], a call from the hub [method, argument].
/// </summary>
/// <param name="Number">Pairs a reply with its call; a call from the hub has none.</param>
public readonly record struct HubMessage(int? Number, HubMethod Method, ReadOnlyMemory<byte> Payload, string? Error)
{
    /// <summary>The names of the one gRPC method, a stream in both directions.</summary>
    public const string Service = "IRoomHub", Connect = "Connect";

    /// <summary>A call, with its arguments as a tuple, or a reply.</summary>
    public static byte[] Numbered<T>(int number, HubMethod method, T payload) => Pack((number, (int)method, payload));

    public static byte[] Failure(int number, HubMethod method, string error) => Pack((number, (int)method, Nil.Default, error));

    public static byte[] FromHub<T>(HubMethod method, T argument) => Pack(((int)method, argument));

    /// <exception cref="MessagePackSerializationException">It is no such array.</exception>
    public static HubMessage Parse(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            var reader = new MessagePackReader(bytes);
            int length = reader.ReadArrayHeader();
            if (length < 2) throw new MessagePackSerializationException("The message is too short");
            int? number = length > 2 ? reader.ReadInt32() : null;
            var method = (HubMethod)reader.ReadInt32();
            int start = (int)reader.Consumed;
            // A call's arguments are left unread: skipping them would follow a hostile sender to any depth.
            if (length <= 3) return new(number, method, bytes[start..], null);
            reader.ReadNil();
            return new(number, method, default, reader.ReadString() ?? "");
        }
        catch (Exception exception) when (exception is EndOfStreamException or OverflowException)
        {
            throw new MessagePackSerializationException("The message is damaged", exception);
        }
    }

    /// <exception cref="MessagePackSerializationException">The payload is something else.</exception>
    public T Read<T>() => MessagePackSerializer.Deserialize<T>(Payload, Protocol.Packing);

    private static byte[] Pack<T>(T value) => MessagePackSerializer.Serialize(value, Protocol.Packing);
}
