/*
 * Writes a finished online game as one record per seat and keeps the search by name and the
 * opening statistics in step with it. Add works out what each side built, inserts the record,
 * points the player's name at it and passes the same openings on to OpeningStore. All of it goes
 * through the caller's Sql. Tidy later drops records by the stamp that Add gave them.
 */
using Shogi.Rules;
using Shogi.Server.Hub;
using Shogi.Server.Openings;

namespace Shogi.Server.Records;

/// <summary>Keeps the records of online games. Only the hub writes them, so a row proves that its account has played that game.</summary>
internal sealed class RecordStore(OpeningStore openings, ServerClock clock) : IChore
{
    /// <summary>A name as it is searched for.</summary>
    public static string NameKey(string name) => name.ToLowerInvariant();

    public async Task Add(Sql sql, FinishedGame game)
    {
        // The position before the first move depends on the handicap, and the openings are
        // recognised by playing on from it.
        var start = new GameProgram(game.Setup.Teai).kyokumen;
        foreach (var (side, player, outcome) in game.Sides)
        {
            // Any outcome other than Won counts as not won.
            var played = PlayedOpenings.Of(start, game.Moves, side, outcome == Outcome.Won);
            // The new id is needed for the name below. Ids are joined as "3,17", the form in which
            // RecordActions looks for one opening between commas; they are stored unfiltered,
            // while the statistics take only KnownIds.
            long record = await sql.First<long>("""
                insert into online_records (play_id, play_order, account_id, name, rank, rate, avatar, platform, result, reason, by_absence, among_friends,
                    komaoti_type, kifu, play_count, play_time, senkei_id, at)
                values (@PlayId, @side, @Account, @Name, @Rank, @Rate, @Icon, @Platform, @outcome, @Reason, @ByAbsence, @AmongFriends,
                    @Teai, @Kifu, @Count, @seconds, @ids, @Stamp)
                returning id
                """, new
            {
                game.Setup.PlayId,
                side,
                player.Account,
                player.Profile.Name,
                player.Profile.Rank,
                player.Profile.Rate,
                player.Profile.Icon,
                player.Platform,
                outcome,
                game.Verdict.Reason,
                game.Progress.ByAbsence,
                game.Setup.AmongFriends,
                game.Setup.Teai,
                game.Progress.Kifu,
                game.Moves.Count,
                seconds = (int)Math.Round(game.Progress.Played),
                ids = string.Join(',', played.Ids),
                clock.Stamp,
            });
            // There is one row per account and name, moved on to the newest record. After a change
            // of name the old one still leads to the last game played under it.
            await sql.Execute("""
                insert into record_names (record_id, account_id, name_key) values (@record, @Account, @key)
                on conflict (account_id, name_key) do update set record_id = excluded.record_id
                """, new { record, player.Account, key = NameKey(player.Profile.Name) });
            await openings.AddOnlineGame(sql, game.Setup.PlayId, player.Account, played);
        }
    }

    public Task Tidy(Database database) => database.DropBefore("online_records", "at", clock.StampBefore(Housekeeping.Kept));
}
