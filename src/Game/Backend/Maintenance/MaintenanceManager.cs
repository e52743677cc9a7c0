using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>Says that a part of the server is closed: in the server's words when it has given any, else in the game's own.</summary>
public sealed class MaintenanceManager : MaintenanceSheet
{
    /// <summary>More would push the button off the screen.</summary>
    private const int LongestMessage = 200;

    private readonly UiParagraph _originalText, _serverText;
    private readonly Node _box;

    /// <summary>For online play.</summary>
    public MaintenanceManager() : this(Localization.Label("title.maintenance"), ServerAway.Explain("title.maintenance.text"))
    {
    }

    public MaintenanceManager(TextSource heading, TextSource originalText) : base(heading)
    {
        _originalText = Body.Paragraph(originalText, gap: 12);
        var words = AddBox();
        (_box, _serverText) = (words.Parent!, words.Paragraph("", tone: Tone.Text));
        Body.Buttons(CloseButton());
    }

    /// <summary>From the settings, or from the hub.</summary>
    public static string MessageString { get; set; } = "";

    public override void Open()
    {
        string message = string.Join('\n', MessageString.Split('\n', 6).Select(static line => line.ReplaceLineEndings(" "))).Trim();
        _serverText.Text = message.Length > LongestMessage ? message[..LongestMessage] + "…" : message;
        (_originalText.Active, _box.Active) = (message == "", message != "");
        base.Open();
    }
}
