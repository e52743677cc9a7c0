/*
 * Speaks to a server under test as one account, by form posts and by a raw gRPC stream. Register
 * posts without a secret, takes the id from the reply's body and the secret from its header, and
 * then sends the profile through Info. Later requests go through Call, which hands the stored
 * secret to Post and the reply to Read. Posts share one static client, while a stream gets a
 * channel and a handler of its own. A failed HTTP status throws in Post, and a refusal told inside
 * a successful reply throws in Read.
 */
using System.Globalization;
using System.Net;
using Grpc.Core;
using Grpc.Net.Client;
using MessagePack;
using Shogi.Wire;

namespace Shogi.Server.Tests;

/// <summary>An account on a server of this machine, with what it takes to call that server.</summary>
internal sealed record ScriptedAccount(string Id, string Secret, string Name, int Rank, int Rate)
{
    /// <summary>
    /// Messages pass as the bytes they are, so whoever writes to the stream or reads from it does
    /// the packing.
    /// </summary>
    private static readonly Marshaller<byte[]> Bytes = Marshallers.Create<byte[]>(static message => message, static message => message);
    private static readonly Method<byte[], byte[]> Connect = new(MethodType.DuplexStreaming, HubMessage.Service, HubMessage.Connect, Bytes, Bytes);
    /// <summary>
    /// Accounts share this client, so a secret goes on the single request and not into the client's
    /// default headers. With the exact version policy, a server without HTTP/2 makes the call fail
    /// instead of falling back to an older version.
    /// </summary>
    private static readonly HttpClient Http = new(NewHandler()) { DefaultRequestVersion = HttpVersion.Version20, DefaultVersionPolicy = HttpVersionPolicy.RequestVersionExact };

    public string Icon { get; init; } = "";

    /// <summary>Registers, and sends the profile.</summary>
    public static async Task<ScriptedAccount> Register(Uri server, string name, int rank = 0, int rate = 250)
    {
        using var response = await Post(server, "/User/Register", null, [("language", "Japanese"), ("appVer", "5.9.0"), ("model", "script")]);
        var account = new ScriptedAccount((await Read<UserJson>(response)).user!.generateId!, response.Headers.GetValues(Protocol.SecretHeader).Single(), name, rank, rate);
        await account.Info(server);
        return account;
    }

    /// <summary>Sends the profile, and hears which hubs to use.</summary>
    public Task<OnlineInfoJson> Info(Uri server) => Call<OnlineInfoJson>(server, "/Online/GetOnlineInfoList", ("generate_id", Id), ("name", Name), ("rank", Rank), ("rate", Rate),
        ("count_all", 30), ("count_win", 16), ("win_consective", 2), ("tactics", 3), ("log_battle", "0_0,0_0,0_1,,,,,,,,"), ("icon", Icon), ("battle_card", 1));

    /// <exception cref="InvalidOperationException">The call is refused; the message is the reason.</exception>
    public async Task<T> Call<T>(Uri server, string path, params (string Name, object Value)[] fields) where T : MessagePackObjectBase
    {
        using var response = await Post(server, path, Secret, fields);
        return await Read<T>(response);
    }

    /// <summary>A bare stream to the hub, on a connection of its own that ends with it.</summary>
    public async Task<AsyncDuplexStreamingCall<byte[], byte[]>> Stream(Uri hub)
    {
        var channel = GrpcChannel.ForAddress(hub, new() { HttpHandler = NewHandler(), DisposeHttpClient = true });
        var call = channel.CreateCallInvoker().AsyncDuplexStreamingCall(Connect, null, new CallOptions([new("authorization", "Bearer " + Secret)]));
        await call.ResponseHeadersAsync;
        // The call is wrapped anew so that disposing it disposes the channel, and with that the
        // handler, which closes the connection.
        return new(call.RequestStream, call.ResponseStream, call.ResponseHeadersAsync, call.GetStatus, call.GetTrailers, channel.Dispose);
    }

    /// <summary>It talks to this machine alone, and there takes whatever certificate it is shown.</summary>
    private static SocketsHttpHandler NewHandler() => new()
    {
        UseProxy = false,
        SslOptions = { RemoteCertificateValidationCallback = static (stream, _, _, _) => stream is System.Net.Security.SslStream { TargetHostName: "127.0.0.1" or "localhost" } },
    };

    private static async Task<HttpResponseMessage> Post(Uri server, string path, string? secret, (string Name, object Value)[] fields)
    {
        // A message made by hand doesn't take up the client's default version, so both values are
        // copied. Numbers are written in the invariant culture, to read the same on a machine with
        // another locale.
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(server, Protocol.Root + path))
        {
            Content = new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, Convert.ToString(field.Value, CultureInfo.InvariantCulture)))!),
            Version = Http.DefaultRequestVersion,
            VersionPolicy = Http.DefaultVersionPolicy,
        };
        if (secret is not null) request.Headers.Authorization = new("Bearer", secret);
        return (await Http.SendAsync(request)).EnsureSuccessStatusCode();
    }

    private static async Task<T> Read<T>(HttpResponseMessage response) where T : MessagePackObjectBase
    {
        var reply = MessagePackSerializer.Deserialize<T>(await response.Content.ReadAsByteArrayAsync());
        return string.IsNullOrEmpty(reply.error) ? reply : throw new InvalidOperationException(reply.error);
    }
}
