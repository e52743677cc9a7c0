/*
 * Proves that a PostgreSQL backup can be restored and used, by running the manual's own pg_dump
 * and pg_restore lines. The test moves the server to a new database, dumps it, adds players,
 * restores over them and registers once more. Restart changes the database between a stop and a
 * start, since options are read only at a start; Run takes a command from the manual and points it
 * at the copy.
 */
using System.Diagnostics;
using Shogi.Server.Storage;

namespace Shogi.Server.Tests.Hosting;

/// <summary>Runs the commands that docs/server.md gives, as they stand there.</summary>
public sealed class BackupTests : ServerTest
{
    private readonly string _name = $"copy_{Guid.NewGuid():N}";

    [Fact]
    public async Task ARestoredPostgresTakesNewPlayers()
    {
        Assert.SkipUnless(TestDatabase.IsPostgres, "Only PostgreSQL needs more than a file");
        string home = Server.Options.Database!;
        try
        {
            // PostgreSQL refuses to create a database inside a transaction, so this call must not
            // open one.
            using (var database = new PostgresDatabase(home)) await database.Read(sql => sql.Execute($"create database {_name}"));
            // Emptying the query drops the search path, which names a schema that only the home
            // database has.
            await Restart(new UriBuilder(home) { Path = _name, Query = "" }.ToString());
            await NewPlayer();
            await Run("pg_dump");
            for (int i = 0; i < 2; i++) await NewPlayer();
            await Server.Stop();
            await Run("pg_restore");
            await Server.Start();
            await NewPlayer();
            // One player from the dump and one registered since. Four would mean that the restore
            // had kept the two who came after the dump.
            Assert.Equal(2, (await Server.Query<int>("select count(*) from accounts")).Single());
        }
        finally
        {
            // The server has to leave the copy first: PostgreSQL can't drop the database a
            // connection is using for the statement.
            await Restart(home);
            await Server.Get<Database>().Read(sql => sql.Execute($"drop database if exists {_name} with (force)"));
        }
    }

    private async Task Restart(string database)
    {
        await Server.Stop();
        Server.Options = Server.Options with { Database = database };
        await Server.Start();
    }

    private async Task Run(string program)
    {
        string manual = await File.ReadAllTextAsync(Path.Combine(AppContext.BaseDirectory, "../../../../../docs/server.md"), TestContext.Current.CancellationToken);
        // Single fails when the manual has no such line or several, so a changed manual shows up
        // here.
        string command = manual.Split('\n').Single(line => line.StartsWith($"    {program} ", StringComparison.Ordinal)).Replace(" shogi ", $" {_name} ", StringComparison.Ordinal);
        var address = new Uri(Server.Options.Database!);
        string[] user = address.UserInfo.Split(':');
        using var process = Process.Start(new ProcessStartInfo("bash", ["-c", command])
        {
            WorkingDirectory = Server.Options.DataFolder,
            Environment = { ["PGHOST"] = address.Host, ["PGPORT"] = $"{address.Port}", ["PGUSER"] = user[0], ["PGPASSWORD"] = user.ElementAtOrDefault(1) },
        })!;
        await process.WaitForExitAsync(TestContext.Current.CancellationToken);
        Assert.Equal(0, process.ExitCode);
    }
}
