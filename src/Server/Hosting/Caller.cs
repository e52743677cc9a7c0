namespace Shogi.Server.Hosting;

/// <summary>The account that a secret names.</summary>
internal sealed record Caller
{
    /// <summary>What the tables know the account by.</summary>
    public long Id { get; init; }

    /// <summary>What games know it by. It is public and proves nothing.</summary>
    public string GenerateId { get; init; } = "";

    /// <summary>The secret that was shown. While a save moves, its account has two.</summary>
    public string SecretHash { get; init; } = "";

    public bool Debug { get; init; }
    public bool Blocked { get; init; }
    public StatusCode Status { get; init; }
    public long CreatedAt { get; init; }

    public bool MayPlay => !Blocked && Status != StatusCode.deleted;
}
