/*
 * Measures how many plain requests the published server handles and what each costs in processor
 * time. Run starts the server, Fill writes a crowd of accounts and a long history straight into
 * its database file, and Load lets a set of callers replay Caller.Visit until the time is up.
 * Secret ties the two together: Fill stores the hash of each account's secret, and Load sends the
 * secret itself, so no account has to register.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using System.Text;
using Dapper;
using Microsoft.Data.Sqlite;
using Shogi.Server.Tests;

namespace Shogi.Bench;

/// <summary>The published server on SQLite, over TLS, while players of a large crowd visit the title without a pause.</summary>
internal sealed class RestBenchmark : IBenchmark
{
    /// <summary>
    /// Accounts bounds both the filled ids and the random choice in Load. AtOnce is the number of
    /// callers, each of which has one call under way at a time.
    /// </summary>
    private const int Accounts = 100_000, Reports = 1_000_000, AtOnce = 32;

    public string Name => "rest";

    public void Run()
    {
        if (Published.Server is not { } program)
        {
            Console.WriteLine("This needs the published server: start it with bench/run");
            return;
        }
        var folder = Directory.CreateTempSubdirectory("shogi-rest-");
        using var server = new ServerProcess(folder.FullName) { Program = program };
        try
        {
            server.Start().GetAwaiter().GetResult();
            // Has to follow Start, since it inserts into tables that it does not create.
            Fill(Path.Combine(folder.FullName, "server.db"));
            // Every caller has an HttpClient of its own, so the callers share no connection.
            Caller[] callers = [.. Enumerable.Range(0, AtOnce).Select(_ => new Caller($"https://127.0.0.1:{server.Address.Port}", server.Fingerprint))];
            // An unmeasured run first, so that connections are open and code and caches are warm.
            // The processor time is read only after it.
            Load(callers, seconds: 5);
            var before = server.Process.TotalProcessorTime;
            const int seconds = 10;
            var calls = Load(callers, seconds);
            Console.WriteLine($"{calls.Count / seconds:N0} calls a second, {AtOnce} at once; "
                + $"the server: {(server.Process.TotalProcessorTime - before).TotalMicroseconds / calls.Count:F0} µs "
                + $"of processor time a call, {server.Process.WorkingSet64 / 1_000_000} MB");
            foreach (var action in calls.GroupBy(static call => call.Path, static call => call.Milliseconds))
            {
                // Each path is sorted by itself, as a slow action would otherwise hide among quick
                // ones.
                double[] times = [.. action.Order()];
                Console.WriteLine($"{action.Key,-42} median {times[times.Length / 2],5:F1} ms, 99 % {times[times.Length * 99 / 100],6:F1} ms");
            }
        }
        finally
        {
            // Ends the process before its folder goes, as it holds the database file open.
            server.Kill();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// Must give the same text for an account in Fill and in Load, or the server would not
    /// recognise the callers.
    /// </summary>
    private static string Secret(long account) => $"secret{account}";

    private static void Fill(string file)
    {
        using var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = file, Pooling = false }.ToString());
        database.Open();
        // Lets the insert below compute each secret's hash inside SQLite: lowercase hexadecimal
        // SHA-256 of its UTF-8 text, the form in which the secrets table is filled.
        database.CreateFunction("hash", static (long account) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(Secret(account)))));
        // History is spread over the last 1,000,000 seconds, one row a second. The remainder is
        // taken before abs, which keeps the result within 0 to 99,999 and spares abs the smallest
        // integer, on which SQLite's abs fails. The checkpoint at the end empties the write-ahead
        // log before the measuring.
        database.Execute("""
            pragma cache_size = -200000;
            with recursive n(i) as (select 1 union all select i + 1 from n where i < @Accounts) insert into accounts (id, generate_id) select i, hex(randomblob(16)) from n;
            insert into secrets (hash, account_id) select hash(id), id from accounts;
            with recursive n(i) as (select 1 union all select i + 1 from n where i < @Reports) insert into history (at, account_id, action, fields)
            select unixepoch() - @Reports + i, 1 + abs(random() % @Accounts), 'InsertSakinGet', '{"type_id":1,"get_num":5,"rest_num":50,"app_ver":"5.9.0","debug":0}' from n;
            pragma wal_checkpoint(truncate);
            """, new { Accounts, Reports }, commandTimeout: 600);
    }

    private static List<(string Path, double Milliseconds)> Load(Caller[] callers, int seconds)
    {
        var running = Stopwatch.StartNew();
        return [.. Task.WhenAll(callers.Select(caller => Task.Run(async () =>
        {
            List<(string, double)> calls = [];
            // The time is checked between visits only, so a visit that has begun is finished and
            // each path gets equally many calls.
            while (running.Elapsed.TotalSeconds < seconds)
            {
                // The upper bound is exclusive, hence the + 1: ids run from 1 to 100,000. A new
                // account for each visit keeps the server from answering for the same few players.
                string secret = Secret(Random.Shared.Next(1, Accounts + 1));
                foreach (var (path, form) in Caller.Visit)
                {
                    long start = Stopwatch.GetTimestamp();
                    await caller.Call(path, form, secret);
                    calls.Add((path, Stopwatch.GetElapsedTime(start).TotalMilliseconds));
                }
            }
            // Each caller fills a list of its own and the lists are joined once all are done, so
            // no lock is needed.
            return calls;
        }))).Result.SelectMany(static calls => calls)];
    }
}
