using System.Data.Common;
using DbUp.Builder;

namespace Shogi.Server.Storage;

/// <summary>Where everything is kept. Its two kinds differ only in how they are opened and locked.</summary>
internal abstract class Database : IDisposable
{
    /// <summary>The column that numbers rows, for which the steps write $id$.</summary>
    protected abstract string IdColumn { get; }

    /// <summary>Makes a column of texts sort by their bytes, in whatever language the database was made. The steps write $bytewise$.</summary>
    protected abstract string Bytewise { get; }

    /// <summary>Null where only one writes at a time anyway.</summary>
    protected abstract string? AccountLock { get; }

    /// <summary>The column that tells where a row lies.</summary>
    protected abstract string RowPlace { get; }

    public async Task<T> Read<T>(Func<Sql, Task<T>> work)
    {
        await using var sql = new Sql(Open, GiveBack, AccountLock);
        return await work(sql);
    }

    /// <summary>One transaction, undone by any exception. Never begin another inside it.</summary>
    public virtual Task<T> Write<T>(Func<Sql, Task<T>> work) => Read(sql => sql.InTransaction(work));

    public Task Write(Func<Sql, Task> work) => Write(async sql =>
    {
        await work(sql);
        return true;
    });

    /// <summary>Deletes the rows with an older stamp, a few at a time, so that no call waits long. The column needs an index.</summary>
    public async Task DropBefore(string table, string column, long stamp)
    {
        const int batch = 2000;
        string drop = $"delete from {table} where {RowPlace} in (select {RowPlace} from {table} where {column} < @stamp limit {batch})";
        while (await Write(sql => sql.Execute(drop, new { stamp })) == batch) await Task.Yield();
    }

    /// <summary>
    /// Keeps a row of a table for this process alone. Null while another process has it. It is free again when its holder has ended, however that was.
    /// </summary>
    /// <param name="held">What an earlier call gave; a database that was away meanwhile may have forgotten it.</param>
    public abstract Task<IDisposable?> Hold(string table, int id, IDisposable? held);

    /// <summary>Makes the database or brings it up to date.</summary>
    public abstract Task Prepare();

    /// <summary>The database is away, full or damaged: no fault of the statement.</summary>
    public abstract bool IsOutage(Exception exception);

    public abstract void Dispose();

    protected abstract Task<DbConnection> Open();

    protected virtual ValueTask GiveBack(DbConnection connection) => connection.DisposeAsync();

    /// <summary>Runs the steps that this database has not seen, in the order of their names. The caller keeps other processes out meanwhile.</summary>
    protected void Upgrade(UpgradeEngineBuilder builder)
    {
        var result = builder.WithScriptsEmbeddedInAssembly(typeof(Database).Assembly).WithVariable("id", IdColumn).WithVariable("bytewise", Bytewise)
            .WithTransaction().LogToNowhere().Build().PerformUpgrade();
        if (!result.Successful) throw new IOException($"The schema could not be brought up to date {result.ErrorScript?.Name}: {result.Error.Message}", result.Error);
    }
}
