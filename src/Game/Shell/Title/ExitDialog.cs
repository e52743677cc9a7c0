using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>Asks whether to leave the game. The server may put a link between the two answers.</summary>
public sealed class ExitDialog : ColumnDialog
{
    private readonly UiButton _link;

    public ExitDialog() : base(Localization.Label("title.exit"))
    {
        _link = new UiButton("") { Clicked = UrlButtonOpen };
        Body.Line(Localization.Label("title.exit.text"));
        Body.Buttons(
            new UiButton(Localization.Label("title.exit.no"), ButtonKind.Primary) { Clicked = Close },
            _link,
            new UiButton(Localization.Label("title.exit.yes")) { Clicked = MainManager.ExitApplication });
    }

    /// <summary>Where the link leads, "" without one.</summary>
    public string ServerButtonUrlString { get; private set; } = "";

    /// <summary>Text of the link.</summary>
    public string ServerButtonTitleString { get; private set; } = "";

    public override void Open()
    {
        if (IsOpen) return;
        PickLink();
        _link.Active = ServerButtonTitleString.Length > 0 && ServerSave.WebAddress(ServerButtonUrlString) is not null;
        _link.Text = ServerButtonTitleString;
        base.Open();
    }

    public void UrlButtonOpen()
    {
        if (ServerSave.WebAddress(ServerButtonUrlString) is { } address) App.Current.Host.Open(address);
    }

    /// <summary>One of the server's links by chance. Titles and addresses come as lists that must belong together.</summary>
    private void PickLink()
    {
        ServerButtonTitleString = ServerButtonUrlString = "";
        if (ServerSave.ServerUrlButtonUse2 != 1) return;
        string[] japanese = Split(ServerSave.ServerButtonTitleString2), english = Split(ServerSave.ServerButtonTitleStringEN2);
        string[] addresses = Split(ServerSave.ServerButtonUrlString2);
        if (japanese.Length == 0 || japanese.Length != english.Length || japanese.Length != addresses.Length) return;
        int pick = RandomProvider.GetThreadRandom().Next(japanese.Length);
        string title = Language.IsJapanese ? japanese[pick] : english[pick];
        // The server's texts carry their line breaks written out.
        ServerButtonTitleString = title.Replace("\\n", "\n", StringComparison.Ordinal);
        ServerButtonUrlString = addresses[pick].Replace("\\r", "", StringComparison.Ordinal).Replace("\\n", "", StringComparison.Ordinal).Trim();
    }

    private static string[] Split(string list) => list.Length == 0 ? [] : list.Split('●');
}
