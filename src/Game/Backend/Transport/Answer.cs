using System.Net;

namespace Shogi.Game.Backend;

/// <summary>All that came of a request.</summary>
/// <param name="Reply">Null unless the request succeeded.</param>
/// <param name="Status">Null when no answer came.</param>
/// <param name="Error">Empty on success; else the server's reason, or what went wrong on the way.</param>
/// <param name="Secret">A new secret that came with the reply, or empty.</param>
public sealed record Answer<T>(T? Reply, HttpStatusCode? Status, string Error, string Secret = "") where T : class
{
    /// <summary>The server has read the request and said no.</summary>
    public bool Refused { get; init; }

    /// <summary>The server knows no account with the secret that was shown.</summary>
    public bool Unknown => Status == HttpStatusCode.Unauthorized;

    public override string ToString() => $"{Status} {Error}";
}
