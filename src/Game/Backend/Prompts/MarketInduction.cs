/*
 * Offers the store page when the running version is older than the one the server's settings name.
 * DataSet fills the static fields, which the check and the constructor read, so it has to run
 * before either. Opening sets a flag that silences the check until the game is started again.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using VK;

namespace Shogi.Game.Backend;

/// <summary>Tells once a run that a newer version is out. A forced one can't be closed, as long as there is a page to get it from.</summary>
public sealed class MarketInduction : ColumnDialog
{
    private static string ServerAppVer = "1.0.0", ServerAppMessage = "", ServerAppMessageEN = "";
    private static int ServerAppShow, ServerAppForce;
    private static bool ShowFlg;

    public MarketInduction() : base(Localization.Label("title.update"), scrim: ResultScrim)
    {
        // Without a store page a forced prompt turns into an ordinary one; otherwise neither
        // button would be active and the player would be stuck.
        bool hasPage = ServerSave.StorePage is not null, forced = ServerAppForce != 0 && hasPage;
        string message = Language.IsJapanese ? ServerAppMessage : ServerAppMessageEN;
        Body.Paragraph(message.Length > 0 ? message : Localization.Label("update.text"));
        Body.Buttons(
            new UiButton(Localization.Label("common.close")) { Clicked = Close, Active = !forced },
            new UiButton(Localization.Label("maintenance.update"), ButtonKind.Primary) { Clicked = OpenUrl.StorePage, Active = hasPage });
        ClosesOnBack = !forced;
    }

    public static void DataSet(string version, string message, string messageEN, int show, int force) =>
        (ServerAppVer, ServerAppMessage, ServerAppMessageEN, ServerAppShow, ServerAppForce) = (version, message, messageEN, show, force);

    public static bool IsShowMarketInduction() => ServerAppShow == 1 && !ShowFlg && ApplicationExtensions.CompareVersion(ApplicationExtensions.Version, ServerAppVer) == -1;

    public override void Open()
    {
        ShowFlg = true;
        base.Open();
    }
}
