namespace Shogi.Server.Events;

/// <summary>Says of which events a player may be reminded shortly before they end. A newcomer has enough to look at.</summary>
internal static class Reminders
{
    private const int Drawers = 1, Fountain = 2, Stacking = 3, Gacha = 4;

    private static readonly TimeSpan Ahead = TimeSpan.FromDays(2), Newcomer = TimeSpan.FromDays(7);

    /// <param name="reply">With all its events.</param>
    public static async Task<List<MstEventNoticeDto>> For(Call call, UserEventMasterJson reply, ServerClock clock)
    {
        if (clock.Past(call.Caller.CreatedAt) > clock.StampBefore(Newcomer)) return [];
        string parts = string.Join('_', reply.gachaEventJson?.mstGachaEvents?.FirstOrDefault()?.pick_up.Split('_').Take(2) ?? []);
        List<MstEventNoticeDto> rows = [Row(Stacking), Row(Gacha, parts)];
        return await EventGames.PlaysOnline(call) ? [Row(Drawers), Row(Fountain), .. rows] : rows;

        static MstEventNoticeDto Row(int kind, string value = "") => new() { event_type = kind, event_id = -1, rest_seccond = (int)Ahead.TotalSeconds, event_value = value };
    }
}
