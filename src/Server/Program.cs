/*
 * Starts the server, runs one operator command or prints the help, and turns the outcome into an
 * exit code. Main parses the arguments once: words left beside the options go to Obey, and a line
 * without words goes to Serve. Serve holds the host open until a stop signal completes its task,
 * then disposes it. Obey and Help start no host; they build the same services from the options and
 * hand them to Operator.
 */
using System.Data.Common;
using System.Globalization;
using System.Net;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using Microsoft.Extensions.DependencyInjection;

namespace Shogi.Server;

internal static class Program
{
    public static async Task<int> Main(string[] arguments)
    {
        // Set before anything is parsed or printed, and as the default for later threads too, so
        // that numbers and dates don't follow the machine's locale.
        CultureInfo.DefaultThreadCurrentCulture = CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        try
        {
            // Help needs "--help" as the sole argument. The "is var line" always matches and
            // merely names the parsed line, so the count of words alone decides between Obey and
            // Serve.
            if (arguments is ["--help"]) Help();
            else if (ServeLine.Parse(arguments) is var line && line.Words.Count > 0) await Obey(line);
            else await Serve(line);
            return 0;
        }
        catch (Exception exception) when (exception is FormatException or Refusal or ContentException
            or IOException or UnauthorizedAccessException or CryptographicException or DbException)
        {
            Console.Error.WriteLine(exception.Message);
            // Gives 2 for a refused or malformed request and 1 for a failure of files, content,
            // certificates or database. Other exceptions aren't caught here.
            return exception is FormatException or Refusal ? 2 : 1;
        }
    }

    private static async Task Serve(ServeLine line)
    {
        // The rest of Serve, with the disposal of the host, must not run inside the signal handler
        // that completes this task.
        var stop = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
        // The first signal sets the result, so Cancel becomes true and the process lives on to
        // shut down in order. A second one finds the task completed, Cancel stays false, and the
        // signal's default action ends the process.
        void Stop(PosixSignalContext signal) => signal.Cancel = stop.TrySetResult();
        using var terminated = PosixSignalRegistration.Create(PosixSignal.SIGTERM, Stop);
        using var interrupted = PosixSignalRegistration.Create(PosixSignal.SIGINT, Stop);

        var options = line.CertificateFile is { } file
            ? line.Options with { Certificate = Certificates.Load(file), Chain = Certificates.Chain(file) }
            : line.Options with { Certificate = Certificates.Own(line.Options.DataFolder, line.Options.Time) };
        await using var host = await ServerHost.Start(options);
        // Read from the host after its start, when its port is known.
        string address = options.Address is "" ? $"https://{Dns.GetHostName()}:{host.Port}" : options.Address;
        // An authority's certificate is renewed, and a pin would then lock the players out.
        bool pinned = options.Certificate!.Subject == options.Certificate.Issuer;
        string pin = pinned ? "#" + Certificates.Fingerprint(options.Certificate) : "";
        Console.WriteLine($"""
            The server is running. Players start the game with

                {StartCommands.PlayOnLinux} --server {address}{pin}

            or, on Windows and macOS, with

                {StartCommands.PlayElsewhere} --server {address}{pin}

            """);
        await stop.Task;
    }

    private static async Task Obey(ServeLine line)
    {
        // A mistyped folder must not become a new database in which the command succeeds.
        if (line.Options.Database is null && !File.Exists(Path.Combine(line.Options.DataFolder, SqliteDatabase.FileName)))
            throw new Refusal($"No server has its data in {line.Options.DataFolder}: give the same --data or --database as to the server.");
        await using var services = Services(line.Options);
        await services.GetRequiredService<Database>().Prepare();
        Console.WriteLine(await Operator.Run(services, line.Words));
    }

    private static void Help()
    {
        // An empty line gives the default options, which is enough to list the commands; no
        // database is prepared.
        using var services = Services(ServeLine.Parse([]).Options);
        Console.WriteLine(ServeLine.Help + "\n");
        foreach (var command in Operator.Commands(services)) Console.WriteLine($"  {command.Usage,-29} {command.Help}");
    }

    private static ServiceProvider Services(ServerOptions options)
    {
        var services = new ServiceCollection();
        ServerHost.AddServices(services, options);
        return services.BuildServiceProvider();
    }
}
