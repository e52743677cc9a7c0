/*
 * Keeps tests apart by giving each instance storage of its own. With Postgres set, Make creates a
 * schema with a random name and Address points the server to it; otherwise Make writes a copy of
 * an SQLite file, built once per process, into Folder. Nothing is there before Make, and
 * DisposeAsync removes schema and folder, so the server has to be stopped first.
 */
using Shogi.Server.Storage;

namespace Shogi.Server.Tests;

/// <summary>A database for one test: an SQLite file, or a schema of the PostgreSQL that SHOGI_TEST_DATABASE names.</summary>
internal sealed class TestDatabase : IAsyncDisposable
{
    private static readonly string? Postgres = Environment.GetEnvironmentVariable("SHOGI_TEST_DATABASE") is { Length: > 0 } address ? address : null;

    /// <summary>The schema is made once and copied.</summary>
    private static readonly Lazy<Task<byte[]>> Empty = new(static () => Task.Run(static async () =>
    {
        var folder = Directory.CreateTempSubdirectory("shogi-server-");
        using (var database = new SqliteDatabase(folder.FullName)) await database.Prepare();
        // The using has closed the database by now; an open one could still hold writes outside
        // this file.
        byte[] file = File.ReadAllBytes(Path.Combine(folder.FullName, SqliteDatabase.FileName));
        folder.Delete(recursive: true);
        return file;
    }));

    private readonly string _schema = $"test_{Guid.NewGuid():N}";
    private bool _made;

    public static bool IsPostgres => Postgres is not null;

    public string Folder { get; } = Directory.CreateTempSubdirectory("shogi-server-").FullName;
    public string? Address => Postgres is null ? null : $"{Postgres}?searchpath={_schema}";

    public async Task Make()
    {
        // Every start of the server comes through here, and a restart must find its data again.
        if (_made) return;
        _made = true;
        if (IsPostgres) await OnPostgres($"create schema {_schema}");
        else File.WriteAllBytes(Path.Combine(Folder, SqliteDatabase.FileName), await Empty.Value);
    }

    public async ValueTask DisposeAsync()
    {
        if (_made && IsPostgres) await OnPostgres($"drop schema {_schema} cascade");
        Directory.Delete(Folder, recursive: true);
    }

    private static async Task OnPostgres(string statement)
    {
        using var database = new PostgresDatabase(Postgres!);
        await database.Write(sql => sql.Execute(statement));
    }
}
