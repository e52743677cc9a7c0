/*
 * Calls the library's shogi_ functions on one engine, which the constructor creates and Dispose
 * destroys. A test first sets a position, then compares what the search returns with the moves
 * that LegalMoves reads from the library. The temporary file is written over again and again to
 * serve as a bad evaluation, a bad book and a good book.
 */
using System.Text;

namespace Shogi.Engines.Tests;

public sealed class VeskaronShogiLibraryTests : IDisposable
{
    private readonly VeskaronShogiLibrary _library = new();
    private readonly nint _engine;
    private readonly string _file = Path.GetTempFileName();

    public VeskaronShogiLibraryTests() => _engine = _library.shogi_create();

    public void Dispose()
    {
        _library.shogi_destroy(_engine);
        File.Delete(_file);
    }

    [Fact]
    public void A_game_is_played_move_by_move_and_searched()
    {
        _library.shogi_set_threads(3);
        _library.shogi_set_startpos(_engine);
        for (var ply = 0; ply < 6; ply++)
        {
            var moves = LegalMoves();
            var best = _library.shogi_search(_engine, 0, 60, 20);
            Assert.Contains(best, moves);
            Assert.Equal(0, _library.shogi_do_move(_engine, best!));
        }

        Assert.NotEqual(0, _library.shogi_do_move(_engine, "5e5d"));
        // The refused move must leave the position as it was: six plies after move number 1 the
        // count stands at 7.
        Assert.EndsWith(" 7", _library.shogi_get_sfen(_engine));
    }

    [Fact]
    public void A_lost_position_has_no_move_and_a_mate_is_found_at_any_level()
    {
        // The gold on 5b is guarded by the pawn on 5c and covers each square the king could go to.
        _library.shogi_set_position(_engine, "4k4/4G4/4P4/9/9/9/9/9/4K4 w - 1");
        Assert.Empty(LegalMoves());
        Assert.Null(_library.shogi_search(_engine, 0, 50, 20));
        // The same mate one move earlier, with the gold still in hand.
        _library.shogi_set_position(_engine, "4k4/9/4P4/9/9/9/9/9/4K4 b G 1");
        Assert.Equal("G*5b", _library.shogi_search(_engine, 0, 50, 1));
    }

    [Fact]
    public async Task A_search_can_be_stopped_and_leaves_a_legal_move()
    {
        _library.shogi_set_startpos(_engine);
        var search = Task.Run(() => _library.shogi_search(_engine, 0, 60000, 20), TestContext.Current.CancellationToken);
        while (!search.IsCompleted)
        {
            // The search may not have begun at the first call.
            _library.shogi_stop_search(_engine);
            await Task.Delay(20, TestContext.Current.CancellationToken);
        }

        Assert.Contains(await search, LegalMoves());
    }

    [Fact]
    public void Files_that_do_not_fit_are_told_apart()
    {
        Assert.Equal(-1, _library.shogi_load_eval(_engine, _file + ".missing"));
        // GetTempFileName has created the file with no bytes in it, so this one exists but is
        // empty, unlike the missing one before.
        Assert.Equal(-3, _library.shogi_load_eval(_engine, _file));
        File.WriteAllBytes(_file, new byte[100]);
        Assert.Equal(-4, _library.shogi_load_eval(_engine, _file));

        Assert.NotEqual(0, _library.shogi_load_book(_engine, _file + ".missing"));
        File.WriteAllText(_file, "");
        Assert.NotEqual(0, _library.shogi_load_book(_engine, _file));
        // 5e5d has the higher number, but 5e is empty at the start. The search must pass over it
        // and play 1g1f.
        File.WriteAllText(_file, "# one position\nlnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b -\t1g1f:1\t5e5d:9\n");
        Assert.Equal(0, _library.shogi_load_book(_engine, _file));
        _library.shogi_set_use_book(_engine, 1);
        _library.shogi_set_startpos(_engine);
        Assert.Equal("1g1f", _library.shogi_search(_engine, 0, 20, 20));
    }

    /// <summary>
    /// The text ends at the first zero byte, and blanks part the moves. Without a move the split
    /// gives an empty array, which agrees with a count of 0. A position has at most 593 moves of up
    /// to five letters and a blank, 3558 bytes, so the buffer is large enough.
    /// </summary>
    private string[] LegalMoves()
    {
        var buffer = new byte[8192];
        var count = _library.shogi_get_legal_moves(_engine, buffer, buffer.Length);
        var moves = Encoding.ASCII.GetString(buffer, 0, Array.IndexOf(buffer, (byte)0)).Split(' ', StringSplitOptions.RemoveEmptyEntries);
        Assert.Equal(count, moves.Length);
        return moves;
    }
}
