/*
 * Drives ShogiEngineLibrary the way a game does, mostly through a FedGame: Update hands the engine
 * the present position, Think asks for a move and Play carries it out. Update has to come before
 * Think, because a move belongs to the position that was fed last. The engine from the constructor
 * serves one test, since xUnit builds the class anew for each. The tests that compare whole games
 * make libraries of their own, with a chosen seed.
 */
namespace Shogi.Engines.Tests;

public class ShogiEngineLibraryTests
{
    private readonly ShogiEngineLibrary _library = new(1);
    private readonly nint _engine;

    public ShogiEngineLibraryTests() => _engine = _library.ConstructEngine();

    [Fact]
    public void A_fed_game_leads_to_a_legal_move_of_its_last_position()
    {
        var game = new FedGame(_library, _engine);
        _library.SetComLevel(_engine, 7);
        for (var ply = 0; ply < 12; ply++)
        {
            game.Update();
            var move = game.Think();
            Assert.True(game.Play(move), $"{move[0]:X2} {move[1]:X2}");
        }

        Assert.Equal(100, _library.GetEngineThinkProgress(_engine));
        Assert.Equal(0, _library.SS_IsThinking(_engine));
    }

    [Fact]
    public void The_same_seed_plays_the_same_game()
    {
        var games = new List<string>();
        // The two games with seed 7 must be equal, and the one with 8 must differ, or the seed
        // would have no effect at all.
        foreach (var seed in (int[])[7, 7, 8])
        {
            var library = new ShogiEngineLibrary(seed);
            var engine = library.ConstructEngine();
            var game = new FedGame(library, engine);
            library.SetComLevel(engine, 3);
            var moves = "";
            for (var ply = 0; ply < 16; ply++)
            {
                game.Update();
                var move = game.Think();
                moves += string.Join(' ', move) + "|";
                game.Play(move);
            }

            games.Add(moves);
        }

        Assert.Equal(games[0], games[1]);
        Assert.NotEqual(games[0], games[2]);
    }

    [Fact]
    public void A_strong_hint_makes_the_opponent_no_stronger()
    {
        var games = new List<string>();
        // Before each move a hint is searched at level 2 or 9 and thrown away; the move itself is
        // then searched at level 4. With the same seed both games must come out equal, so nothing
        // that a deeper hint leaves behind may reach the move.
        foreach (var hint in (int[])[2, 9])
        {
            var library = new ShogiEngineLibrary(7);
            var engine = library.ConstructEngine();
            var game = new FedGame(library, engine);
            var moves = "";
            for (var ply = 0; ply < 16; ply++)
            {
                game.Update();
                library.SetComLevel(engine, hint);
                game.Think();
                library.SetComLevel(engine, 4);
                var move = game.Think();
                moves += string.Join(' ', move) + "|";
                game.Play(move);
            }

            games.Add(moves);
        }

        Assert.Equal(games[0], games[1]);
    }

    [Fact]
    public void Mates_and_lost_positions_have_the_ends_of_the_scale()
    {
        var game = new FedGame(_library, _engine);
        game.Clear();
        // A piece of the other side has 128 added, so 136 is an 8 over there. The 1 at 0x35 guards
        // 0x25, where the 5 in hand gives mate.
        game.Board[0x11 + 4] = 136;
        game.Board[0x31 + 4] = 1;
        game.Board[0x91 + 4] = 8;
        game.DownHand[5] = 1;
        game.Update();
        Assert.Equal(10000, _library.GetSituation(_engine, 4, 0));
        var move = game.Think();
        // A drop has 255 in the place of the square it comes from.
        Assert.Equal([255, 0x21 + 4, 0, 5, 0, 0], move);
        Assert.Equal(2, game.Result);

        Assert.True(game.Play(move));
        game.Update();
        // The side to move is now mated: the score is the lowest, and six zeros stand for no move.
        Assert.Equal(-10000, _library.GetSituation(_engine, 4, 1));
        Assert.Equal(new short[6], game.Think());
    }

    [Fact]
    public void The_fourth_occurrence_is_a_repetition()
    {
        var game = new FedGame(_library, _engine);
        // Both sides step out and back, so the start returns after 4, 8 and 12 plies. It counts as
        // the first occurrence itself, which makes the twelfth ply, index 11, the fourth.
        short[][] shuffle = [[0x94, 0x84, 0, 5, 0, 0], [0x14, 0x24, 0, 133, 0, 0], [0x84, 0x94, 0, 5, 0, 0], [0x24, 0x14, 0, 133, 0, 0]];
        for (var ply = 0; ply < 12; ply++)
        {
            Assert.True(game.Play(shuffle[ply % 4]));
            Assert.Equal(ply == 11 ? 1 : 0, game.Repetition);
        }
    }

    [Fact]
    public async Task A_move_never_belongs_to_an_earlier_position()
    {
        var game = new FedGame(_library, _engine);
        _library.SetComLevel(_engine, 10);
        var random = new Random(3);
        for (var n = 0; n < 60; n++)
        {
            game.Update();
            var search = Task.Run(() => _library.FindMove(_engine, 0), TestContext.Current.CancellationToken);
            while (_library.SS_IsThinking(_engine) == 0) await Task.Yield();
            // A pause of 0 to 3 milliseconds lets the interruption hit the search at different
            // stages.
            await Task.Delay(random.Next(4), TestContext.Current.CancellationToken);
            // Even rounds stop the search and odd ones feed a position during it. Either way its
            // move is void and must read as six zeros.
            if (n % 2 == 0) _library.StopThink(_engine);
            else game.Update();
            await search;
            var move = new short[6];
            _library.GetMoves(_engine, move, new int[2], 0);
            Assert.Equal(new short[6], move);
            Assert.Equal(0, _library.SS_IsThinking(_engine));
        }
    }
}
