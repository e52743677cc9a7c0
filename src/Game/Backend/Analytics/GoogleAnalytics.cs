/*
 * Records which screens are shown and which events happen, first in the local event file and then,
 * if a usable host is configured, as a web request. LogScreen and LogEvent each build their own
 * part of the query and pass it to Send, which adds the common part and the device's id. Nobody
 * waits for Send, so the outcome of a request shows only in the log.
 */
using Shogi.Game.Store;
using Shogi.Stage;
using VK;

namespace Shogi.Game.Backend;

/// <summary>Notes screens and buttons in the file of events. As hits of the Measurement Protocol they go out only when the installation names a host.</summary>
public static class GoogleAnalytics
{
    public const string DeviceUniqueIdentifierKey = "VK.GoogleAnalytics.DeviceUniqueIdentifier";

    private const string ProductName = "タヴァルネ将棋";

    /// <summary>
    /// Made on the first hit and shared by later ones. A reply that takes over 15 seconds or
    /// exceeds 64 KB throws, and Send logs it.
    /// </summary>
    private static readonly Lazy<HttpClient> Http = new(static () => new HttpClient { Timeout = TimeSpan.FromSeconds(15), MaxResponseContentBufferSize = 64 * 1024 });

    public static string DeviceUniqueIdentifier
    {
        get
        {
            // The id is stored on first use and read back from the save, so later hits carry the
            // same one.
            if (SaveKeys.Text(DeviceUniqueIdentifierKey) == "") SaveKeys.SetNow(DeviceUniqueIdentifierKey, DeviceIdentifierCustom.DeviceIdentifier);
            return SaveKeys.Text(DeviceUniqueIdentifierKey);
        }
    }

    public static void LogScreen(string screenName)
    {
        EventFile.Note("screen_view", ("screen", screenName));
        Send("appview", $"cd={Escape(screenName)}", "title", screenName);
    }

    public static void LogEvent(string eventName, string description)
    {
        EventFile.Note(eventName, ("description", description));
        Send("event", $"ec={Escape(eventName)}&ea={Escape(description)}", "eventName", eventName, "description", description);
    }

    /// <summary>Keys and values in turn, a pair a line.</summary>
    public static string Joint(params string?[] pairs) => string.Concat(pairs.Chunk(2).Select(static pair => $"{pair[0] ?? "null"}:{pair.ElementAtOrDefault(1)}\n"));

    /// <summary>
    /// Without this, a character such as &amp; would end a parameter early: "a&amp;b" becomes
    /// "a%26b".
    /// </summary>
    private static string Escape(string text) => Uri.EscapeDataString(text);

    private static async void Send(string type, string what, params string[] about)
    {
        var settings = Installation.Current;
        // With no host the method ends before the device id is read or made.
        if (ServerSave.WebAddress(settings.AnalyticsHost) is not { } host) return;
        var size = App.Current.Host.PixelSize;
        // Only scheme, host and port of the setting are kept; a path in it is dropped. The text
        // stops at "cid=" so that the id can be put in for the request and left out of the log.
        string before = $"{host.GetLeftPart(UriPartial.Authority)}/collect?v=1&ul={Escape(User.SystemLanguage)}&t={type}&sr={size.Width}x{size.Height}"
            + $"&an={Escape(ProductName)}&a=448166238&tid={settings.TrackingId}&aid={settings.ApplicationId}&cid=";
        string after = $"&_u=.sB&av={ApplicationExtensions.Version}&_v=ma1b3&qt=2500&z=185&{what}", url = before + Escape(DeviceUniqueIdentifier) + after;
        // Ids stay out of the log.
        string logged = before + after;
        try { Log.Info(Joint(["url", logged, "text", await App.Current.Background.Track(Task.Run(() => Http.Value.GetStringAsync(url))), .. about])); }
        catch (Exception exception) when (exception is HttpRequestException or OperationCanceledException or InvalidOperationException)
        {
            Log.Error(Joint(["url", logged, "text", "", "error", exception.Message, .. about]));
        }
    }
}
