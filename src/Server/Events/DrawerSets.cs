/*
 * Reads the plan of the drawer events and checks it whole in the constructor, so that At can later
 * build a table without meeting an unknown part or an empty list of sets. At picks the fortnight,
 * lets the sets take turns by its number and adds the coins, which are the same for every set.
 * PictureIn is a check of its own, which Drawers calls while it is constructed.
 */
using Shogi.Server.Settings;

namespace Shogi.Server.Events;

/// <summary>What lies in the drawers, event by event.</summary>
internal sealed class DrawerSets
{
    private const string File = "events/drawers.json";
    private const int Drawers = 25, Versions = 1000;
    /// <summary>
    /// Coins share the item_id field with parts. Codes of 0 and below can't collide with part ids,
    /// which are checked to be above 0.
    /// </summary>
    private const int Koban = 0, Zevovu = -1, Sakin = -2;

    private readonly Dictionary<int, string> _names;

    public DrawerSets(Content content, List<MasterAvatarMpo> parts)
    {
        _names = parts.ToDictionary(static part => part.id, static part => part.name);
        Rules = content.Read<Plan>(File);
        int[] amounts = [.. Rules.Koban, .. Rules.Sakin, .. Rules.Zevovu];
        Content.Check(Rules.Version is > 0 and < Versions, File, "version", "it must be 1 to 999");
        Content.Check(amounts.All(static amount => amount > 0), File, "koban, sakin, zevovu", "every amount must be above 0");
        Content.Check(Rules.Offers.Count <= 3 && Rules.Offers.TrueForAll(static offer => offer is { rate: > 0 and < 10000, exchange_num: > 0 and <= Drawers }),
            File, "offers", "at most three, each of 1 to 25 drawers at 1 to 9999");
        // Turn divides by the number of sets, so an empty list would fail there, and a null entry
        // would break the loop below.
        Content.Check(Rules.Sets.Count > 0 && !Rules.Sets.Contains(null!), File, "sets", "one at least is needed, and none may be empty");
        foreach (var (index, set) in Rules.Sets.Index())
        {
            void Check(bool holds, string mistake) => Content.Check(holds, File, $"set {index + 1}", mistake);
            // The coins are common to all sets, so each set needs equally many parts: with 10
            // amounts, 15 each.
            Check(amounts.Length + set.Parts.Length == Drawers, "with the coins it must fill 25 drawers");
            // Complete takes the same test as the parts, since At looks up its name too.
            foreach (int part in set.Parts.Append(set.Complete)) Check(part > 0 && _names.ContainsKey(part), $"there is no part {part}");
            Check(set.Figure.Split('_') is { Length: 9 } numbers && numbers.All(static number => int.TryParse(number, out _)), "figure needs nine numbers joined by _");
        }
    }

    public Plan Rules { get; }

    /// <summary>The 26 rows of the running event, or else of the next: a game holds one event's at a time.</summary>
    public MasterTable<MasterUserEventRewardMpo> At(DateTime now)
    {
        // Ids alternate between odd and even, so the fortnight after one without drawers has them.
        var fortnight = Fortnight.Of(now) is { HasDrawers: true } running ? running : Fortnight.Of(now).Next;
        var set = fortnight.Turn(Rules.Sets);
        // Version fills the last three digits: fortnight 1401 with version 7 gives 1401007. A new
        // event or a raised version changes the number, and no two fortnights can share one.
        return new(fortnight.Id * Versions + Rules.Version,
        [
            .. set.Parts.Select(part => Row(part, 1, _names[part])),
            .. Rules.Koban.Select(amount => Row(Koban, amount, "小判")),
            .. Rules.Sakin.Select(amount => Row(Sakin, amount, "砂金")),
            .. Rules.Zevovu.Select(amount => Row(Zevovu, amount, "ゼヴォヴ")),
            Row(set.Complete, 1, _names[set.Complete], set.Figure),
        ]);

        MasterUserEventRewardMpo Row(int item, int amount, string name, string figure = "") =>
            new() { event_id = fortnight.Id, item_id = item, item_num = amount, item_name = name, avatar_set = figure };
    }

    /// <summary>The event's own picture, empty without one. It is checked apart from the rest, which the operator's commands read too: they need no packs.</summary>
    public string PictureIn(List<PackDto> packs)
    {
        Content.Check(Rules.Picture == "" || packs.Exists(pack => pack.addresses!.Contains(Rules.Picture)), File, "picture", $"no pack holds a sprite \"{Rules.Picture}\"");
        return Rules.Picture;
    }

    internal sealed record Plan(
        int Version, Wording Title, Wording Message, Wording Attention, List<UserEventExchangeDto> Offers, int[] Koban, int[] Sakin, int[] Zevovu, List<Set> Sets,
        string Picture = "");

    internal sealed record Set(int[] Parts, int Complete, string Figure);
}
