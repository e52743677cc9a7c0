/*
 * Builds the address of a server action from the domain, the protocol's root, a controller and the
 * action's name. Each of the short methods fixes one controller and leaves the joining to Of. The
 * domain is read at each call, so an address made earlier keeps the server of that time. For the
 * server inside, the result is a bare path that begins with the root, and the host must be
 * supplied when the request is sent.
 */
using Shogi.Wire;

namespace Shogi.Game.Backend;

/// <summary>The one place where the addresses of the server's actions are made.</summary>
public static class Url
{
    /// <summary>Empty for the server inside, whose port is only known once it runs.</summary>
    public static string Domain => Connection.Remote?.Domain ?? "";

    public static string General(string action) => Of("General", action);
    public static string Present(string action) => Of("Present", action);
    public static string Ad(string action) => Of("Ad", action);
    public static string User(string action) => Of("User", action);
    public static string Takeover(string action) => Of("Takeover", action);
    public static string Ibifuri(string action) => Of("Ibifuri", action);
    public static string SenkeiRate(string action) => Of("SenkeiRate", action);
    public static string Senkei(string action) => Of("Senkei", action);
    public static string Avatar(string action) => Of("Avatar", action);
    public static string OnlineRecord(string action) => Of("OnlineRecord", action);
    public static string Online(string action) => Of("Online", action);
    public static string StageWinRate(string action) => Of("StageWinRate", action);
    public static string FeedBack(string action) => Of("FeedBack", action);
    public static string Push(string action) => Of("Push", action);
    public static string GameHistory(string action) => Of("GameHistory", action);
    public static string Tips(string action) => Of("Tips", action);
    public static string OnlineTag(string action) => Of("OnlineTag", action);
    /// <summary>
    /// A different controller from that of Takeover, also in its capital O: the action "x" ends in
    /// /TakeOverUser/x here and in /Takeover/x there.
    /// </summary>
    public static string TakeOverUser(string action) => Of("TakeOverUser", action);
    public static string Ranking(string action) => Of("Ranking", action);
    /// <summary>
    /// The controller's name isn't the method's: Social("x") ends in /Social2/x.
    /// </summary>
    public static string Social(string action) => Of("Social2", action);
    public static string ErrorCode(string action) => Of("ErrorCode", action);
    public static string InstallReferrer(string action) => Of("InstallReferrer", action);
    /// <summary>
    /// Here too the names differ: DatabaseTime("x") ends in /Time/x.
    /// </summary>
    public static string DatabaseTime(string action) => Of("Time", action);
    public static string MasterData(string action) => Of("MasterData", action);
    public static string UserEvent(string action) => Of("UserEvent", action);
    public static string Gacha(string action) => Of("Gacha", action);
    public static string BeginnerMission(string action) => Of("BeginnerMission", action);
    public static string DailyMission(string action) => Of("DailyMission", action);
    public static string JosekiLearn(string action) => Of("JosekiLearn", action);
    public static string TsumeShogi(string action) => Of("TsumeShogi", action);
    public static string TsumeFavorites(string action) => Of("TsumeFavorites", action);
    public static string FirstDayActivities(string action) => Of("FirstDayActivities", action);
    public static string CupEvent(string action) => Of("CupEvent", action);

    /// <summary>Where a hub is reached, given the pairs that the server has told. A hub without an address of its own is at the server's.</summary>
    public static Task<Uri> OnlineHubHost(int serverNo, IReadOnlyDictionary<int, string> addresses) =>
        Uri.TryCreate(addresses.GetValueOrDefault(serverNo), UriKind.Absolute, out var own) && own.Scheme == Uri.UriSchemeHttps
            ? Task.FromResult(own)
            : Connection.Instance!.Address();

    private static string Of(string controller, string action) => $"{Domain}{Protocol.Root}/{controller}/{action}";
}
