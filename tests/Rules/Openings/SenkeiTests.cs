/*
 * Tests the table of openings and castles and the recogniser that names them in a game. The first
 * tests check the table itself and its text form. The next play the sample games through
 * SenkeiRecogniser, move by move with FirstNew or whole with OfGame, and compare the ids found.
 * The last ones make sure that no start position matches and that real games yield familiar names.
 */
namespace Shogi.Rules.Tests.Openings;

public class SenkeiTests(ITestOutputHelper output)
{
    /// <summary>
    /// Gives a new board on each access, which matters because the tests play moves on it.
    /// </summary>
    private static Kyokumen Start => new GameProgram().kyokumen;

    [Fact]
    public void The_table_has_66_openings_and_85_castles_each_with_names_and_a_pattern_of_its_own()
    {
        var all = SenkeiData.All;
        // 66 openings and 85 castles make the 151 ids. Only 63 rows have a trigger, a square and
        // piece that must also be part of the row's own pattern.
        Assert.Equal((151, 85, 63), (all.DistinctBy(row => row.Id).Count(), all.Count(row => row.IsCastle), all.Count(row => row.Trigger is not null)));
        Assert.All([0, 1, 2], language => Assert.Distinct(all.Select(row => row.Names[language])));
        Assert.Distinct(all.Select(row => string.Join(' ', row.Squares)));
        Assert.All(all, row => Assert.True(row.Trigger is not { } trigger || row.Squares.Contains(trigger)));
        // Language 3 lies outside 0 to 2 and gives the Japanese name, while ids 0 and 217 give an
        // empty one.
        Assert.Equal(("Mino Castle", "美濃囲い", "", ""), (SenkeiData.Name(264, 1), SenkeiData.Name(264, 3), SenkeiData.Name(0, 0), SenkeiData.Name(217, 0)));
    }

    [Fact]
    public void As_text_a_row_has_16_fields()
    {
        var rows = SenkeiData.SenkeiDataString;
        // One line more than the table has rows, as the first stands for no formation.
        Assert.Equal((152, "戦型なし"), (rows.Length, rows[0]));
        // Split at the underscores this gives names, id, trigger, a number, an empty field and 11
        // board rows, 16 in all. The trigger may be empty.
        Assert.All(rows.Skip(1), row => Assert.Matches(@"^[^,_]+,[^,_]+,[^,_]+_\d+_(\d\d,\d+)?_\d+_(_(\d+,){11}){11}$", row));
        Assert.Equal(
            "金矢倉,Gold Yagura,金矢仓_201__50__64,64,64,64,64,64,64,64,64,64,64,"
            + "_64,2,3,0,0,0,0,0,0,0,64,_64,0,8,5,0,0,0,0,0,0,64,_64,0,1,4,5,0,0,0,0,0,64,_64,0,0,1,1,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,"
            + "_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,64,64,64,64,64,64,64,64,64,64,",
            rows[1]);
        // In the trigger 48,7 the square is file 4, rank 8. Taken from 10 that is row 2, column 6,
        // where the 7 stands in the pattern.
        Assert.Equal(
            "右四間飛車,Right Fourth File Rook,右四间飞车_5_48,7_20__64,64,64,64,64,64,64,64,64,64,64,"
            + "_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,7,0,0,0,64,_64,0,0,0,0,1,0,0,0,0,64,_64,0,0,0,0,4,1,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,"
            + "_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,64,64,64,64,64,64,64,64,64,64,",
            rows[3]);
        Assert.Equal(
            "ゴキゲン中飛車,Cheerful Central Rook,愉快中飞车_32__7__64,64,64,64,64,64,64,64,64,64,64,"
            + "_64,0,0,0,0,0,0,0,0,0,64,_64,0,6,0,0,7,0,0,0,0,64,_64,0,1,29,1,0,0,0,0,0,64,_64,0,0,1,29,1,0,0,0,0,64,_64,0,0,0,0,0,0,0,0,0,64,"
            + "_64,0,0,0,0,0,0,17,0,0,64,_64,0,0,0,0,0,0,29,0,0,64,_64,0,0,0,0,0,0,0,22,0,64,_64,0,0,0,0,0,0,0,0,0,64,_64,64,64,64,64,64,64,64,64,64,64,",
            rows[14]);
    }

