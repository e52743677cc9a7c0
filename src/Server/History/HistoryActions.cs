using System.Buffers;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Unicode;

namespace Shogi.Server.History;

/// <summary>What games report: kept as it comes, for ninety days.</summary>
internal sealed class HistoryActions(ServerClock clock, IEnumerable<IHistoryListener> listeners) : IActions, IChore
{
    /// <summary>Characters of one player, some hundred games' worth, and what a row takes besides its fields.</summary>
    private const int MostADay = 2_000_000, RowSize = 100;

    private static readonly JsonWriterOptions Readable = new() { Encoder = JavaScriptEncoder.Create(UnicodeRanges.All) };

    /// <summary>What each account has sent today. Reports are the most frequent calls, and a table for this would slow the whole server by a fifth.</summary>
    private readonly Dictionary<long, int> _sent = [];
    private int _day;

    public void Map(Routes routes)
    {
        foreach (var (action, fields) in Reports.All) Add(routes, "GameHistory", action, fields);
        Add(routes, "ErrorCode", "InsertErrorCode", "code int1 $string1 $app_ver");
    }

    public Task Tidy(Database database) => database.DropBefore("history", "at", clock.StampBefore(Housekeeping.Kept));

    private void Add(Routes routes, string controller, string action, string fields)
    {
        string[] names = fields.Split(' ');
        IHistoryListener[] hearing = [.. listeners.Where(listener => listener.Action == action)];
        routes.Write($"/{controller}/{action}", async call =>
        {
            string json = Json(call.Form, names);
            Count(call.Caller.Id, RowSize + json.Length);
            await call.Sql.Execute("""
                insert into history (at, account_id, action, day, fields) values (@Stamp, @Id, @action, @day, @fields)
                on conflict (account_id, day) do update set at = excluded.at, fields = excluded.fields
                """, new { clock.Stamp, call.Caller.Id, action, day = action == Reports.Daily ? clock.Day : (int?)null, fields = json });
            foreach (var listener in hearing) await listener.Hear(call);
        });
    }

    /// <exception cref="Refusal">The account has had its share for today.</exception>
    private void Count(long account, int size)
    {
        int today = clock.Day;
        lock (_sent)
        {
            if (_day != today) _sent.Clear();
            _day = today;
            int sent = _sent.GetValueOrDefault(account) + size;
            if (sent > MostADay) throw new Refusal("too much for one day");
            _sent[account] = sent;
        }
    }

    private static string Json(Form form, string[] names)
    {
        var bytes = new ArrayBufferWriter<byte>();
        using (var json = new Utf8JsonWriter(bytes, Readable))
        {
            json.WriteStartObject();
            foreach (string name in names)
            {
                if (name is ['$', .. var text]) json.WriteString(text, form.Text(text, Protocol.LongestReport));
                else json.WriteNumber(name, form.Int(name));
            }
            json.WriteEndObject();
        }
        return Encoding.UTF8.GetString(bytes.WrittenSpan);
    }
}
