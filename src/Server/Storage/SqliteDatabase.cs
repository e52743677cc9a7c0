/*
 * Keeps the data in one SQLite file and reuses its connections. Prepare comes first: under a lock
 * file it makes the folder and the database, checks them and upgrades the schema. From then on the
 * Read and Write of the base class take a connection through Open and hand it back through
 * GiveBack, which puts it on the idle stack. Writes queue at a semaphore, while reads go on beside
 * them.
 */
using System.Collections.Concurrent;
using System.Data.Common;
using DbUp;
using Microsoft.Data.Sqlite;
using static SQLitePCL.raw;

namespace Shogi.Server.Storage;

/// <summary>One file, for one machine.</summary>
internal sealed class SqliteDatabase(string folder, bool checksFile = false) : Database
{
    public const string FileName = "server.db";

    private readonly string _source = new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, FileName), Pooling = false }.ToString();

    /// <summary>SQLite lets writers wait by sleeping, which is ten times slower than this queue.</summary>
    private readonly SemaphoreSlim _writer = new(1);

    /// <summary>Open and set up. The driver's pool is not used: it is shared by the whole process, and takes connections back on a timer and on a guess.</summary>
    private readonly ConcurrentStack<DbConnection> _idle = [];

    private volatile bool _disposed;

    protected override string IdColumn => "integer primary key autoincrement";
    protected override string Bytewise => "collate binary";
    protected override string? AccountLock => null;
    /// <summary>
    /// SQLite gives a table this column by itself, unless it was made "without rowid"; DropBefore
    /// could not work on such a table.
    /// </summary>
    protected override string RowPlace => "rowid";

    /// <summary>
    /// The semaphore doesn't know who holds it, so a Write begun inside another would wait for
    /// ever. It orders the writers of this process only.
    /// </summary>
    public override async Task<T> Write<T>(Func<Sql, Task<T>> work)
    {
        await _writer.WaitAsync();
        try { return await base.Write(work); }
        finally { _writer.Release(); }
    }

    /// <summary>
    /// The open file is the lock, and the system closes it when the process ends. A stream that is
    /// still held stays good, so it is handed back as it is. If another process has the file open,
    /// the exception is swallowed and held stays null.
    /// </summary>
    public override Task<IDisposable?> Hold(string table, int id, IDisposable? held)
    {
        string path = Path.Combine(folder, $"{table}-{id}.lock");
        try { held ??= new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None); }
        catch (IOException) when (File.Exists(path)) { }
        return Task.FromResult(held);
    }

    public override async Task Prepare()
    {
        OwnFiles.MakeFolder(folder);
        // Held until the method ends, so that of two processes starting together the second finds
        // the schema already upgraded.
        using var alone = await OwnFiles.Lock(Path.Combine(folder, "schema.lock"));
        string path = Path.Combine(folder, FileName);
        // Left to SQLite the file could be read by every user of the machine.
        if (!File.Exists(path)) OwnFiles.WriteOnce(path, []);
        try
        {
            var connection = await Open();
            try
            {
                // The file itself remembers this mode, so it is set here once and not for each
                // connection in Open.
                Run(connection, "pragma journal_mode = wal");
                if (checksFile && Run(connection, "pragma quick_check(1)") is not "ok") throw new DamagedDatabaseException(path);
                // Leaving here still gives the connection back and frees the lock.
                if (IsUpToDate(connection)) return;
            }
            finally { await GiveBack(connection); }
        }
        catch (SqliteException exception) when (exception.SqliteErrorCode is SQLITE_CORRUPT or SQLITE_NOTADB)
        {
            // Opening a connection hardly looks at the file, so damage may show only at the first
            // statements above.
            throw new DamagedDatabaseException(path, exception);
        }
        Upgrade();
    }

    /// <summary>
    /// Only primary codes are compared. A broken constraint is not among them and counts as the
    /// statement's fault.
    /// </summary>
    public override bool IsOutage(Exception exception) =>
        exception is SqliteException { SqliteErrorCode: SQLITE_BUSY or SQLITE_READONLY or SQLITE_IOERR or SQLITE_CORRUPT or SQLITE_FULL or SQLITE_CANTOPEN or SQLITE_NOTADB };

    public override void Dispose()
    {
        // Set before the stack is emptied, since GiveBack looks at it after pushing.
        _disposed = true;
        while (_idle.TryPop(out var connection)) connection.Dispose();
    }

    protected override Task<DbConnection> Open()
    {
        if (_idle.TryPop(out var idle)) return Task.FromResult(idle);
        var connection = new SqliteConnection(_source);
        try
        {
            connection.Open();
            // This setting and the next belong to the connection, not to the file. One from the
            // idle stack has them already.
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

    protected override ValueTask GiveBack(DbConnection connection)
    {
        // Push first, then look: a connection pushed after Dispose has emptied the stack finds the
        // flag set and is closed here. The other way round it could stay open unnoticed.
        _idle.Push(connection);
        if (_disposed) Dispose();
        return default;
    }

    /// <summary>Spares nearly every start of the game the loading of the upgrader.</summary>
    private static bool IsUpToDate(DbConnection connection) =>
        Run(connection, "select 1 from sqlite_master where name = 'SchemaVersions'") is not null
        && Run(connection, "select group_concat(ScriptName, '/') from SchemaVersions") is string done
        && !typeof(Database).Assembly.GetManifestResourceNames().Except(done.Split('/')).Any();

    private void Upgrade() => Upgrade(DeployChanges.To.SqliteDatabase(_source));

    /// <summary>
    /// Gives the first column of the first row, or null without a row. A NULL in that row comes as
    /// DBNull, so group_concat over an empty table is no string and leads to the upgrade.
    /// </summary>
    private static object? Run(DbConnection connection, string statement)
    {
        using var command = connection.CreateCommand();
        command.CommandText = statement;
        return command.ExecuteScalar();
    }
}
