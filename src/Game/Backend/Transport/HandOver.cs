using System.Security.Cryptography;
using System.Text.Json;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>
/// A kind of call in whose reply the server hands something over, such as a present. The call is saved with a random key before it is sent, and
/// sent again until its reply has been credited; the server repeats its reply for the same key. So a lost reply loses nothing and none counts twice.
/// The server keeps the replies of those actions only that it marks as handing something over.
/// </summary>
/// <param name="name">Under which the open call is saved; one is open at a time.</param>
/// <param name="credit">Books a reply, given the form that was sent. That may have been in an earlier run: it must need no screen.</param>
public sealed class HandOver<T>(string name, Action<T, IReadOnlyDictionary<string, string>> credit) where T : MessagePackObjectBase
{
    /// <summary>Is told the reason when the server says no, before the caller hears of the failure. It too must need no screen.</summary>
    public Action<string>? Refused { get; init; }

    /// <summary>Brings a field up to date for each try: a call that never arrived is judged by what holds now.</summary>
    public Func<Field, Field> Renew { get; init; } = static saved => saved;

    /// <summary>A call has had no answer yet.</summary>
    public bool IsOpen => Open is not null;

    private SavedCall? Open
    {
        get
        {
            try { return SaveData.OpenCallLoad(name) is not "" and var text ? AtThisServer(JsonSerializer.Deserialize<SavedCall>(text)) : null; }
            catch (JsonException) { return null; }
        }
        set => SaveData.OpenCallRecord(name, value is null ? "" : JsonSerializer.Serialize(value));
    }

    /// <summary>Makes a call. If the same one is still open, this is its second try; another open one is settled first.</summary>
    /// <param name="success">Runs after the credit, to show it. Of two calls at once only one gets it.</param>
    /// <param name="notes">What the credit must know and the server needn't: saved with the call, never sent, and given to the credit among the form.</param>
    public void Send(string url, IEnumerable<Field> fields, Action<T>? success = null, Action? failure = null, Field[]? notes = null)
    {
        Field[] form = [.. fields];
        if (Open is not { } open)
        {
            Open = open = new SavedCall(RandomNumberGenerator.GetHexString(32), url, form, notes);
            SaveData.Store.Flush();
        }
        if (open.Url == url && open.Form.SequenceEqual(form)) Settle(open, success, failure);
        else Settle(open, _ => Send(url, form, success, failure, notes), () =>
        {
            if (IsOpen) failure?.Invoke();
            else Send(url, form, success, failure, notes);
        });
    }

    /// <summary>Sends the open call again, if there is one. Call it where the feature is entered.</summary>
    public void Resume(Action<T>? success = null, Action? failure = null)
    {
        if (Open is { } open) Settle(open, success, failure);
    }

    /// <summary>A call may have come with a save from a device that knew the server by another address, and the secret must not go there.</summary>
    private static SavedCall? AtThisServer(SavedCall? call) =>
        call?.Url?.IndexOf(Protocol.Root + "/", StringComparison.Ordinal) is >= 0 and int path ? call with { Url = Url.Domain + call.Url[path..] } : null;

    private void Settle(SavedCall call, Action<T>? success, Action? failure) => new WebRequest(call.Url, call.Form.Select(Renew)) { Key = call.Key }.Send<T>(answer =>
    {
        bool settles = (answer.Reply is not null || answer.Refused) && Open?.Key == call.Key;
        if (settles) Open = null;
        if (!settles || answer.Reply is not { } reply)
        {
            if (settles) Refused?.Invoke(answer.Error);
            failure?.Invoke();
            return;
        }
        // In one frame, and so in one write of the profile, with the end of the open call.
        SaveData.Store.FlushSoon();
        try { credit(reply, call.Form.Concat(call.Notes ?? []).ToDictionary(static field => field.Name, static field => field.Value)); }
        catch
        {
            // The caller may be holding the screen until it hears.
            failure?.Invoke();
            throw;
        }
        success?.Invoke(reply);
    });

    private sealed record SavedCall(string Key, string Url, Field[] Form, Field[]? Notes = null);
}
