/*
 * Turns the operator's arguments into server options, a certificate path and the words of a
 * command. Parse walks the list once: what begins with -- is an option, which takes the argument
 * after it as its value, and the rest are words. Zone, Network and Https check and convert the
 * values that need more than a number or a path. A mistake throws a FormatException with a text
 * for the operator, and the first one ends the parsing.
 */
using System.Globalization;
using System.Net;

namespace Shogi.Server.Hosting;

/// <summary>What the operator has typed after ./serve.</summary>
/// <param name="Words">A command; none starts the server.</param>
internal sealed record ServeLine(ServerOptions Options, string? CertificateFile, IReadOnlyList<string> Words)
{
    /// <summary>
    /// The defaults in brackets are plain text: change them together with those that Parse sets.
    /// </summary>
    public const string Help = """
        ./serve [OPTIONS] runs a server; ./serve COMMAND [--data FOLDER | --database ADDRESS] steers one.

          --port NUMBER       to listen on (50051)
          --data FOLDER       for the SQLite file and the server's own certificate
          --content FOLDER    your own copy of assets/server
          --database ADDRESS  postgres://USER@HOST:PORT/NAME instead of SQLite; the password may stand in PGPASSWORD
          --hub NUMBER        of this process among the hubs of one database, each its own (1); 0 hosts no games
          --address ADDRESS   https://HOST:PORT at which players reach this very process
          --certificate FILE  certificate and key, as PEM or as PKCS #12 without a password, instead of the server's own
          --proxy ADDRESS     of a proxy in front, or its network as 10.0.0.0/8: its X-Forwarded-For is believed (none)
          --zone NAME         time zone of days and events, such as Asia/Tokyo (this machine's)
        """;

    /// <exception cref="FormatException">An argument is not understood; the message says which.</exception>
    public static ServeLine Parse(IReadOnlyList<string> arguments)
    {
        // DoNotVerify gives the path even if the folder doesn't exist yet. Without it the result
        // would be empty, and the data folder would become relative to the working directory.
        string home = Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        var options = new ServerOptions(Path.Combine(home, "shogi-server")) { Port = 50051 };
        string? certificate = null;
        List<string> words = [];
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            // Moves the loop's own index, so the value isn't read again as a word: for "--port
            // 8080" at 0 and 1, the loop goes on at 2. name was taken before the move, so the
            // message names the option and not its value.
            string Value() => ++i < arguments.Count && arguments[i].Length > 0 ? arguments[i] : throw new FormatException($"{name} needs a value");
            // NumberStyles.None takes bare digits only: "+5", "-1" and " 5" are refused like a
            // number out of range.
            int Number(int min, int max) => int.TryParse(Value(), NumberStyles.None, CultureInfo.InvariantCulture, out int number) && number >= min && number <= max
                ? number
                : throw new FormatException($"{name} needs a number from {min} to {max}");

            // Words keep their order wherever options stand between them: "maintenance --hub 2
            // off" gives "maintenance" and "off".
            if (!name.StartsWith("--", StringComparison.Ordinal)) words.Add(name);
            else if (name == "--certificate") certificate = Value();
            else
            {
                // Each option replaces the record by a changed copy, so a repeated one takes its
                // last value; only --proxy adds to those before. Relative folders are fixed here
                // against the current working directory. Port 0 is allowed and lets the system
                // choose a free one.
                options = name switch
                {
                    "--port" => options with { Port = Number(0, ushort.MaxValue) },
                    "--data" => options with { DataFolder = Path.GetFullPath(Value()) },
                    "--content" => options with { ContentFolder = Path.GetFullPath(Value()) },
                    "--database" => options with { Database = Value() },
                    "--hub" => options with { Hub = Number(0, 9999) },
                    "--address" => options with { Address = Https(Value()) },
                    "--proxy" => options with { Proxies = [.. options.Proxies, Network(Value())] },
                    "--zone" => options with { Zone = Zone(Value()) },
                    _ => throw new FormatException($"{name} is not known"),
                };
            }
        }
        return new ServeLine(options, certificate, words);
    }

    private static TimeZoneInfo Zone(string name) =>
        TimeZoneInfo.TryFindSystemTimeZoneById(name, out var zone) ? zone : throw new FormatException($"The time zone {name} is not known");

    /// <summary>
    /// A single address becomes a network of just itself, its prefix being all its bits: 4 bytes
    /// give /32, 16 bytes /128. It is tried first because a network needs its prefix length written
    /// out.
    /// </summary>
    private static IPNetwork Network(string address) =>
        IPAddress.TryParse(address, out var single) ? new IPNetwork(single, 8 * single.GetAddressBytes().Length)
        : IPNetwork.TryParse(address, out var network) ? network
        : throw new FormatException("--proxy needs an address such as 10.0.0.5, or a network such as 10.0.0.0/8");

    private static string Https(string address) => Uri.TryCreate(address, UriKind.Absolute, out var uri) && uri.Scheme == Uri.UriSchemeHttps
        ? uri.GetLeftPart(UriPartial.Authority)
        : throw new FormatException("--address needs an address such as https://shogi.example:50051");
}
