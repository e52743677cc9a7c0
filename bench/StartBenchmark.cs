/*
 * Measures how quickly the published game shows its first picture and then a title that can be
 * clicked. Run prepares one profile, and Start launches the game on it several times, reading
 * progress from the error output. Once the title is on the stage, Start asks the game over a local
 * port, by way of TakesClick, until the button reports ready. A Usable time of 0 means that this
 * never happened.
 */
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Sockets;

namespace Shogi.Bench;

/// <summary>Starts the published game for a player who is past the first steps: how long until its first picture, and until the title takes a click.</summary>
internal sealed class StartBenchmark : IBenchmark
{
    private const int Runs = 5;

    public string Name => "start";

    public void Run()
    {
        if (Published.Game is not { } program)
        {
            Console.WriteLine("This needs the published game: start it with bench/run");
            return;
        }
        var profile = Directory.CreateTempSubdirectory("shogi-start-");
        // Goes through the game once on this profile, so that the timed runs find it past the
        // first steps.
        GameWindow.Run(static (_, _) => GameWindow.Settle(), profile.FullName);
        // ToArray makes all runs happen here, before the profile is deleted.
        var times = Enumerable.Range(0, Runs).Select(_ => Start(program, profile.FullName)).ToArray();
        profile.Delete(recursive: true);
        if (times.Any(static time => time.Usable == 0)) Console.WriteLine("The game shows no title: is there a display?");
        else
        {
            // The two columns are sorted apart, so the two medians may come from different runs.
            long[] pictures = [.. times.Select(static time => time.Picture).Order()], titles = [.. times.Select(static time => time.Usable).Order()];
            Console.WriteLine($"first picture: {pictures[Runs / 2]} ms; a usable title: {titles[Runs / 2]} ms (best {titles[0]}, worst {titles[^1]})");
        }
    }

    private static (long Picture, long Usable) Start(string program, string profile)
    {
        var watch = Stopwatch.StartNew();
        using var game = Process.Start(new ProcessStartInfo(program, ["--profile", profile, "--size", "720x1280"])
        {
            RedirectStandardError = true,
            // Without a session bus it leaves no reminders behind.
            Environment = { ["SHOGI_WATCHED"] = "1", ["DBUS_SESSION_BUS_ADDRESS"] = "disabled:" },
        })!;
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(20));
        // The kill after 20 seconds ends both loops in Start: ReadLine gives null, and HasExited
        // becomes true.
        using var ending = patience.Token.Register(game.Kill);
        (long picture, long usable, int port) = (0, 0, 0);
        while (game.StandardError.ReadLine() is { } line and not "On the stage: Title")
        {
            // The pattern matches only if the text occurs exactly once in the line, and what
            // follows it must be the bare number.
            if (line.Split("Watched on port ") is [_, var number]) port = int.Parse(number, CultureInfo.InvariantCulture);
            if (line.StartsWith("First picture", StringComparison.Ordinal)) picture = watch.ElapsedMilliseconds;
        }
        // Goes on emptying the error output in the background, since a full pipe would make the
        // game stop at its next message.
        _ = game.StandardError.ReadToEndAsync();
        // Asks again without a pause, so the measured moment is late by no more than about one
        // question.
        while (usable == 0 && !game.HasExited)
            if (TakesClick(port)) usable = watch.ElapsedMilliseconds;
        game.Kill();
        game.WaitForExit();
        return (picture, usable);
    }

    /// <summary>The answer comes between two frames.</summary>
    private static bool TakesClick(int port)
    {
        try
        {
            // Each question has a connection of its own, and ReadToEnd returns only when the game
            // closes it. If the game refuses or breaks it off, the answer counts as not ready yet
            // and the caller asks again.
            using var client = new TcpClient();
            client.Connect(IPAddress.Loopback, port);
            using var reader = new StreamReader(client.GetStream());
            client.GetStream().Write("find\ttitle.computer\n"u8);
            return reader.ReadToEnd().Contains("\tready\t", StringComparison.Ordinal);
        }
        catch (Exception exception) when (exception is IOException or SocketException) { return false; }
    }
}
