using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>Calls the server and returns at once. Exactly one of the two actions runs later, on the main thread, even if the screen has changed.</summary>
public static class WebRequestExtensions
{
    /// <param name="url">From <see cref="Url"/>.</param>
    /// <param name="timeout">Seconds; 0 takes the usual 30.</param>
    public static void SendWebRequest<T>(string url, IEnumerable<Field> fields, Action<T>? success = null, Action? failure = null, double timeout = 0)
        where T : MessagePackObjectBase =>
        new WebRequest(url, fields) { Timeout = timeout }.Send<T>(answer =>
        {
            if (answer.Reply is { } reply) success?.Invoke(reply);
            else failure?.Invoke();
        });

    /// <summary>For callers that need to know more than success or failure.</summary>
    public static async void Send<T>(this WebRequest request, Action<Answer<T>> answered) where T : MessagePackObjectBase
    {
        try { answered(await request.Send<T>()); }
        catch (Exception exception) { Log.Error($"Taking a {typeof(T).Name} from the server failed", exception); }
    }
}
