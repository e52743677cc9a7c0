using System.Data.Common;
using Dapper;

namespace Shogi.Server.Storage;

/// <summary>
/// The database for the length of one piece of work. Statements are the same for SQLite and PostgreSQL, and values are always bound.
/// A column such as account_id fills the property AccountId; rows are classes or records with init properties, not positional ones.
/// </summary>
internal sealed class Sql(Func<Task<DbConnection>> open, Func<DbConnection, ValueTask> giveBack, string? accountLock) : IAsyncDisposable
{
    private DbConnection? _connection;
    private DbTransaction? _transaction;

    static Sql() => DefaultTypeMap.MatchNamesWithUnderscores = true;

    /// <summary>Gives the number of rows changed.</summary>
    public async Task<int> Execute(string sql, object? values = null) => await (await Connection()).ExecuteAsync(sql, values, _transaction);

    public async Task<List<T>> Query<T>(string sql, object? values = null) => (await (await Connection()).QueryAsync<T>(sql, values, _transaction)).AsList();

    /// <summary>The first row, or its first column as a plain value; the type's default when there is none.</summary>
    public async Task<T?> First<T>(string sql, object? values = null) => await (await Connection()).QueryFirstOrDefaultAsync<T>(sql, values, _transaction);

    /// <summary>Until this transaction ends, every other that locks the same account waits.</summary>
    public Task LockAccount(long id) => accountLock is null ? Task.CompletedTask : Execute(accountLock, new { id });

    public async ValueTask DisposeAsync()
    {
        if (_connection is null) return;
        try
        {
            if (_transaction is not null) await _transaction.DisposeAsync();
        }
        catch
        {
            // Its transaction may still be open.
            await _connection.DisposeAsync();
            throw;
        }
        await giveBack(_connection);
    }

    internal async Task<T> InTransaction<T>(Func<Sql, Task<T>> work)
    {
        _transaction = await (await Connection()).BeginTransactionAsync();
        var result = await work(this);
        await _transaction.CommitAsync();
        return result;
    }

    private async ValueTask<DbConnection> Connection() => _connection ??= await open();
}
