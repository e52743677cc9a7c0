/*
 * Measures how fast a server answers lists and searches over a large store of games. Run starts a
 * server process, fills its database directly through Fill while that process is up, and then
 * Measure asks in the name of one registered account. Measure hands each kind of question to Time,
 * which repeats it one call after another and prints the spread, while Ask turns an empty answer
 * into a failure. The order matters: Fill only inserts, so the server must have started and the
 * tables must exist before it runs.
 */
using System.Data.Common;
using System.Diagnostics;
using Dapper;
using Microsoft.Data.Sqlite;
using Npgsql;
using Shogi.Server.Tests;
using Shogi.Wire;

namespace Shogi.Bench;

/// <summary>
/// Lists and searches among a million stored games, over TLS. On SQLite, or on the empty PostgreSQL that SHOGI_TEST_DATABASE names:
/// tests/Server/on-postgres sets one up.
/// </summary>
internal sealed class BrowserBenchmark : IBenchmark
{
    /// <summary>
    /// A game fills two seats and each seat is a row of its own, so 1,000,000 games make 2,000,000
    /// records. Every record is entered under opening 264 and under one of the 50 others, which
    /// gives each of those 40,000 records. Rounds counts the measured calls only.
    /// </summary>
    private const int Accounts = 100_000, Games = 1_000_000, Openings = 50, Rounds = 200;

    /// <summary>Has played every hundredth game.</summary>
    private const int Busiest = 1;

    public string Name => "browser";

    public void Run()
    {
        // Without the variable the data lies in server.db in the temporary folder and goes with
        // it. With it, the rows are written to the database named there, and nothing here removes
        // them afterwards.
        string? postgres = Environment.GetEnvironmentVariable("SHOGI_TEST_DATABASE");
        var folder = Directory.CreateTempSubdirectory("shogi-browser-");
        using var server = new ServerProcess(folder.FullName, postgres is null ? [] : ["--database", postgres]);
        try
        {
            server.Start().GetAwaiter().GetResult();
            // The connection is closed before the first question, so the filling does not share
            // the database with the calls that are timed.
            using (var database = Connect(postgres, folder.FullName)) Fill(database);
            Measure(server.Address).GetAwaiter().GetResult();
        }
        finally
        {
            // The process has to end before its folder is deleted, as it keeps files open there.
            server.Kill();
            folder.Delete(recursive: true);
        }
    }

