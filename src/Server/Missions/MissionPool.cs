/*
 * Holds the missions that can be dealt, a list for each slot, and the reward for clearing them
 * all. The constructor reads them from a JSON file, checks them, leaves out those that can't be
 * played on this server and turns the rest into the rows that games receive. DailyMissions then
 * draws from a slot at random with Draw, and uses Find to get back a mission whose id it has
 * stored.
 */
using System.Text.Json.Serialization;
using static Shogi.Wire.DailyMissionDto;

namespace Shogi.Server.Missions;

/// <summary>The daily missions that this server deals.</summary>
internal sealed class MissionPool
{
    private const string File = "daily-missions.json";

    private readonly List<DailyMissionDto>[] _slots;
    private readonly Random _dice;

    public MissionPool(Content content, ServerOptions options, Random dice)
    {
        var pool = content.Read<Pool>(File);
        // This comes first because the steps below walk through every slot, and Find and Draw use
        // the slot number as an index.
        Content.Check(pool.Slots.Count == DailyMissionJson.Slots && pool.Slots.TrueForAll(static slot => slot is not null), File, "slots", "there must be three");
        // The reward for all stays out of this list, because the next check asks for a kind and a
        // need that it must not have.
        List<Entry> missions = [.. pool.Slots.SelectMany(static slot => slot)];
        Content.CheckIds([.. missions, pool.AllClear], static entry => entry.Id, File);
        // The kinds are compared as a range, so this relies on the order in which MissionType
        // declares them.
        foreach (var entry in missions)
            Content.Check(entry is { Kind: >= MissionType.PlayCPU and <= MissionType.PlayOnline, Need: > 0 }, File, $"id {entry.Id}", "it needs a kind and a need above 0");
        foreach (var entry in missions.Append(pool.AllClear))
            Content.Check(entry is { Id: > 0, Item: 0 or 1, Amount: > 0 }, File, $"id {entry.Id}", "id and amount must be above 0, the item 0 or 1");
        Content.Check(pool.AllClear is { Kind: MissionType.AllClear, Need: 0 }, File, "allClear", "its kind is AllClear and its need 0");
        // So that a slot still has something to deal beside the other two.
        foreach (var (index, slot) in pool.Slots.Index())
        {
            // Two kinds may be taken by the other slots, so a third must be left. PlayOnline
            // doesn't count, because it is removed below when there is no certificate.
            int kinds = slot.Select(static entry => entry.Kind).Where(static kind => kind != MissionType.PlayOnline).Distinct().Count();
            Content.Check(kinds >= DailyMissionJson.Slots, File, $"slot {index + 1}", "it needs three kinds besides PlayOnline");
        }

        // A server without a certificate is heard on its own machine alone: there is nobody to play.
        bool atHome = options.Certificate is null;
        // The missions of the last slot are the hard ones. The filter comes after the check of the
        // kinds, which has made sure that enough remain without PlayOnline.
        _slots = [.. pool.Slots.Select((slot, index) => slot.Where(entry => !atHome || entry.Kind != MissionType.PlayOnline)
            .Select(entry => entry.ToRow(hard: index == DailyMissionJson.Slots - 1)).ToList())];
        AllClear = pool.AllClear.ToRow(hard: false);
        _dice = dice;
    }

    public DailyMissionDto AllClear { get; }

    /// <summary>
    /// Null as well for a stored id that the slot no longer has, say after the file was changed;
    /// DailyMissions.Of then deals another mission.
    /// </summary>
    public DailyMissionDto? Find(int slot, int id) => _slots[slot].Find(mission => mission.mission_id == id);

    /// <summary>Null when the slot has nothing that fits.</summary>
    public DailyMissionDto? Draw(int slot, Predicate<DailyMissionDto> fits) => _slots[slot].FindAll(fits) is { Count: > 0 } some ? some[_dice.Next(some.Count)] : null;

    private sealed record Pool(List<List<Entry>> Slots, Entry AllClear);

    /// <summary>
    /// The converter lets the file give a kind by its name.
    /// </summary>
    private sealed record Entry(int Id, [property: JsonConverter(typeof(JsonStringEnumConverter))] MissionType Kind, int Need, int Item, int Amount)
    {
        public DailyMissionDto ToRow(bool hard) => new(Id, hard ? 1 : 0, Kind, Need, Item, Amount);
    }
}
