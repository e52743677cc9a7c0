/*
 * Holds the rules of the fountain: the length of a lap, the steps that pay within it, and the sets
 * of parts that take turns. Read loads and checks them once for Fountain, whose sums rely on those
 * checks. LapOf turns a total into a lap, while Rows and Step.Row turn the rules into what the
 * game is sent.
 */
namespace Shogi.Server.Events;

/// <summary>The fountain's content, as its file explains it.</summary>
internal sealed record FountainPlan(
    Wording Title, Wording Message, int Lap, int LeastShare, List<FountainPlan.Step> Steps, int TicketsForFirst, int TicketsForLap, List<FountainPlan.Set> Sets)
{
    /// <summary>
    /// CollectSteps swaps a step of kind FirstPart for one of kind Tickets when the player has had
    /// the first part. Tickets is also the highest EndKind that a set may have.
    /// </summary>
    public const int Tickets = 3, FirstPart = 5;

    private const string File = "events/fountain.json";

    public static FountainPlan Read(Content content, List<MasterAvatarMpo> parts)
    {
        var plan = content.Read<FountainPlan>(File);
        // LapOf divides by Lap, so 0 would fail there.
        Content.Check(plan is { Lap: > 0, LeastShare: > 0, TicketsForFirst: > 0, TicketsForLap: > 0 }, File, "lap, leastShare, tickets", "they must be above 0");
        foreach (var (index, step) in plan.Steps.Index())
        {
            Content.Check(step is { Kind: 0 or 1 or 3 or 4 or 5, Amount: > 0 }, File, $"step {index + 1}", "it needs a kind of 0, 1, 3, 4 or 5 and an amount above 0");
            // A step at 0 points could never exceed what is already paid, so it would never be
            // handed over. Points of 10, 30, 30 fail at step 3.
            Content.Check(step.Points > (index == 0 ? 0 : plan.Steps[index - 1].Points), File, $"step {index + 1}", "the points must rise");
        }
        // Fortnight.Turn takes a remainder by the number of sets, which must not be 0.
        Content.Check(plan.Sets.Count > 0, File, "sets", "one at least is needed");
        foreach (var (index, set) in plan.Sets.Index())
        {
            Content.Check(set is { EndKind: >= 0 and <= Tickets, EndAmount: > 0 }, File, $"set {index + 1}", "it needs an endKind of 0 to 3 and an endAmount above 0");
            foreach (int id in set.First.Concat(set.Lap)) Content.Check(parts.Exists(part => part.id == id), File, $"set {index + 1}", $"there is no part {id}");
        }
        return plan;
    }

    /// <summary>
    /// Laps count from 1. With a Lap of 100, totals of 0 and 99 give 1, and 100 gives 2. The -1
    /// that stands for no running fountain counts as 0 and gives 1.
    /// </summary>
    public int LapOf(int total) => Math.Max(0, total) / Lap + 1;

    /// <summary>The event's rows, one for each language.</summary>
    public List<ShishiodoshiEventMaster> Rows(Fortnight fortnight) =>
    [
        .. Wording.Languages.Select(language => new ShishiodoshiEventMaster
        {
            active = 1,
            max_point = Lap,
            event_id = fortnight.Id,
            language = language,
            text_title = Title.In(language),
            text_message = Message.In(language),
            start_dateTime = fortnight.Before,
            end_dateTime = fortnight.After,
            convert_avatar_volume = TicketsForLap,
            lap_end_reward_type = fortnight.Turn(Sets).EndKind,
            lap_end_reward_volume = fortnight.Turn(Sets).EndAmount,
            min_point_lap_reward = LeastShare,
            convert_first_avatar_volume = TicketsForFirst,
        }),
    ];

    internal sealed record Step(int Points, int Kind, int Amount)
    {
        public ShishiodoshiRewardDto Row(int eventId) => new() { event_id = eventId, min_point = Points, item_type = Kind, item_count = Amount };
    }

    /// <summary>
    /// Unlike the plan's Lap, which is a number of points, this Lap lists the parts shown for the
    /// end of a lap.
    /// </summary>
    internal sealed record Set(List<int> First, List<int> Lap, int EndKind, int EndAmount);
}
