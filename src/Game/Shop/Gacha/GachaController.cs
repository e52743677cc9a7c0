using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Wire;
using Form = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Shogi.Game.Shop;

/// <summary>
/// One draw or exchange with its bookkeeping, which needs no screen: the reply may come after the shop was left, or in the next run. The terms
/// are saved with the call, and only one call is open at a time.
/// </summary>
/// <param name="ended">Runs once, when all is booked.</param>
public sealed class GachaController(Action<GachaController.Outcome, IReadOnlyList<GachaResult>> ended)
{
    /// <summary>Of one draw. A server that isn't ours may send any number, and each becomes a card on the screen.</summary>
    private const int MostParts = 10;

    private const string Terms = "terms", Chosen = "chosen", ChosenRarity = "rarity", Event = "event_id";

    private static readonly HandOver<GachaResultJson> Call = new("gacha", Book)
    {
        Refused = Correct,
        Renew = Renew,
        // Its clip has been watched.
        IsOwed = static form => TypeOf(form) == DrawGachaType.FreeVideo,
    };

    /// <summary>Gives back the points of a draw that came when its price had been spent.</summary>
    private static readonly HandOver<GachaResultJson> PointsBack = new("gachaPoints", static (reply, form) => TakePoints(reply.revolutionBonus, GachaHistory.Number(form[Event])))
    {
        IsOwed = static _ => true,
    };

    /// <summary>What came of the last call. Two screens may wait for it, and only the first answer books it.</summary>
    private static (Outcome Outcome, List<GachaResult> Results) booked = (Outcome.Failed, []);

    public enum Outcome
    {
        Drawn,
        Exchanged,
        EventEnded,

        /// <summary>The free draw or today's last video draw has been made already.</summary>
        UsedUp,

        /// <summary>The call never arrived, and won't be carried out any more.</summary>
        Void,

        /// <summary>Nothing is paid and nothing has changed.</summary>
        Failed,
    }

    /// <summary>Whether an earlier call has come to something isn't known yet.</summary>
    public static bool HasOpenCall => Call.IsOpen;

    /// <summary>That call is for a draw that costs nothing.</summary>
    public static bool IsOpenCallFree => Call.OpenForm is { } form && TypeOf(form) != DrawGachaType.UseCurrency;

    /// <summary>The last draw, if its performance was never seen to its end.</summary>
    public static List<GachaResult> KeptResult =>
    [
        .. from kept in SaveData.BeforeGachaDataAvatarID.Split('_').Zip(SaveData.BeforeGachaDataZevovu.Split('_').Select(GachaHistory.Number))
           let part = GachaOffer.Part(GachaHistory.Number(kept.First))
           where part is not null
           select new GachaResult(part, null, kept.Second == 0, kept.Second),
    ];

    public static void ResetSaveData() => (SaveData.BeforeGachaDataAvatarID, SaveData.BeforeGachaDataZevovu) = ("", "");

    public static GachaCost CalculateGachaCost(MstGachaEventDto gacha, int count) => GachaCost.Of(gacha, SaveData.AvatarTicket, count);

    public static bool Covers(GachaCost cost) => cost.IsCoveredBy(SaveData.Diamond, SaveData.GachaTicket);

    public void DrawGacha(MstGachaEventDto gacha, int count, DrawGachaType type) => Send("DrawGacha",
        [Field.GenerateId, ("count", count), ("gold", SaveData.Diamond), ("ticket", SaveData.AvatarTicket), ("isFree", (int)type), Field.Debug, Field.AppVer,
            ("gachaticket", SaveData.GachaTicket), (Event, gacha.id)],
        [(Terms, StringFormat.Serialize(gacha))]);

    /// <summary>The server hears only of the points.</summary>
    public void Exchange(MstGachaEventDto gacha, GachaProvisionPercentDto prize) => Send("ExchangeRevolution",
        [Field.GenerateId, ("use_revolution_bonus", gacha.exchange_revolution), Field.Debug, Field.AppVer],
        [(Terms, StringFormat.Serialize(gacha)), (Chosen, prize.item_id), (ChosenRarity, prize.rarity)]);

