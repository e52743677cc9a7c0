using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>For a button that leads to a web page. Nothing but an http or https address is opened.</summary>
public sealed class OpenUrl(string url) : Component
{
    public static void StorePage() => new OpenUrl(ServerSave.StorePageText).Open();

    public void Open()
    {
        if (ServerSave.WebAddress(url) is { } address) App.Current.Host.Open(address);
    }
}
