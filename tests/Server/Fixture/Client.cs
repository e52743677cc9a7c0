using System.Globalization;
using System.Net;

namespace Shogi.Server.Tests;

/// <summary>Calls the server as a game would. <c>player with { Key = … }</c> sends a key along.</summary>
internal sealed record Client(HttpClient Http, TestServer Server)
{
    /// <summary>The public id.</summary>
    public string Id { get; init; } = "";

    /// <summary>The id in the tables.</summary>
    public long Account { get; init; }

    public string? Secret { get; init; }
    public string? Key { get; init; }

    /// <summary>Only wants to know what became of the call with that key.</summary>
    public bool Asks { get; init; }

    public string? ForwardedFor { get; init; }

    public static HttpClient NewHttp() => new(new SocketsHttpHandler { UseProxy = false })
    {
        DefaultRequestVersion = HttpVersion.Version20,
        DefaultVersionPolicy = HttpVersionPolicy.RequestVersionExact,
    };

    /// <summary>A call that must succeed.</summary>
    public async Task<T> Call<T>(string path, params (string Name, object Value)[] fields) where T : MessagePackObjectBase => (await Post(path, fields)).Read<T>();

    public Task Call(string path, params (string Name, object Value)[] fields) => Call<MessagePackObjectBase>(path, fields);

    /// <summary>A call that must be refused; gives the reason.</summary>
    public async Task<string> Refused(string path, params (string Name, object Value)[] fields)
    {
        var reply = await Post(path, fields);
        Assert.Equal(HttpStatusCode.OK, reply.Status);
        Assert.NotEqual("", reply.Error);
        return reply.Error;
    }

    public Task<Reply> Post(string path, params (string Name, object Value)[] fields) => Post(path,
        new FormUrlEncodedContent(fields.Select(static field => KeyValuePair.Create(field.Name, Convert.ToString(field.Value, CultureInfo.InvariantCulture)))!));

    public async Task<Reply> Post(string path, HttpContent body)
    {
        using var request = new HttpRequestMessage(HttpMethod.Post, new Uri(Server.Address, Protocol.Root + path))
        {
            Content = body,
            Version = Http.DefaultRequestVersion,
            VersionPolicy = Http.DefaultVersionPolicy,
        };
        if (Secret is not null) request.Headers.Authorization = new("Bearer", Secret);
        if (Key is not null) request.Headers.Add(Protocol.KeyHeader, Key);
        if (Asks) request.Headers.Add(Protocol.AskHeader, "true");
        if (ForwardedFor is not null) request.Headers.Add("X-Forwarded-For", ForwardedFor);
        using var response = await Http.SendAsync(request);
        return new Reply(response.StatusCode, response.Headers, await response.Content.ReadAsByteArrayAsync());
    }
}