    /// <summary>Asks what became of the open call, if there is one.</summary>
    public void Resume()
    {
        PointsBack.Resume();
        if (!Call.IsOpen) return;
        booked = (Outcome.Failed, []);
        Call.Resume(_ => End(), End);
    }

    /// <summary>Starts the count of video draws anew when the server's day has changed.</summary>
    internal static void NoteVisit(DateTime serverTime)
    {
        var last = DateTimeConverter.StringToDateTime(SaveData.LastLoginDateTimeInGachaEvent);
        if (last != default && (last.Date < serverTime.Date || PastStamp.IsImpossible(last, serverTime))) SaveData.DrawFreeGachaCount = 0;
        SaveData.LastLoginDateTimeInGachaEvent = serverTime.ToString(DateTimeConverter.StandardCultureInfo);
    }

    private static DrawGachaType TypeOf(Form form) => (DrawGachaType)GachaHistory.Number(form.GetValueOrDefault("isFree", ""));

    private void Send(string action, Field[] form, Field[] notes)
    {
        booked = (Outcome.Failed, []);
        Call.Send(Url.Gacha(action), form, _ => End(), End, notes);
    }

    private void End() => ended(booked.Outcome, booked.Results);

    /// <summary>The price may have gone on something else since the first try: then an older server must refuse, or it would give points for nothing.</summary>
    private static Field Renew(Field saved) => saved.Name switch
    {
        "gold" => (saved.Name, SaveData.Diamond),
        "ticket" => (saved.Name, SaveData.AvatarTicket),
        "gachaticket" => (saved.Name, SaveData.GachaTicket),
        _ => saved,
    };

    /// <summary>A save that has come from elsewhere may count otherwise than the server.</summary>
    private static void Correct(string refusal)
    {
        if (refusal == GachaResultJson.FreeDrawUsed) SaveData.HasPlayedFreeGacha = 1;
        if (refusal == GachaResultJson.VideoDrawsUsed) SaveData.DrawFreeGachaCount = GachaEventManager.Held?.Row.video_gacha_count ?? 0;
        booked.Outcome = refusal switch
        {
            GachaResultJson.FreeDrawUsed or GachaResultJson.VideoDrawsUsed => Outcome.UsedUp,
            Protocol.Void => Outcome.Void,
            _ => booked.Outcome,
        };
    }

    private static void Book(GachaResultJson reply, Form form)
    {
        var gacha = StringFormat.Deserialize<MstGachaEventDto>(form[Terms]);
        int Number(string field) => GachaHistory.Number(form[field]);
        if (form.ContainsKey(Chosen)) BookExchange(gacha, new() { item_id = Number(Chosen), rarity = Number(ChosenRarity) });
        else if (reply.gachaResults is { Count: > 0 }) BookDraw(gacha, reply, Number("count"), TypeOf(form), Number("ticket"));
        else booked.Outcome = Outcome.EventEnded;
        if (booked.Outcome != Outcome.EventEnded) TakePoints(reply.revolutionBonus, gacha.id);
    }

    /// <summary>Points lapse with their gacha.</summary>
    private static void TakePoints(int points, int gacha)
    {
        if ((GachaEventManager.Held?.Row.id ?? gacha) == gacha) SaveData.RevolutionBonus = points;
    }

    /// <summary>The second copy of a part in one draw is a duplicate too. What the catalogue doesn't know is passed over.</summary>
    private static List<GachaResult> CheckGachaResults(MstGachaEventDto gacha, IEnumerable<GachaResultDto> items)
    {
        HashSet<int> seen = [];
        return
        [
            .. from item in items
               let part = GachaOffer.Part(item.item_id)
               where part is not null
               let isNew = seen.Add(part.id) && !part.IsOwned
               select new GachaResult(part, gacha.ClassOf(item.rarity), isNew, isNew ? 0 : gacha.ZevovuFor(item.rarity)),
        ];
    }

