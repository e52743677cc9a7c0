/*
 * Sends a form to the server and turns whatever happens into an Answer, so that callers needn't
 * catch network errors. Send counts the request and lets Exchange make one attempt, or a second
 * when an account has turned up meanwhile. Exchange waits for the network, builds the message, and
 * has Read sort the response by status and headers and Deserialize unpack the body. It then
 * updates what the whole game shares: the connection's flags, the server's zone and the
 * maintenance screen.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Security.Authentication;
using System.Text;
using MessagePack;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>One call of the server. Most callers need only <see cref="WebRequestExtensions.SendWebRequest"/>.</summary>
public sealed class WebRequest(string url, IEnumerable<Field> form)
{
    private const double UsualTimeout = 30;
    private const int FramesWithoutNetwork = 10;

    /// <summary>
    /// Copied at once, because Send may build two messages from it. A lazy list, such as the one
    /// HandOver passes with its renewed fields, is so run through just once.
    /// </summary>
    private readonly KeyValuePair<string, string>[] _form = [.. form.Select(static field => KeyValuePair.Create(field.Name, field.Value))];

    /// <summary>Requests whose callers still wait.</summary>
    public static int Unanswered { get; private set; }

    /// <summary>Seconds; 0 takes the usual 30.</summary>
    public double Timeout { get; init; }

    /// <summary>Who calls; null for a call that needs no account.</summary>
    public string? Secret { get; set; } = SaveData.Secret;

    /// <summary>Lets the server repeat its reply; see <see cref="HandOver{T}"/>.</summary>
    public string Key { get; init; } = "";

    /// <summary>Only asks what became of the call with that key.</summary>
    public bool Asks { get; init; }

    /// <summary>Ends on the main thread and never throws. Forms and replies hold ids and saves: only their sizes are logged.</summary>
    public async Task<Answer<T>> Send<T>() where T : MessagePackObjectBase
    {
        Unanswered++;
        try
        {
            var answer = await Exchange<T>();
            // A second try needs three things: the server didn't know the caller, the secret was
            // empty, and there is an account after all. A call with a null secret or a filled one
            // keeps its first answer.
            if (!answer.Unknown || Secret != "" || !await User.HasAccount()) return answer;
            Secret = SaveData.Secret;
            return await Exchange<T>();
        }
        finally { Unanswered--; }
    }

    private async Task<Answer<T>> Exchange<T>() where T : MessagePackObjectBase
    {
        if (Connection.Instance is not { } connection) return new(null, null, "The game has not started");
        // The check comes before each wait: ten failed checks each yield once, and the eleventh
        // gives up without sending anything.
        for (int frames = 0; !Connection.IsReachable; frames++)
        {
            if (frames == FramesWithoutNetwork)
            {
                Connection.IsSilent = true;
                return Logged(new Answer<T>(null, null, "インターネットに接続していません"), "");
            }
            await Task.Yield();
        }
        if (Connection.Departure is { } departure) await departure();
        // Taken after the waits above, so that the logged time covers the exchange alone.
        long start = Stopwatch.GetTimestamp();
        Arrival<T> arrival;
        bool stranger = false;
        try
        {
            using var request = Message();
            arrival = await connection.Send(request, TimeSpan.FromSeconds(Timeout > 0 ? Timeout : UsualTimeout), Read<T>);
        }
        catch (Exception exception)
        {
            // The missing status is what marks silence: IsSilent is set from it below, whereas a
            // reply with an error status still shows that a server is there.
            arrival = new(new(null, null, exception is OperationCanceledException ? "no answer in time" : exception.GetBaseException().Message));
            // The TLS handshake failed. That makes a stranger only of a remote server with a
            // fingerprint; otherwise it counts as plain silence.
            stranger = exception.GetBaseException() is AuthenticationException;
        }
        (Connection.IsSilent, Connection.IsStranger) = (arrival.Answer.Status is null, stranger && Connection.Remote is { Fingerprint: not "" });
        ServerZone.Note(arrival.Zone, arrival.ZoneName);
        // A spared reply must leave the maintenance state alone. Any other outcome reports it,
        // even a failed exchange, which reports none.
        if (!arrival.Spared) FullMaintenance.SceneChangeOnMaintenance(arrival.MaintenanceEnd is not null, arrival.MaintenanceEnd ?? "");
        return Logged(arrival.Answer, string.Create(CultureInfo.InvariantCulture, $" {arrival.Bytes} bytes {Stopwatch.GetElapsedTime(start).TotalMilliseconds:0} ms"));
    }

    /// <summary>
    /// Made anew for each exchange: HttpClient refuses to send the same message twice, and the
    /// secret may have changed in between.
    /// </summary>
    private HttpRequestMessage Message()
    {
        var request = new HttpRequestMessage(HttpMethod.Post, url) { Content = new FormUrlEncodedContent(_form) };
        if (!string.IsNullOrEmpty(Secret)) request.Headers.Authorization = new("Bearer", Secret);
        if (Key != "") request.Headers.Add(Protocol.KeyHeader, Key);
        if (Asks) request.Headers.Add(Protocol.AskHeader, "true");
        return request;
    }

    private static Arrival<T> Read<T>(HttpResponseMessage response, byte[] body) where T : MessagePackObjectBase
    {
        string Header(string name) => response.Headers.TryGetValues(name, out var values) ? values.First() : "";
        var status = response.StatusCode;
        // The header alone doesn't mean that this call was turned away. With status 503 it is
        // maintenance, and up to 600 bytes of the body tell its end; with 200 the call was spared
        // and its body is an ordinary reply.
        bool marked = Header(Protocol.MaintenanceHeader) == "true", maintenance = marked && status == HttpStatusCode.ServiceUnavailable;
        var answer = response.IsSuccessStatusCode
            ? Deserialize<T>(status, body, Header(Protocol.SecretHeader))
            : new(null, status, maintenance ? "maintenance" : status.ToString());
        return new(answer, body.Length, Header(Protocol.ZoneHeader), maintenance ? Encoding.UTF8.GetString(body, 0, Math.Min(body.Length, 600)) : null, marked && !maintenance,
            Header(Protocol.ZoneNameHeader));
    }

    private static Answer<T> Deserialize<T>(HttpStatusCode status, byte[] body, string secret) where T : MessagePackObjectBase
    {
        try
        {
            // A success status doesn't settle the matter: a reply with a filled error text is a
            // refusal, and only that text is passed on. A null or empty error falls through to the
            // last case, the only one that carries a reply and a secret.
            return MessagePackSerializer.Deserialize<T?>(body, Protocol.Packing) switch
            {
                null => new(null, status, "the reply is nil"),
                { error.Length: > 0 } refused => new(null, status, refused.error) { Refused = true },
                var reply => new(reply, status, "", secret),
            };
        }
        catch (MessagePackSerializationException)
        {
            return new(null, status, $"the reply is no {typeof(T).Name}");
        }
    }

    private Answer<T> Logged<T>(Answer<T> answer, string measures) where T : class
    {
        string line = $"{url} {(int?)answer.Status}{measures}";
        // A server that is away or says no is part of life. One that can't be understood, or can't understand, is somebody's bug.
        bool bug = answer.Refused
            ? answer.Error.StartsWith(Protocol.BadForm, StringComparison.Ordinal)
            : answer.Status is HttpStatusCode.OK or HttpStatusCode.InternalServerError;
        if (answer.Reply is not null) Log.Info(line);
        else if (bug) Log.Error($"{line}: {Log.Quote(answer.Error)}");
        else Log.Warning($"{line}: {Log.Quote(answer.Error)}");
        return answer;
    }

    /// <param name="Spared">Answered although the server is closed: it says nothing of the end of maintenance.</param>
    private sealed record Arrival<T>(Answer<T> Answer, int Bytes = 0, string Zone = "", string? MaintenanceEnd = null, bool Spared = false, string ZoneName = "")
        where T : class;
}