    /// <summary>
    /// The PostgreSQL address must carry a port, and a user and password parted by a colon, for
    /// both parts of the split are used. Its path loses the leading slash: /games names the
    /// database games.
    /// </summary>
    private static DbConnection Connect(string? postgres, string folder)
    {
        // Without pooling, disposing the connection really closes the file, so no handle is left
        // when the folder is deleted.
        if (postgres is null) return new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = Path.Combine(folder, "server.db"), Pooling = false }.ToString());
        var address = new Uri(postgres);
        string[] user = address.UserInfo.Split(':');
        return new NpgsqlConnection($"Host={address.Host};Port={address.Port};Username={user[0]};Password={user[1]};Database={address.AbsolutePath[1..]}");
    }

    /// <summary>All names begin alike, which is the worst that a search can meet.</summary>
    private static void Fill(DbConnection database) => database.Execute(FormattableString.Invariant($"""
        {(database is SqliteConnection ? "pragma cache_size = -500000;" : "")}
        with recursive n(i) as (select 1 union all select i + 1 from n where i < {Accounts}) insert into accounts (id, generate_id) select i + {Accounts}, 'id' || i from n;
        with recursive n(i) as (select 0 union all select i + 1 from n where i < {2 * Games - 1}),
            seats as (select i, case when i % 200 = 0 then {Busiest} else 2 + cast(i as bigint) * 7919 % {Accounts - 1} end as player from n)
        insert into online_records (id, play_id, play_order, account_id, name, rank, rate, avatar, platform, result, reason, by_absence, among_friends,
            komaoti_type, kifu, play_count, play_time, senkei_id, at)
        select i + 1, 'a-room-with-a-long-name-' || (i / 2) || '_1', i % 2, player + {Accounts}, 'Player' || player, 12, 700, '11_2_6_5_0_0_1_1_1_-1_0_', 0, i % 2, 0, false, false,
            0, @kifu, 100, 600, (1 + i % {Openings}) || ',264', {DateTimeOffset.UtcNow.ToUnixTimeSeconds() - 2 * Games} + i from seats;
        insert into record_names (record_id, account_id, name_key) select max(id), account_id, lower(name) from online_records group by account_id, lower(name);
        insert into opening_games (id, play_id, account_id, at) select id, play_id, account_id, at from online_records;
        insert into opening_uses (senkei_id, game_id) select 1 + (id - 1) % {Openings}, id from opening_games;
        insert into opening_uses (senkei_id, game_id) select 264, id from opening_games;
        {(database is SqliteConnection ? "pragma wal_checkpoint(truncate);" : "analyze;")}
        """), new { kifu = string.Concat(Enumerable.Repeat("7776FU", 100)) }, commandTimeout: 1800);

    private static async Task Measure(Uri server)
    {
        var account = await ScriptedAccount.Register(server, "Visitor");
        // Rounds 0 to 200 ask for id2 to id19402, a different player each time. All of these
        // exist, with about twenty records each.
        await Time("a page of a player", i => Ask("GetOnlineRecordListDays", ("generate_id", $"id{2 + i * 97}")));
        // Seats 0, 200, 400 and so on belong to player 1, which makes 10,000 of the two million.
        // The second id changes with each round, and the page runs from 0 to 9.
        await Time("a page of 10,000 own games", i => Ask("GetOnlineRecordListGenerateIDHst", ("generateIdHstJoin", $"id{Busiest}_0,id{2 + i}_0,"), ("page", i % 10)));
        await Time("a search by opening, both calls", async i =>
        {
            // Every fourth round takes the opening that all records share, the others one of 1 to
            // 50: round 4 asks for 264, round 5 for 6.
            int id = i % 4 == 0 ? 264 : 1 + i % Openings;
            var games = await account.Call<SenkeiJson>(server, "/Senkei/GetSenkeiIdList", ("senkei_id", id));
            // The second call needs the play ids that the first one found, so both are timed as
            // one round.
            await Ask("GetOnlineRecordPlayIdList", ("play_id_list", string.Join(',', games.senkeiList!.Select(static game => game.play_id))), ("senkei_id", id), ("page", i % 10));
        });
        // Every stored name key starts with "player", so this one letter matches all of them.
        await Time("a search by one letter", _ => Ask("GetOnlineRecordListMatchName", ("name", "p")));
        await Time("a search by most of a name", i => Ask("GetOnlineRecordListMatchName", ("name", $"player{100 + i}")));
        // The highest id asked for is 1 + 200 * 9001 = 1,800,201, still within the 2,000,000
        // records.
        await Time("the moves of a game", i => Ask("GetOnlineRecordKifuListAddPlatform", ("id", 1 + i * 9001)));

        // The caller's fields stand before the defaults, and DistinctBy keeps the first of each
        // name: a given page replaces page 0, while the other defaults are filled in. The records'
        // times reach back 2,000,000 seconds, about 23 days, and so lie within the 90 days.
        async Task Ask(string action, params (string Name, object Value)[] fields)
        {
            (string, object)[] form = [.. fields.Concat([("page", 0), ("days", 90), ("komaoti_type_max", 17)]).DistinctBy(static field => field.Item1)];
            if ((await account.Call<OnlineRecordJson>(server, "/OnlineRecord/" + action, form)).onlineRecordList is not { Count: > 0 })
                throw new InvalidOperationException($"{action} has found nothing");
        }
    }

    private static async Task Time(string what, Func<int, Task> call)
    {
        // Holds Rounds values in the end, as round 0 is run but not kept. With 200 of them sorted,
        // index 0 is the least, 100 the median and 190 the 95 % mark.
        List<double> times = [];
        for (int i = 0; i <= Rounds; i++)
        {
            long start = Stopwatch.GetTimestamp();
            await call(i);
            // The first call compiles.
            if (i > 0) times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        times.Sort();
        Console.WriteLine($"{what,-34} least {times[0],4:F1} ms, median {times[Rounds / 2],5:F1} ms, 95 % {times[Rounds * 95 / 100],5:F1} ms (target 20)");
    }
}
