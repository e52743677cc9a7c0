/*
 * Pits computer levels against each other from the command line. Main turns the arguments into one
 * of two jobs before it starts the app, so a wrong command line ends early with 2. Play runs one
 * series and prints its row; Climb does so for each step of a ladder and tells whether every step
 * scored enough, which decides between exit codes 0 and 1.
 */
using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Tools.LevelMatches;

/// <summary>Lets computer levels play each other with the game's own players.</summary>
internal static class Program
{
    private const double Wanted = 0.6;
    private const int LadderGames = 100;

    /// <summary>A step of the ladder that is this clear after so many games needs no more.</summary>
    private const double Clear = 0.75;
    private const int ClearGames = 40;

    private static int Main(string[] arguments)
    {
        var ladder = arguments is ["ladder", ..];
        // Text that is no number becomes -1, which the ranges for levels and games below turn
        // down.
        int[] numbers = [.. arguments.Skip(ladder ? 1 : 0).Select(text => int.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : -1)];
        Func<App, bool>? work = (ladder, numbers) switch
        {
            (true, [>= 1 and <= 15, >= 1 and <= 15]) => app => Climb(app, numbers[0], numbers[1]),
            (false, [>= 0 and <= 15, >= 0 and <= 15, > 0, .. { Length: <= 1 } seed]) =>
                app => Play(new Series(app, numbers[0], numbers[1], seed is [var given] ? given : 1), numbers[2]),
            _ => null,
        };
        if (work is null)
        {
            Console.Error.WriteLine("""
                Levels go from 0 (entry) to 15.

                LEVEL LEVEL GAMES [SEED]    lets two levels play each other
                ladder LOWEST HIGHEST       plays each level against the one below; fails when one scores less than 60 %
                """);
            return 2;
        }
        // The players' own lines would drown the table.
        var output = Console.Error;
        Console.SetError(TextWriter.Null);
        // Errors still reach the user, through the stream kept before the switch.
        Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) output.WriteLine(text);
        };
        using var driver = new Headless(new SceneRegistry());
        SaveData.Open(driver.App.Preferences);
        Console.WriteLine(Series.Head);
        return work(driver.App) ? 0 : 1;
    }

    private static bool Play(Series series, int games)
    {
        series.PlayUpTo(games);
        Console.WriteLine(series);
        // A single series has no score to reach, so it succeeds with any result.
        return true;
    }

    private static bool Climb(App app, int lowest, int highest)
    {
        var inOrder = true;
        // The opponent is one level lower, which is why a ladder can't start below 1: from 3 to 5
        // it plays 3-2, 4-3 and 5-4.
        for (var level = lowest; level <= highest; level++)
        {
            var series = new Series(app, level, level - 1, seed: 1);
            series.PlayUpTo(ClearGames);
            // The series goes on from the 40 games it has. Above 0.75, which means at least 30.5
            // points of 40, nothing more is played and only the row is printed.
            Play(series, series.Score > Clear ? ClearGames : LadderGames);
            // A failed step is remembered, but the steps above it are still played.
            inOrder &= series.Score >= Wanted;
        }
        return inOrder;
    }
}
