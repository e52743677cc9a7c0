namespace Shogi.Server.Tests;

/// <summary>Every test has a running server of its own, and fails when that logs an error.</summary>
public abstract class ServerTest : IAsyncLifetime
{
    private readonly HttpClient _http = Client.NewHttp();

    internal TestServer Server { get; } = new();

    /// <summary>Somebody without an account.</summary>
    internal Client Stranger => new(_http, Server);

    public virtual async ValueTask InitializeAsync() => await Server.Start();

    public virtual async ValueTask DisposeAsync()
    {
        _http.Dispose();
        await Server.DisposeAsync();
        Assert.Empty(Server.Errors);
    }

    /// <summary>Registers a player.</summary>
    internal async Task<Client> NewPlayer()
    {
        var reply = await Stranger.Post("/User/Register", ("language", "Japanese"), ("appVer", "5.9.0"), ("model", "test"));
        string id = reply.Read<UserJson>().user!.generateId!;
        long account = (await Server.Query<long>("select id from accounts where generate_id = @id", new { id })).Single();
        return Stranger with { Id = id, Account = account, Secret = reply.Header(Protocol.SecretHeader) };
    }

    /// <summary>Eight calls at the same moment, for what may happen only once.</summary>
    internal static Task<T[]> EightAtOnce<T>(Func<Task<T>> call) => Task.WhenAll(Enumerable.Range(0, 8).Select(_ => Task.Run(call)));
}
