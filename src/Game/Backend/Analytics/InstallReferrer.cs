using System.Collections.Specialized;
using System.Globalization;
using System.Web;
using Shogi.Stage;
using Shogi.Wire;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Backend;

/// <summary>Tells the server where this copy of the game came from. It is tried once, whatever comes of it.</summary>
public static class InstallReferrer
{
    private const string RegisteredKey = "nH7yiCTsE5WzvdWGNff2UxFydZKwSvUH", ReferrerKey = "iPBEs5bbE7pqDZwhw4wDH2WpyVn2tzZT",
        ClickKey = "H22WCdCpXHHTq9y8iqYv6RyyYwtVYqjp", BeginKey = "fWufWGvjkfQmqc3XRWytbms3PxzBm9GY", QueryKey = "z6KMJqLMr8fECuZHMFux2TqATnjC6aHP";

    /// <summary>Answers "referrer,click,begin". A desktop knows neither time.</summary>
    public static Func<string> Source { get; set; } = static () => Installation.Current.Referrer + ",0,0";

    public static bool IsRegistered => Flag(RegisteredKey);
    public static string Referrer => Text(ReferrerKey);
    public static long Click => Number(Text(ClickKey)) ?? 0;
    public static long Begin => Number(Text(BeginKey)) ?? 0;
    public static NameValueCollection? Query => Text(QueryKey) is { Length: > 0 } query ? HttpUtility.ParseQueryString(query) : null;

    public static void Initialize(string generate_id)
    {
        if (IsRegistered || !Connection.IsReachable) return;
        Set(RegisteredKey, 1);
        if (GetReferrer()) Register(generate_id, Referrer, Click, Begin);
    }

    public static void Register(string generate_id, string referrer, long click, long begin)
    {
        if (generate_id.Length == 0) return;
        WebRequestExtensions.SendWebRequest<MessagePackObjectBase>(
            Url.InstallReferrer("Register"), [("generate_id", generate_id), ("referrer", referrer), ("click", click), ("begin", begin)],
            static _ => Log.Info("リファラ登録成功"), static () => Log.Warning("通信失敗"));
    }

    /// <summary>Whole seconds since 1970 of a time taken as UTC.</summary>
    public static long ToUnixTime(DateTime time) => (time - DateTime.UnixEpoch).Ticks / TimeSpan.TicksPerSecond;

    /// <summary>Stores what it can read, and tells whether that was all.</summary>
    private static bool GetReferrer()
    {
        // A referrer may have commas of its own.
        if (Source().Split(',') is not [.. { Length: > 0 } pieces, var click, var begin]) return false;
        string referrer = string.Join(',', pieces);
        Set(ReferrerKey, referrer);
        if (Number(click) is null) return false;
        Set(ClickKey, click);
        if (Number(begin) is null) return false;
        Set(BeginKey, begin);
        if (referrer.Length > 0) Set(QueryKey, referrer.Split('&').Any(static parameter => parameter.IndexOf('=') > 0) ? referrer : "");
        return true;
    }

    private static long? Number(string text) => long.TryParse(text, CultureInfo.InvariantCulture, out long number) ? number : null;
}
