/*
 * Shows the server's notes for the running version once. Initialize makes every check, records the
 * version in the save and opens the dialog; the constructor is private, so there is no other way
 * in. The version and message must have been set before it is called.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;
using VK;

namespace Shogi.Game.Backend;

/// <summary>What is new in this version, once, for those who knew an earlier one.</summary>
public sealed class UpdateContentsDialog : ColumnDialog
{
    private const string VersionKey = "UpdateContentsVersionSave";
    private const float TallestText = 648;

    private static bool Shown;

    private UpdateContentsDialog() : base(Localization.Label("update.contents"), scrim: ResultScrim)
    {
        Body.Line("Ver:" + VerString, 22, Tone.Soft);
        var text = new UiParagraph(20, 0, Body.Width, MessageString, tone: Tone.Mid);
        float height = text.Height = text.Layout.Height;
        // The view is as tall as its text up to 648. A text of 900 scrolls within 648 and can take
        // the focus; one of 300 gets a view of 300 that can't.
        Body.Put(new UiScrollView(0, 0, Body.Width + 40, Math.Min(height, TallestText)) { ThumbStays = true, Focusable = height > TallestText }).Content.Add(text);
        Body.Buttons(
            new UiButton(Localization.Label("rate.yes")) { Clicked = RateButton, Active = ServerSave.StorePage is not null },
            CloseButton());
    }

    public static bool IsOn { get; set; }
    public static string VerString { get; set; } = "";
    public static string MessageString { get; set; } = "";

    /// <summary>The game was started without an account.</summary>
    public static bool FirstLogin { get; set; }

    public static string UpdateContentsVersion { get => SaveKeys.Text(VersionKey); set => SaveKeys.SetNow(VersionKey, value); }

    /// <summary>Asked after each login. True when it has opened.</summary>
    public static bool Initialize(Action? closeAction = null)
    {
        if (Shown || !IsOn || MessageString == "" || VerString == "" || VerString == UpdateContentsVersion) return false;
        // Notes for another version are not recorded, so they can still appear once the game
        // reaches it.
        if (ApplicationExtensions.CompareVersion(VerString, ApplicationExtensions.Version) != 0) return false;
        // Recorded before the FirstLogin test, so a new player isn't shown the notes of the
        // starting version on a later run.
        UpdateContentsVersion = VerString;
        if (FirstLogin) return false;
        new UpdateContentsDialog().OpenOnce(closeAction);
        return Shown = true;
    }

    private void RateButton()
    {
        OpenUrl.StorePage();
        Close();
    }
}
