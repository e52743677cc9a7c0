/*
 * Offers a new account a fixed set of missions for its first days, and remembers which of them the
 * game has reported as cleared. The constructor reads the terms from a JSON file and checks them,
 * so that faulty settings are refused there and not when a player asks. Clear stores the game's
 * flags as one bit mask for each account, and Of turns that mask and the terms into the reply.
 * Rewards are only described to the game here, not booked.
 */
using Shogi.Server.Settings;

namespace Shogi.Server.Missions;

/// <summary>The rewards of a newcomer's first days, and which missions the game has told to be cleared.</summary>
internal sealed class BeginnerMissions : IActions
{
    private const string File = "beginner-missions.json";
    /// <summary>
    /// All is the mask with every slot's bit set, 31 for five slots. Part is the item kind whose
    /// value is the id of an avatar part and not an amount.
    /// </summary>
    private const int Slots = 5, All = (1 << Slots) - 1, Part = 4;

    private readonly Terms _terms;
    private readonly ServerClock _clock;

    public BeginnerMissions(Content content, MasterData master, ServerClock clock)
    {
        (_terms, _clock) = (content.Read<Terms>(File), clock);
        Content.Check(_terms is { Days: >= 0 and <= 365, TicketsForOwnedPart: >= 0 }, File, "its numbers", "days go from 0 to 365, tickets from 0");
        Content.Check(_terms.Rewards.Count is >= 1 and <= Slots, File, "rewards", "there must be one to five");
        // The reward for all is appended to undergo the same checks. With two rewards the indexes
        // 0 and 1 are named "reward 1" and "reward 2", and index 2 is "allClear".
        foreach (var (index, reward) in _terms.Rewards.Append(_terms.AllClear).Index())
        {
            string entry = index < _terms.Rewards.Count ? $"reward {index + 1}" : "allClear";
            Content.Check(reward is { Item: >= 0 and <= Part, Value: > 0 }, File, entry, "the item goes from 0 to 4, the value from 1");
            // Only for a part must the value be a known id; for the other kinds any value above 0
            // will do.
            Content.Check(reward.Item != Part || master.Avatars.Rows.Any(part => part.id == reward.Value), File, entry, "no part has this id");
        }
    }

    public void Map(Routes routes) => routes.Write("/BeginnerMission/ClearBeginnerMission", Clear);

    /// <summary>Null once the caller's first days are over.</summary>
    public async Task<BeginnerMissionMasterMpo?> Of(Call call)
    {
        int seconds = _terms.Days * 86400;
        // Zero days switch these missions off. The last second still counts: with 7 days an age of
        // 604800 seconds gets a reply, 604801 gets null.
        if (seconds == 0 || _clock.Stamp - _clock.Past(call.Caller.CreatedAt) > seconds) return null;
        int cleared = await call.Sql.First<int>("select cleared from beginner_missions where account_id = @Id", new { call.Caller.Id });
        var master = new BeginnerMissionMasterMpo
        {
            id = _terms.Id,
            active = 1,
            duration_seconds = seconds,
            convert_ticket_num = _terms.TicketsForOwnedPart,
            user_beginner_mission_mpo = new() { clear_1 = Flag(0), clear_2 = Flag(1), clear_3 = Flag(2), clear_4 = Flag(3), clear_5 = Flag(4) },
        };
        // Only the full mask counts. A mask of 15 shows the first four missions as cleared and
        // leaves this at 0.
        master.user_beginner_mission_mpo.all_clear = cleared == All ? 1 : 0;
        (master.mission0_item_type, master.mission0_item_volume) = RewardOf(0);
        (master.mission1_item_type, master.mission1_item_volume) = RewardOf(1);
        (master.mission2_item_type, master.mission2_item_volume) = RewardOf(2);
        (master.mission3_item_type, master.mission3_item_volume) = RewardOf(3);
        (master.mission4_item_type, master.mission4_item_volume) = RewardOf(4);
        (master.all_clear_item_type, master.all_clear_item_volume) = _terms.AllClear;
        return master;

        // The shift is done before the "and": a mask of 5 gives 1 for slots 0 and 2, and 0 for the
        // others.
        int Flag(int slot) => cleared >> slot & 1;
    }

    /// <summary>
    /// The file may list fewer rewards than there are slots; the rest are sent as item 0 with value
    /// 0.
    /// </summary>
    private Reward RewardOf(int slot) => _terms.Rewards.ElementAtOrDefault(slot) ?? new(0, 0);

    private static Task Clear(Call call)
    {
        var flags = call.Form.Ints("clear_data", '_', Slots, 0, 1);
        // The new mask replaces the stored one and isn't merged with it, so the game has to send
        // all its flags each time. "1_0_1" becomes 1 + 0 + 4 = 5; a later "0_1" would leave 2.
        return call.Sql.Execute(
            "insert into beginner_missions (account_id, cleared) values (@Id, @cleared) on conflict (account_id) do update set cleared = excluded.cleared",
            new { call.Caller.Id, cleared = flags.Select(static (flag, slot) => flag << slot).Sum() });
    }

    private sealed record Terms(int Id, int Days, List<Reward> Rewards, Reward AllClear, int TicketsForOwnedPart);

    private sealed record Reward(int Item, int Value);
}
