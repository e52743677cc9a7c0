using System.Data.Common;
using DbUp;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Shogi.Server.Storage;

/// <summary>One file, for one machine.</summary>
internal sealed class SqliteDatabase(string folder, bool checksFile = false) : Database
{
    public const string FileName = "server.db";

    private readonly string _source = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, FileName) }.ToString();

    /// <summary>SQLite lets writers wait by sleeping, which is ten times slower than this queue.</summary>
    private readonly SemaphoreSlim _writer = new(1);

    protected override string IdColumn => "integer primary key autoincrement";
    protected override string? AccountLock => null;
    protected override string RowPlace => "rowid";

    public override async Task<T> Write<T>(Func<Sql, Task<T>> work)
    {
        await _writer.WaitAsync();
        try { return await base.Write(work); }
        finally { _writer.Release(); }
    }

    public override async Task Prepare()
    {
        OwnFiles.MakeFolder(folder);
        using var alone = await OwnFiles.Lock(Path.Combine(folder, "schema.lock"));
        string path = Path.Combine(folder, FileName);
        try
        {
            using var connection = await Open();
            Run(connection, "pragma journal_mode = wal");
            if (checksFile && Run(connection, "pragma quick_check(1)") is not "ok") throw new DamagedDatabaseException(path);
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB)
        {
            throw new DamagedDatabaseException(path, exception);
        }
        Upgrade(DeployChanges.To.SqliteDatabase(_source));
    }

    public override bool IsOutage(Exception exception) =>
        exception is SqliteException { SqliteErrorCode: SQLITE_BUSY or SQLITE_READONLY or SQLITE_IOERR or SQLITE_CORRUPT or SQLITE_FULL or SQLITE_CANTOPEN or SQLITE_NOTADB };

    public override void Dispose()
    {
        using var connection = new SqliteConnection(_source);
        SqliteConnection.ClearPool(connection);
    }

    protected override Task<DbConnection> Open()
    {
        var connection = new SqliteConnection(_source);
        try
        {
            connection.Open();
            Run(connection, "pragma foreign_keys = on");
            Run(connection, "pragma synchronous = normal");
            return Task.FromResult<DbConnection>(connection);
        }
        catch
        {
            connection.Dispose();
            throw;
        }
    }

    private static object? Run(DbConnection connection, string pragma)
    {
        using var command = connection.CreateCommand();
        command.CommandText = pragma;
        return command.ExecuteScalar();
    }
}
