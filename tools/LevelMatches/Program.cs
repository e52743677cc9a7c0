using System.Globalization;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Tools.LevelMatches;

internal static class Program
{
    /// <summary>Lets two computer levels play each other with the game's own players.</summary>
    private static int Main(string[] arguments)
    {
        if (arguments.Length is < 3 or > 4 || !int.TryParse(arguments[0], out var first) || !int.TryParse(arguments[1], out var second)
            || !int.TryParse(arguments[2], out var games))
        {
            Console.Error.WriteLine("LevelMatches LEVEL LEVEL GAMES [SEED], levels from 0 (entry) to 15");
            return 2;
        }
        var seed = arguments.Length > 3 ? int.Parse(arguments[3], CultureInfo.InvariantCulture) : 1;
        // The players' own lines would drown the table.
        var output = Console.Error;
        Console.SetError(TextWriter.Null);
        Log.Written += (level, text) =>
        {
            if (level == LogLevel.Error) output.WriteLine(text);
        };
        using var driver = new Headless(new SceneRegistry());
        SaveData.Open(driver.App.Preferences);

        int won = 0, lost = 0, drawn = 0, plies = 0;
        double slowest = 0, frame = 0;
        for (var game = 0; game < games; game++)
        {
            Pause.WhileMeasuring();
            // The same opening once for each side.
            var match = new Match(driver.App, new Random(seed * 1000 + game / 2));
            var side = game % 2;
            var loser = match.Play(side == 0 ? (PlayerType)first : (PlayerType)second, side == 0 ? (PlayerType)second : (PlayerType)first);
            if (loser < 0) drawn++;
            else if (loser == side) lost++;
            else won++;
            plies += match.Plies;
            slowest = Math.Max(slowest, match.SlowestMove);
            frame = Math.Max(frame, match.LongestFrame);
        }
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
            $"level {first} - level {second}: {won} won, {lost} lost, {drawn} drawn, {plies / Math.Max(1, games)} moves a game, slowest move {slowest:0.0} s, longest frame {frame:0.0} ms"));
        return 0;
    }
}
