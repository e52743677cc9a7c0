/*
 * Picks the news a player gets today, by calendar day and by how many days the account has
 * existed. The constructor reads and checks the items once; Fill works out both days for the
 * caller, asks each item whether it runs, and puts those that do into the reply.
 */
using System.Globalization;
using Shogi.Server.Events;

namespace Shogi.Server.Messages;

/// <summary>The news that are due for a player today.</summary>
internal sealed class News : IEventPart
{
    private const string File = "news.json", DayPattern = "MM-dd";

    private readonly ServerClock _clock;
    private readonly List<Item> _items;

    public News(Content content, ServerClock clock)
    {
        (_clock, _items) = (clock, content.Read<List<Item>>(File));
        Content.CheckIds(_items, static item => item.Id, File);
        foreach (var item in _items)
        {
            string entry = $"id {item.Id}";
            Content.Check(IsDay(item.From) && IsDay(item.Until), File, entry, "a day is written like 01-31");
            Content.Check(item.PlayerDays is null or [>= 1, >= 1], File, entry, "playerDays needs a first and a last day, counted from 1");
            Content.Check(item.Parts is null or [_, _], File, entry, "parts needs two ids");
            Content.Check(Wording.Languages.All(language => item.Text.In(language).Length is > 0 and <= 2000), File, entry, "each text has 1 to 2000 characters");
        }
    }

    public Task Fill(Call call, DateTime now, UserEventMasterJson reply)
    {
        // Dates are subtracted, not hours: an account made at 23:50 is on day 1, and ten minutes
        // later on day 2.
        int playerDay = (now.Date - _clock.Wall(_clock.Past(call.Caller.CreatedAt)).Date).Days + 1;
        string today = now.ToString(DayPattern, CultureInfo.InvariantCulture);
        List<NewsDto> due = [.. _items.Where(item => item.Runs(today, playerDay)).Select(static item => item.ToWire())];
        // With nothing due, the reply's list stays as it was.
        if (due.Count > 0) reply.NewsDtoList = due;
        return Task.CompletedTask;
    }

    /// <summary>
    /// 2024 is a leap year, so 02-29 passes as a day.
    /// </summary>
    private static bool IsDay(string day) => DateOnly.TryParseExact("2024-" + day, "yyyy-" + DayPattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out _);

    /// <summary>
    /// Without From and Until an item runs all year.
    /// </summary>
    private sealed record Item(int Id, Wording Text, string From = "01-01", string Until = "12-31", int[]? PlayerDays = null, string Picture = "", int[]? Parts = null)
    {
        public bool Runs(string today, int playerDay)
        {
            // Text compares like dates here because month comes first and both have two digits.
            // From 12-20 until 01-05 passes over New Year, so one condition is enough: 12-25 has
            // begun, 01-03 still lasts, 02-01 is neither.
            bool begun = string.CompareOrdinal(From, today) <= 0, lasts = string.CompareOrdinal(today, Until) <= 0, overNewYear = string.CompareOrdinal(From, Until) > 0;
            // A newcomer has enough to read.
            bool meant = PlayerDays is [var first, var last] ? first <= playerDay && playerDay <= last : playerDay > 1;
            return meant && (overNewYear ? begun || lasts : begun && lasts);
        }

        /// <summary>
        /// Parts 3 and 8 are sent as "3_8"; without parts the text is empty and avatar_active is 0.
        /// </summary>
        public NewsDto ToWire() => new()
        {
            id = Id,
            type = Picture.Length > 0 ? 1 : 0,
            header_image = Picture,
            avatar_active = Parts is null ? 0 : 1,
            avatar_id = string.Join('_', Parts ?? []),
            message_jp = Text.Ja,
            message_en = Text.En,
            message_cn = Text.Zh,
        };
    }
}
