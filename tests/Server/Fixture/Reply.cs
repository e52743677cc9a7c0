using System.Net;
using System.Net.Http.Headers;
using MessagePack;

namespace Shogi.Server.Tests;

internal sealed record Reply(HttpStatusCode Status, HttpResponseHeaders Headers, byte[] Body)
{
    /// <summary>Empty on success.</summary>
    public string Error => Status == HttpStatusCode.OK ? MessagePackSerializer.Deserialize<MessagePackObjectBase>(Body).error ?? "" : $"status {(int)Status}";

    /// <summary>The arrays as they are on the wire.</summary>
    public string Json => MessagePackSerializer.ConvertToJson(Body);

    public string? Header(string name) => Headers.TryGetValues(name, out var values) ? values.Single() : null;

    /// <summary>The record of a call that must have succeeded.</summary>
    public T Read<T>()
    {
        Assert.True(Error == "", Error);
        return MessagePackSerializer.Deserialize<T>(Body);
    }
}
