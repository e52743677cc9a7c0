using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

/// <summary>Settings that the server tunes. Without it the game runs on the last ones received, or on these defaults.</summary>
public static partial class ServerSave
{
    // Texts of the prompts to rate the app: after a game, the newer one (2) and on the title (4). Empty leaves the prompt its own text.
    public static int RateDialogShowCount { get; set; } = 3;
    public static string RateDialogTitleJP { get; set; } = "";
    public static string RateDialogMessageJP { get; set; } = "";
    public static string RateDialogRateButtonJP { get; set; } = "";
    public static string RateDialogTitleJP2 { get; set; } = "";
    public static string RateDialogMessageJP2 { get; set; } = "";
    public static string RateDialogRateButtonJP2 { get; set; } = "";
    public static string RateDialogTitleJP4 { get; set; } = "";
    public static string RateDialogMessageJP4 { get; set; } = "";
    public static string RateDialogRateButtonJP4 { get; set; } = "";
    public static string RateDialogTitleUS { get; set; } = "";
    public static string RateDialogMessageUS { get; set; } = "";
    public static string RateDialogRateButtonUS { get; set; } = "";
    public static string RateDialogTitleUS2 { get; set; } = "";
    public static string RateDialogMessageUS2 { get; set; } = "";
    public static string RateDialogRateButtonUS2 { get; set; } = "";
    public static string RateDialogTitleUS4 { get; set; } = "";
    public static string RateDialogMessageUS4 { get; set; } = "";
    public static string RateDialogRateButtonUS4 { get; set; } = "";

    /// <summary>1 reconnects by force. Only the two methods below go to the store.</summary>
    public static int OnlineForceReconnectUse { get; set; } = 1;

    /// <summary>The last online opponent, not kept.</summary>
    public static string OnlineMatchingRateSelectLastUserId { get; set; } = "";

    /// <summary>Where the game is rated and its new versions are found, when the operator has named a page. Not kept.</summary>
    public static string StorePageText { get; set; } = "";

    /// <summary>Where mail to the operator goes. Not kept.</summary>
    public static string SupportAddress { get; set; } = "";

    public static Uri? StorePage => WebAddress(StorePageText);

    public static bool IsOnlineTagUse =>
        OnlineTagUse == 1 && VK.ApplicationExtensions.CompareVersion(VK.ApplicationExtensions.Version, OnlineTagEnableVersion) >= 0;

    public static void LoadOnlineForceReconnectUseSave() => OnlineForceReconnectUse = Int("OnlineForceReconnectUseSave", 1);
    public static void RecordOnlineForceReconnectUseSave() => SetNow("OnlineForceReconnectUseSave", OnlineForceReconnectUse);

    /// <summary>A text of the server may be opened only when it is an address of the web: any other could start a program.</summary>
    public static Uri? WebAddress(string? text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && (address.Scheme == Uri.UriSchemeHttp || address.Scheme == Uri.UriSchemeHttps) ? address : null;

    /// <summary>Back to the values of a fresh start.</summary>
    internal static void Forget()
    {
        RateDialogShowCount = 3;
        OnlineForceReconnectUse = 1;
        OnlineMatchingRateSelectLastUserId = StorePageText = SupportAddress = "";
        RateDialogTitleJP = RateDialogMessageJP = RateDialogRateButtonJP = "";
        RateDialogTitleJP2 = RateDialogMessageJP2 = RateDialogRateButtonJP2 = "";
        RateDialogTitleJP4 = RateDialogMessageJP4 = RateDialogRateButtonJP4 = "";
        RateDialogTitleUS = RateDialogMessageUS = RateDialogRateButtonUS = "";
        RateDialogTitleUS2 = RateDialogMessageUS2 = RateDialogRateButtonUS2 = "";
        RateDialogTitleUS4 = RateDialogMessageUS4 = RateDialogRateButtonUS4 = "";
    }
}
