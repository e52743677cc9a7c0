/*
 * Posts forms to a server over HTTP/2 and checks each reply, for benchmarks that need a light
 * client. Call sends one form, with the secret as a bearer token if there is one, and throws on a
 * bad status or on an error told inside the reply. Visit is a ready sequence of calls that
 * benchmarks replay through it. Each instance owns its HttpClient, and with it its connections,
 * until it is disposed.
 */
using System.Net;
using MessagePack;
using Shogi.Wire;

namespace Shogi.Bench;

/// <summary>Speaks to a server on this machine as a game does.</summary>
internal sealed class Caller(string address, string? fingerprint = null) : IDisposable
{
    /// <summary>What a known player's start and visit of the title ask and tell.</summary>
    public static readonly (string Path, string Form)[] Visit =
    [
        ("/User/LoginNew", "appVer=5.9.0&model=bench"),
        ("/MasterData/GetMasterData", "debug=0&avatarVersion=9999&avatarSetVersion=9999&userEventRewardVersion=9999&battleCardVersion=9999"),
        ("/General/GetGeneralList", "type=1"),
        ("/GameHistory/InsertDiamondGet", "type_id=3&get_num=5&rest_num=50&app_ver=5.9.0&debug=0&place_id=0&get_place="),
        ("/GameHistory/InsertOrUpdateUserDataDaily", "cpu=1&online=2&tsume=3&active_count=1&active_time=600&login_count=9&app_ver=5.9.0"),
    ];

    /// <summary>
    /// A TLS certificate is accepted if its fingerprint equals the expected one. Over plain http
    /// the callback is not asked, so the fingerprint may stay null there.
    /// </summary>
    private readonly HttpClient _http = new(new SocketsHttpHandler
    {
        UseProxy = false,
        SslOptions = { RemoteCertificateValidationCallback = (_, shown, _, _) => shown is not null && Shogi.Server.Hosting.Certificates.Fingerprint(shown) == fingerprint },
    });

    /// <summary>Throws unless the call succeeds; gives the secret that came with the reply.</summary>
    public async Task<string?> Call(string path, string form, string? secret)
    {
        // The exact version rules out a fall back to HTTP/1.1: a server that does not speak HTTP/2
        // makes the call fail instead of being measured differently.
        using var request = new HttpRequestMessage(HttpMethod.Post, address + Protocol.Root + path)
        {
            Content = new StringContent(form, null, "application/x-www-form-urlencoded"),
            Version = HttpVersion.Version20,
            VersionPolicy = HttpVersionPolicy.RequestVersionExact,
        };
        if (secret is not null) request.Headers.Authorization = new("Bearer", secret);
        using var response = await _http.SendAsync(request);
        var reply = MessagePackSerializer.Deserialize<MessagePackObjectBase>(await response.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync());
        // A refusal can arrive with a successful status, so the error text in the body has to be
        // looked at too.
        if (reply.error is { Length: > 0 }) throw new InvalidOperationException($"{path}: {reply.error}");
        // Gives null when the reply carries no secret.
        return response.Headers.TryGetValues(Protocol.SecretHeader, out var values) ? values.First() : null;
    }

    public void Dispose() => _http.Dispose();
}
