using System.Security.Cryptography;
using System.Text.Json;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>
/// A kind of call in whose reply the server hands something over, such as a present. The call is saved with a random key before it is sent. While its
/// reply has not been credited the game only asks what became of it: the server repeats its reply, or makes a call that never arrived void, so that
/// nothing happens behind the player's back later. So a lost reply loses nothing and none counts twice.
/// The server keeps the replies of those actions only that it marks as handing something over.
/// </summary>
/// <param name="name">Under which the open call is saved; one is open at a time.</param>
/// <param name="credit">Books a reply, given the form that was sent. That may have been in an earlier run: it must need no screen.</param>
public sealed class HandOver<T>(string name, Action<T, IReadOnlyDictionary<string, string>> credit) where T : MessagePackObjectBase
{
    /// <summary>Is told the reason when the server says no, before the caller hears of the failure. It too must need no screen.</summary>
    public Action<string>? Refused { get; init; }

    /// <summary>Brings a field up to date for each try: an older server carries a call out when it is asked about it, and must judge it by what holds now.</summary>
    public Func<Field, Field> Renew { get; init; } = static saved => saved;

    /// <summary>Whether a call, given its form, is owed to the player: a void one is then made anew by itself. Anything else the player asks for anew.</summary>
    public Func<IReadOnlyDictionary<string, string>, bool> IsOwed { get; init; } = static _ => false;

    /// <summary>The reply is of use even when nothing is handed over in it: a call whose key can't be saved goes without one.</summary>
    public bool GoesWithoutKey { get; init; }

    /// <summary>A call has had no answer yet.</summary>
    public bool IsOpen => Open is not null;

    /// <summary>What was sent in it; null when none is open.</summary>
    public IReadOnlyDictionary<string, string>? OpenForm => Open?.All();

    private SavedCall? Open
    {
        get
        {
            try { return SaveData.OpenCallLoad(name) is not "" and var text ? AtThisServer(JsonSerializer.Deserialize<SavedCall>(text)) : null; }
            catch (JsonException) { return null; }
        }
        set => SaveData.OpenCallRecord(name, value is null ? "" : JsonSerializer.Serialize(value));
    }

    /// <summary>Makes a call. If one is still open, the server is asked about that first, and its reply is the answer if it was the same call.</summary>
    /// <param name="success">Runs after the credit, to show it. Of two calls at once only one gets it.</param>
    /// <param name="notes">What the credit must know and the server needn't: saved with the call, never sent, and given to the credit among the form.</param>
    public void Send(string url, IEnumerable<Field> fields, Action<T>? success = null, Action? failure = null, Field[]? notes = null)
    {
        var call = new SavedCall("", url, [.. fields], notes);
        if (Open is not { } open) Begin();
        else Settle(open, asks: true, open.Url == url && open.Form.SequenceEqual(call.Form) ? success : _ => Begin(), failure, Begin);

        void Begin() => this.Begin(call, success, failure, failure);
    }

    /// <summary>Asks what became of the open call, if there is one. Do it where the feature is entered.</summary>
    public void Resume(Action<T>? success = null, Action? failure = null)
    {
        if (Open is { } open) Settle(open, asks: true, success, failure, failure);
    }

    /// <summary>A call may have come with a save from a device that knew the server by another address, and the secret must not go there.</summary>
    private static SavedCall? AtThisServer(SavedCall? call) =>
        call?.Url?.IndexOf(Protocol.Root + "/", StringComparison.Ordinal) is >= 0 and int path ? call with { Url = Url.Domain + call.Url[path..] } : null;

    /// <summary>Sends a call for the first time. With a key that isn't on the disk a lost reply, or a sudden end of the game, would lose what it hands over.</summary>
    private void Begin(SavedCall call, Action<T>? success, Action? failure, Action? closed)
    {
        var before = Open;
        Open = call = call with { Key = RandomNumberGenerator.GetHexString(32) };
        if (SaveData.Store.Flush())
        {
            Settle(call, asks: false, success, failure, closed);
            return;
        }
        Open = before;
        if (GoesWithoutKey) WebRequestExtensions.SendWebRequest(call.Url, call.Form, success, failure);
        else failure?.Invoke();
    }

    /// <param name="closed">Runs in place of <paramref name="failure"/> when the answer is that nothing was handed over: only then may a new call follow.</param>
    private void Settle(SavedCall call, bool asks, Action<T>? success, Action? failure, Action? closed) =>
        new WebRequest(call.Url, call.Form.Select(Renew)) { Key = call.Key, Asks = asks }.Send<T>(answer =>
        {
            // Who is blocked for a while isn't told what became of the call.
            bool told = answer.Reply is not null || (answer.Refused && !(asks && answer.Error == Protocol.Blocked));
            if (!told || Open?.Key != call.Key)
            {
                failure?.Invoke();
                return;
            }
            if (answer.Error == Protocol.Void && IsOwed(call.All()))
            {
                Begin(call, success, failure, closed);
                return;
            }
            Open = null;
            if (answer.Reply is not { } reply)
            {
                Refused?.Invoke(answer.Error);
                closed?.Invoke();
                return;
            }
            // In one frame, and so in one write of the profile, with the end of the open call.
            SaveData.Store.FlushSoon();
            try { credit(reply, call.All()); }
            catch
            {
                // The caller may be holding the screen until it hears.
                failure?.Invoke();
                throw;
            }
            success?.Invoke(reply);
        });

    private sealed record SavedCall(string Key, string Url, Field[] Form, Field[]? Notes = null)
    {
        public IReadOnlyDictionary<string, string> All() => Form.Concat(Notes ?? []).ToDictionary(static field => field.Name, static field => field.Value);
    }
}
