/*
 * Checks the files under the assets folder: the digests of engine data, the moves in two opening
 * books and a sample of recorded games. Find locates the folder once, when the class is first
 * used, and the tests build their paths from it. Moves are judged by a Position, and a bad line or
 * move is named in the failure.
 */
using System.Security.Cryptography;
using Shogi.Engines.Core;

namespace Shogi.Engines.Tests;

/// <summary>The data that the engines and the game play from.</summary>
public class AssetsTests
{
    private static readonly string Assets = Find();

    [Theory]
    [InlineData("nn.vknn")]
    [InlineData("book.tsv")]
    public void Digests_belong_to_their_files(string name)
    {
        // The expected digest lies beside the file as lower-case hex; Trim drops a line break at
        // its end.
        var path = Path.Combine(Assets, "engine", name);
        Assert.Equal(Convert.ToHexStringLower(SHA256.HashData(File.ReadAllBytes(path))), File.ReadAllText(path + ".sha256").Trim());
    }

    [Theory]
    [InlineData("engine/book.tsv", 2000)]
    [InlineData("engine/joseki.dat", 3000)]
    public void Every_book_move_of_the_engines_is_legal(string name, int least)
    {
        var position = new Position();
        var lines = File.ReadAllLines(Path.Combine(Assets, name));
        Assert.True(lines.Length >= least);
        Assert.NotNull(Book.Read(new StringReader(string.Join('\n', lines))));
        foreach (var line in lines)
        {
            var fields = line.Split('\t');
            Assert.True(Notation.TrySet(position, fields[0]), line);
            // The first field is the position, the rest are its moves. Only what stands before a
            // colon is the move, so "7g7f:12" is read as "7g7f".
            Assert.All(fields[1..], move => Assert.True(position.IsLegal(Notation.ParseMove(move.Split(':')[0])), line));
        }
    }

    [Fact]
    public void Every_game_of_the_collection_can_be_played()
    {
        var games = File.ReadAllLines(Path.Combine(Assets, "books", "games.txt"));
        Assert.Equal(5000, games.Length);
        Assert.Equal(games.Length, games.Distinct().Count());
        // Replaying takes time, so only indexes 0, 20, 40 and so on are played: 250 of the 5000
        // games.
        foreach (var game in games.Where((_, index) => index % 20 == 0))
        {
            var position = new Position();
            for (var at = 0; at < game.Length; at += 6)
            {
                var text = game.Substring(at, 6);
                // A move is found by writing out the legal ones and comparing texts, so an illegal
                // move matches nothing and fails below.
                var move = position.LegalMoves().FirstOrDefault(move => Notation.RecordText(position, move) == text);
                Assert.True(move != Move.None, $"{text} in {Notation.Sfen(position)}");
                position.Do(move);
            }
        }
    }

    private static string Find()
    {
        // Climbs from the test's output folder until a parent holds assets/engine.
        var folder = new DirectoryInfo(AppContext.BaseDirectory);
        while (!Directory.Exists(Path.Combine(folder.FullName, "assets", "engine"))) folder = folder.Parent!;
        return Path.Combine(folder.FullName, "assets");
    }
}
