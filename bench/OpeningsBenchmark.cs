using System.Diagnostics;
using Shogi.Rules;

namespace Shogi.Bench;

/// <summary>What it costs to look for a formation after a move, over the first 40 moves of the book's games, where most rows are still tried.</summary>
internal sealed class OpeningsBenchmark : IBenchmark
{
    private const int Moves = 40;

    public string Name => "openings";

    public void Run()
    {
        var began = Stopwatch.GetTimestamp();
        Console.WriteLine($"reading {SenkeiData.All.Length} formations: {Stopwatch.GetElapsedTime(began).TotalMilliseconds:F1} ms");

        var start = new GameProgram().kyokumen;
        var games = File.ReadLines(Path.Combine(AppContext.BaseDirectory, "assets", "books", "games.txt"))
            .Select(line => KifuUtility.StringToLegalKifu(line, start).Take(Moves).ToList()).ToList();
        var best = double.MaxValue;
        for (var round = 0; round < 5; round++)
        {
            began = Stopwatch.GetTimestamp();
            foreach (var game in games)
            {
                SenkeiRecogniser.OfGame(start, game, 0);
                SenkeiRecogniser.OfGame(start, game, 1);
            }
            best = Math.Min(best, Stopwatch.GetElapsedTime(began).TotalMicroseconds);
        }
        Console.WriteLine($"recognising after a move: {best / games.Sum(game => game.Count):F2} microseconds");
    }
}