    [Fact]
    public void Every_formation_is_found_in_its_sample_game_and_no_opening_is_hidden_by_an_earlier_one()
    {
        var samples = SampleGame.All().ToList();
        Assert.All(samples, sample =>
        {
            var formation = SenkeiData.Find(sample.Id)!;
            var position = Start;
            List<int> known = [], last = [];
            for (var i = 0; i < sample.Moves.Count; i++)
            {
                var move = sample.Moves[i];
                position.Move(i % 2, ref move);
                // Cleared on the opponent's moves too, so a sample has to end with the builder's
                // own move to pass.
                last.Clear();
                // One move may complete several formations. Each find goes into known, which keeps
                // it from being returned again and lets the loop end.
                while (i % 2 == sample.Side && SenkeiRecogniser.FirstNew(position, sample.Side, move, i + 1, known) is { } found)
                {
                    known.Add(found.Id);
                    last.Add(found.Id);
                }
            }
            Assert.True(last.Contains(sample.Id), $"{sample.Id} is not found at move {sample.Moves.Count}");

            // Online a move names one formation. A castle gets its turn a move later, but a trigger doesn't come again.
            if (formation.Trigger is null) { return; }
            Assert.Contains(sample.Id, SenkeiRecogniser.OfGame(Start, sample.Moves, sample.Side));
            // Among the formations with a trigger found on the last move, the sample's own must
            // come first, or OfGame would name another in its place.
            Assert.Equal(sample.Id, last.First(id => SenkeiData.Find(id)!.Trigger is not null));
        });

        // These two answer a certain move of the first player within the first four.
        Assert.Equal([13, 43], SenkeiData.All.Select(row => row.Id).Except(samples.Where(sample => sample.Side == 0).Select(sample => sample.Id)));
        Assert.Empty(SenkeiData.All.Select(row => row.Id).Except(samples.Where(sample => sample.Side == 1).Select(sample => sample.Id)));
    }

    /// <summary>
    /// Play adds a wait for each missing reply. Four moves therefore end at move 7 for side 0, but
    /// at move 8 for side 1, where the opponent begins.
    /// </summary>
    [Theory]
    [InlineData(0, "7g7f 6g6f 1g1f 2h6h", new[] { 46 })]
    [InlineData(1, "7g7f 6g6f 1g1f 2h6h", new[] { 46 })] // move 8, the last that counts
    [InlineData(0, "7g7f 6g6f 1g1f 9g9f 2h6h", new int[0])] // move 9
    [InlineData(0, "7g7f 2g2f 3i4h 5i6h 6h7h 5g5f 4h5g", new int[0])] // without the gold beside the king it is no boat
    [InlineData(0, "2h6h 6h2h 2h6h", new[] { 46 })] // once a game
    [InlineData(0, "7g7f 6g6f 2h6h 5i4h 4h3h 3h2h 3i3h 6i5h", new[] { 46, 269, 264 })]
    [InlineData(0, "7g7f 6g6f 7i6h 6h7g 4i5h 5h6g 6i7h 8h7i 7i6h 5i6i 6i7i 7i8h", new[] { 201 })]
    [InlineData(0, "7g7f 6g6f 7i6h 6h7g 4i5h 5h6g 6i7h 8h7i 7i6h 5i6i 6i7i 7i8h 1g1f", new[] { 201, 204 })] // one a move
    public void A_game_names_its_formations_in_the_order_built(int side, string line, int[] ids)
    {
        var moves = SampleGame.Play(0, side, line.Split(' ')).Moves;
        Assert.Equal(ids, SenkeiRecogniser.OfGame(Start, moves, side));
        // The waiting side must not be credited with a formation.
        Assert.Empty(SenkeiRecogniser.OfGame(Start, moves, 1 - side));
    }

    [Fact]
    public void Nothing_stands_at_the_start_of_any_game()
    {
        for (var teai = 0; teai <= Kyokumen.TeaiNameMaxCount; teai++)
        {
            var start = new GameProgram(teai).kyokumen;
            // Both sides are tested, since a handicap start lacks pieces on one side only.
            Assert.DoesNotContain(SenkeiData.All, row => row.StandsIn(start, 0) || row.StandsIn(start, 1));
        }
    }

    [Fact]
    public void The_games_of_the_book_get_the_names_of_the_lines_they_began_with()
    {
        // 600 characters are 100 moves of six, so the cut never splits a move.
        var games = SampleGame.Lines("games.txt").Select(line => KifuUtility.StringToLegalKifu(line[..Math.Min(line.Length, 600)], Start));
        var counts = games.SelectMany(moves => SenkeiRecogniser.OfGame(Start, moves, 0).Concat(SenkeiRecogniser.OfGame(Start, moves, 1)))
            .CountBy(id => id).OrderByDescending(pair => pair.Value).ToList();
        foreach (var (id, count) in counts) { output.WriteLine($"{count} {SenkeiData.Name(id, 0)}"); }
        // The six ids must be among the 20 most frequent; their order and the other 14 are left
        // open.
        Assert.Superset(new HashSet<int> { 46, 264, 202, 44, 20, 261 }, counts.Take(20).Select(pair => pair.Key).ToHashSet());
    }
}