    /// <param name="tickets">Avatar tickets held when the price was agreed: those that have gone since must not turn into koban.</param>
    private static void BookDraw(MstGachaEventDto gacha, GachaResultJson reply, int count, DrawGachaType type, int tickets)
    {
        GachaResultDto[] drawn = [.. reply.gachaResults!.Where(static item => item is { type: 0 }).Take(MostParts)];
        var results = CheckGachaResults(gacha, drawn);
        var cost = type == DrawGachaType.UseCurrency ? GachaCost.Of(gacha, tickets, count) : default;
        // While a reply was lost its price may have gone on something else, and the server may have got parts that the game doesn't know yet.
        // Nobody has seen this draw: it is neither paid nor given, and earns no points.
        if (results.Count == 0 || results.Count < drawn.Length || !Covers(cost) || SaveData.AvatarTicket < cost.AvatarTickets)
        {
            reply.revolutionBonus -= count;
            // The time tells the draw from another whose points are still on their way back.
            PointsBack.Send(Url.Gacha("ReturnPoints"), [(Event, gacha.id), ("count", count), ("drawn", reply.serverTime)]);
            return;
        }
        Pay(ItemType.Diamond, cost.Diamonds);
        Pay(ItemType.AvatarTicket, cost.AvatarTickets);
        Pay(ItemType.GachaTicket, cost.GachaTickets);
        AvatarMaster[] gained = [.. results.Where(static result => result.IsNew).Select(static result => result.Part)];
        foreach (var part in gained) part.Own();
        int zevovu = results.Sum(static result => result.Zevovu);
        Balances.Grant(ItemType.Zevovu, zevovu, default);
        SaveData.BeforeGachaDataAvatarID = string.Join('_', results.Select(static result => result.Part.id));
        SaveData.BeforeGachaDataZevovu = string.Join('_', results.Select(static result => result.Zevovu));

        var time = DateTimeConverter.StringToDateTime(reply.serverTime);
        if (type == DrawGachaType.FirstFree) SaveData.HasPlayedFreeGacha = 1;
        else GachaHistory.Add(results, time == default ? ServerZone.Now : time);
        if (type == DrawGachaType.FreeVideo) CountVideoDraw(time);
        booked = (Outcome.Drawn, results);

        const int use = (int)GameHistory.DiamondUseType.Gacha;
        GameHistory.InsertGachaHistories(GameHistory.DiamondUseTitleArray[use], use, cost.Diamonds, SaveData.Diamond, (int)GameHistory.AvatarGetType.Gacha,
            string.Join('_', gained.Select(static part => part.id)), string.Join('_', gained.Select(static part => part.name)),
            cost.AvatarTickets, SaveData.AvatarTicket, cost.GachaTickets, SaveData.GachaTicket,
            (int)GameHistory.ZevovuGetType.Gacha, zevovu, SaveData.Zevovu, SaveData.BeforeGachaDataAvatarID, SaveData.BeforeGachaDataZevovu);

        // The one report above tells of all that was paid and gained.
        static void Pay(ItemType item, int price) => Balances.Spend(item, price, default, static () => true);
    }

    /// <summary>It counts for the day on which the server drew it, which may have begun in the shop or be over by now.</summary>
    private static void CountVideoDraw(DateTime time)
    {
        var last = DateTimeConverter.StringToDateTime(SaveData.LastLoginDateTimeInGachaEvent);
        if (time > last) NoteVisit(time);
        if (time == default || time.Date >= last.Date) SaveData.DrawFreeGachaCount++;
    }

    private static void BookExchange(MstGachaEventDto gacha, GachaResultDto chosen)
    {
        if (CheckGachaResults(gacha, [chosen]) is not [var result]) return;
        if (result.IsNew)
        {
            result.Part.Own();
            GameHistory.InsertAvatarBuy((int)GameHistory.AvatarGetType.RevolutionBonus, result.Part.id, result.Part.name, "", 0, SaveData.Diamond, 0, "", 0, SaveData.AvatarTicket);
        }
        else Balances.Grant(ItemType.Zevovu, result.Zevovu, new Reason((int)GameHistory.ZevovuGetType.RevolutionBonus));
        booked = (Outcome.Exchanged, [result]);
    }
}
