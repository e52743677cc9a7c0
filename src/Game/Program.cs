/*
 * Starts the game, or only delivers a notification when the program was called for that. Main
 * takes the server choice out of the arguments, sets the clock and hands the rest to Desktop.Run
 * along with Begin. Begin opens the saved data, joins a server, sets up notifications on Linux and
 * starts the features, in that order.
 */
using Shogi.Game.Art.Pieces;
using Shogi.Game.Backend;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Server.Hosting;
using Shogi.Stage;
using SkiaSharp;
using VK;

namespace Shogi.Game;

public static class Program
{
    private const string ServerHelp = """
        --server ADDRESS  plays with others at https://HOST:PORT#FINGERPRINT, as the server prints it; the profile remembers it
        --server home     goes back to the server inside the game
        """;

    /// <summary>
    /// Exit codes: 0 or 1 after delivering a notification, 2 for a bad server choice, else whatever
    /// Desktop.Run returns.
    /// </summary>
    public static int Main(string[] arguments)
    {
        if (arguments is [DesktopNotifications.Option, var reminder]) return DesktopNotifications.Deliver(reminder) ? 0 : 1;
        // TakeServer removes what it reads, so it works on a copy and the arguments stay whole for
        // the help check.
        List<string> rest = [.. arguments];
        string? server;
        try { server = TakeServer(rest); }
        catch (FormatException exception)
        {
            Terminal.Error.WriteLine($"{exception.Message}\n{ServerHelp}");
            return 2;
        }
        DateTimeConverter.Machine = static () => ShiftedTime.Instance.GetUtcNow().LocalDateTime;
        if (arguments is ["--help"]) Terminal.Out.WriteLine(ServerHelp);
        return Desktop.Run("将棋", "shogi", ApplicationExtensions.Version, [.. rest], Features.Scenes(), Begin, DrawIcon, Localization.TextOrNull);

        void Begin(App app)
        {
            // This must come first, because the next line may fall back on the saved server.
            SaveData.Open(app.Preferences);
            // Only null, meaning no choice, falls through to the saved server; the choice of the
            // server inside isn't null and so overrides it.
            ServerPlaces.Join(server ?? SaveData.Server);
            if (OperatingSystem.IsLinux()) Notifications.Service = new DesktopNotifications(app.Host.DataFolder);
            Features.Begin(app);
        }
    }

    /// <summary>The program's icon, 128 x 128.</summary>
    public static void DrawIcon(SKCanvas canvas) => PieceArt.Draw(canvas, PieceStyle.Japanese, PieceCode.King, 64, 63, 124);

    /// <summary>Takes the choice of a server out of the arguments: empty for the one inside, null without a choice.</summary>
    private static string? TakeServer(List<string> arguments)
    {
        int at = arguments.IndexOf("--server");
        if (at < 0) return null;
        if (arguments.ElementAtOrDefault(at + 1) is not { Length: > 0 } address) throw new FormatException("--server needs a value");
        // The option and its value both go, so Desktop.Run sees neither.
        arguments.RemoveRange(at, 2);
        return ServerAddress.Parse(address)?.ToString() ?? "";
    }
}
