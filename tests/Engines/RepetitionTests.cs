using Shogi.Engines.Core;

namespace Shogi.Engines.Tests;

/// <summary>The fourth occurrence of a position is a draw, or lost for whoever has checked all the way. Earlier ones are nothing yet.</summary>
public class RepetitionTests
{
    private const string Worse = "l8/1r1sgg1+R+B/p1n1k1S2/2p1pp2p/1p7/2PS5/PP2PP+p1P/1KGG5/LN6L w NL3Pbsn2p 58";
    private const string WorseStart = "l1s6/1r2gg1+R+B/p1n1k1S2/2p1pp2p/1p7/2PS5/PP2PP+p1P/1KGG5/LN6L b NL3Pbsn2p 59";
    private const string Better = "5g1nl/lr3sk2/p2ppgb1p/2Psnppp1/3n5/2SBPSR2/PPpP1PP1P/1K1G5/L1G4NL w 2P 58";
    private const string Checks = "l2g3+R1/3r4s/p2s1p2p/3s1kp2/3n4B/1LPP4P/PP2PPP2/4K1S2/5G1NL b 4Pb2g2nl2p 81";
    private const string Checked = "l2g3+R1/3r4s/p2s1p2p/3s1kp2/3n5/1LPP3BP/PP2PPP2/4K1S2/5G1NL w 4Pb2g2nl2p 82";

    [Theory]
    // An earlier board comes back, with other pieces in hand: a mate threat must be seen, a free horse taken, a knight promoted.
    [InlineData(Position.StartSfen, "3i4h 8b4b 2g2f 4b8b 2f2e 5a4b 6i7h 3c3d 2e2d 2c2d 2h2d 4a3b 2d3d P*2h 3d2d 2h2i+ 2d2i 7a6b P*2d 2b4d 2d2c+ 3a2b P*2d N*5e 2c2b 3b2b 2d2c+ 2b3c 2c3c 2a3c 2i2b+ 4b5a G*5b 6a5b S*2i G*1b 2b2a 5a4b 2a2b", "1b2b", true, 500, 2500)]
    [InlineData(Position.StartSfen, "7g7f 3c3d 8h2b+ 9c9d 2b3a 9d9e 4i4h 6a6b 4h4i", "4a3a", true, -1500, -300)]
    [InlineData(Position.StartSfen, "7g7f 3c3d 2g2f 4c4d 2f2e 2b3c 6i6h 6a5b 7i7h 5c5d 5i6i 7c7d 3g3f 8a7c 2i3g 8c8d 4g4f 7a6b 2h2f 8d8e 4f4e 6b5c 3i4h 7c6e 2e2d 2c2d 6g6f 8e8f 8g8f 4d4e 3g4e 2d2e 2f2e P*2d", "4e3c", true, 500, 2500)]
    // Who is behind draws with the fourth occurrence. The start of the game is none.
    [InlineData(Worse, "6b7a 1b3d 7a6b 3d1b 6b7a 1b3d 7a6b 3d1b 6b7a 1b3d 7a6b 3d1b", "6b7a", true, 0, 0)]
    [InlineData(WorseStart, "1b3d 7a6b 3d1b 6b7a 1b3d 7a6b 3d1b 6b7a 1b3d 7a6b 3d1b", "6b7a", false, -3000, -300)]
    // Who is ahead goes on.
    [InlineData(Better, "8b7b 7i8i 7b8b 8i7i 8b7b 7i8i 7b8b 8i7i", "8b7b", true, 500, 2500)]
    [InlineData(Better, "8b7b 7i8i 7b8b 8i7i 8b7b 7i8i 7b8b 8i7i 8b7b 7i8i 7b8b 8i7i", "8b7b", false, 500, 2500)]
    // One more check loses at once, and one more way out of it wins.
    [InlineData(Checks, "1e2f 4d3c 2f1e 3c4d 1e2f 4d3c 2f1e 3c4d", "1e2f", true, -3000, -300)]
    [InlineData(Checks, "1e2f 4d3c 2f1e 3c4d 1e2f 4d3c 2f1e 3c4d 1e2f 4d3c 2f1e 3c4d", "1e2f", false, -3000, -300)]
    [InlineData(Checked, "4d3c 2f1e 3c4d 1e2f 4d3c 2f1e 3c4d 1e2f 4d3c 2f1e 3c4d 1e2f", "4d3c", true, Score.Won - 1, Score.Won - 1)]
    public void A_search_knows_when_a_repetition_counts(string start, string moves, string move, bool isBest, int lowest, int highest)
    {
        var searcher = new Searcher(Weights.NewEvaluator(), new TranspositionTable(4 << 20));
        var found = searcher.Search(Play(start, moves), new SearchLimits { Nodes = 10000, MateNodes = 2000 }, new StopSignal())[0];
        Assert.InRange(found.Score, lowest, highest);
        Assert.Equal(isBest, Notation.MoveText(found.Move) == move);
    }

    [Fact]
    public void What_was_seen_before_a_fourth_occurrence_does_not_come_back()
    {
        var game = Play(Worse, "6b7a 1b3d 7a6b 3d1b 6b7a 1b3d 7a6b 3d1b 6b7a 1b3d 7a6b");
        var alone = Play(Notation.Sfen(game), "");
        var table = new TranspositionTable(4 << 20);
        Search(game, table, 8);
        Assert.Equal(Search(alone, new TranspositionTable(4 << 20), 6), Search(alone, table, 6));

        static (int, int, long) Search(Position position, TranspositionTable table, int depth)
        {
            var searcher = new Searcher(Weights.NewEvaluator(), table);
            var best = searcher.Search(position, new SearchLimits { Depth = depth }, new StopSignal())[0];
            return (best.Move, best.Score, searcher.Nodes);
        }
    }

    private static Position Play(string start, string moves)
    {
        var position = new Position();
        Assert.True(Notation.TrySet(position, start));
        foreach (var text in moves.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var move = Notation.ParseMove(text);
            Assert.True(position.IsLegal(move), text);
            position.Do(move);
        }

        return position;
    }
}
