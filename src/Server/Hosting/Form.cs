/*
 * Reads a URL-encoded body into a dictionary and hands its fields out as checked values. Read
 * gathers the bytes up to a limit and passes the text to the constructor, which decodes it and
 * refuses malformed forms. The getters then parse on demand, the numeric ones through Number. Bad
 * content ends in a Refusal that the caller gets to read, a broken connection in a
 * BadHttpRequestException, on which the Dispatcher aborts.
 */
using System.Buffers;
using System.Globalization;
using System.IO.Pipelines;
using System.Net;
using System.Text;
using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Hosting;

/// <summary>The fields of a call, whatever the case of their names. Asking for one that is missing or out of its limits refuses the call.</summary>
internal sealed class Form
{
    public const int UsualBytes = 64 * 1024;
    public const int LargeBytes = 4 * 1024 * 1024;
    private const int MostFields = 64;

    private readonly Dictionary<string, string> _fields = new(StringComparer.OrdinalIgnoreCase);

    public Form(string body)
    {
        // Splits before decoding, so an encoded & or = stays inside its value. "a=1&&b=x=y&c"
        // gives a "1", b "x=y" and c an empty text.
        foreach (var range in body.AsSpan().Split('&'))
        {
            if (body[range] is not { Length: > 0 } field) continue;
            string[] halves = field.Split('=', 2);
            string name = WebUtility.UrlDecode(halves[0]), value = halves.Length > 1 ? WebUtility.UrlDecode(halves[1]) : "";
            // PostgreSQL cannot store it.
            if (name.Contains('\0') || value.Contains('\0')) throw Bad("it holds U+0000");
            // Names are compared after decoding and without case, so "id=1&ID=2" is refused.
            if (!_fields.TryAdd(name, value)) throw Bad("a field stands twice");
            // Counted after adding: 64 fields pass, the 65th is refused.
            if (_fields.Count > MostFields) throw Bad("too many fields");
        }
    }

    public IReadOnlyDictionary<string, string> All => _fields;

    /// <exception cref="BadHttpRequestException">The caller has hung up, or doesn't keep to HTTP.</exception>
    public static async Task<Form> Read(HttpRequest request, int mostBytes)
    {
        for (var reader = request.BodyReader; ;)
        {
            ReadResult read;
            try { read = await reader.ReadAsync(request.HttpContext.RequestAborted); }
            catch (Exception exception) when (exception is IOException or OperationCanceledException) { throw new BadHttpRequestException("The form breaks off", exception); }
            var body = read.Buffer;
            // Checked on each pass, so an oversized body is refused without waiting for its end;
            // exactly mostBytes still passes.
            bool tooLarge = body.Length > mostBytes;
            // Copied out before AdvanceTo, after which the buffer may no longer be touched.
            string? text = read.IsCompleted && !tooLarge ? Encoding.UTF8.GetString(body.ToArray()) : null;
            // Until the end arrives nothing is consumed but all is marked as examined: the bytes
            // stay buffered, and the next ReadAsync waits for new ones instead of returning the
            // same at once.
            reader.AdvanceTo(tooLarge || read.IsCompleted ? body.End : body.Start, body.End);
            if (tooLarge) throw Bad("too large");
            if (text is not null) return new Form(text);
        }
    }

    /// <summary>
    /// Lengths count UTF-16 units after decoding. Even with shortest 0 the field must be there,
    /// though it may be empty.
    /// </summary>
    public string Text(string name, int longest = 200, int shortest = 0) =>
        _fields.TryGetValue(name, out string? text) && text.Length >= shortest && text.Length <= longest ? text : throw Needs(name, "text", shortest, longest);

    /// <summary>
    /// The cast loses nothing as Long has already kept the number within int bounds.
    /// </summary>
    public int Int(string name, int min = int.MinValue, int max = int.MaxValue) => (int)Long(name, min, max);

    public long Long(string name, long min = long.MinValue, long max = long.MaxValue) =>
        Number(_fields.GetValueOrDefault(name), min, max) ?? throw Needs(name, "number", min, max);

    public bool Flag(string name) => Int(name, 0, 1) == 1;

    /// <summary>At most <paramref name="most"/> numbers joined by a sign; empty pieces don't count.</summary>
    public List<int> Ints(string name, char separator, int most, int min = int.MinValue, int max = int.MaxValue)
    {
        // A missing field is refused, but one that is present and empty gives an empty list.
        // "1,,2" counts as two pieces against most.
        if (_fields.GetValueOrDefault(name)?.Split(separator, StringSplitOptions.RemoveEmptyEntries) is not { } pieces || pieces.Length > most) throw Wrong();
        return [.. pieces.Select(piece => (int)(Number(piece, min, max) ?? throw Wrong()))];

        Refusal Wrong() => Needs(name, "list", min, max);
    }

    /// <summary>One of a few texts; gives its place among them.</summary>
    public int Choice(string name, params string[] choices) =>
        Array.IndexOf(choices, _fields.GetValueOrDefault(name)) is >= 0 and var index ? index : throw Bad($"{name} needs one of {string.Join('|', choices)}");

    /// <summary>
    /// Takes digits with an optional leading sign, so "-5" parses while " 5" and "1,000" don't. A
    /// missing field arrives as null and gives null as well.
    /// </summary>
    private static long? Number(string? text, long min, long max) =>
        long.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out long number) && number >= min && number <= max ? number : null;

    private static Refusal Needs(string name, string kind, long min, long max) => Bad(FormattableString.Invariant($"{name} needs a {kind} of {min} to {max}"));

    private static Refusal Bad(string why) => new(Protocol.BadForm + why);
}
