namespace Shogi.Server.History;

/// <summary>A feature that counts one kind of report in tables of its own.</summary>
internal interface IHistoryListener
{
    /// <summary>Such as InsertGameNormal2.</summary>
    string Action { get; }

    /// <summary>Runs in the transaction that stores the report.</summary>
    Task Hear(Call call);
}
