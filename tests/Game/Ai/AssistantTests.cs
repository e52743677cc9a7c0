/*
 * Tests the engine-backed player from missing files to a clean shutdown, with FakeAssistant in
 * place of the native library. The constructor points the assets at an empty folder, and the test
 * writes weights, book and digests there as the story goes on. Think runs one search and waits for
 * it, and AssertFails also checks the failure and its logged reason. The steps build on each
 * other: files already copied, the fake's answer and moves, and the fallback flag all carry over,
 * so their order matters.
 */
using System.Security.Cryptography;
using Shogi.Engines;
using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Veskaron;

namespace Shogi.Game.Tests.AI;

public sealed class AssistantTests : AiTest
{
    /// <summary>
    /// Assets.Root is static and would reach into other tests, so Dispose puts this value back.
    /// </summary>
    private readonly string _assets = Assets.Root;
    private readonly FakeAssistant _engine = new();

    public AssistantTests()
    {
        VeskaronEngine.Library = _engine;
        Assets.Root = Path.Combine(Driver.DataFolder, "assets");
        Directory.CreateDirectory(Assets.PathOf("engine"));
    }

    public override void Dispose()
    {
        Assets.Root = _assets;
        base.Dispose();
    }

    /// <summary>One story, because the weights belong to the process: first they are missing, then damaged, then good.</summary>
    [Fact]
    public void TheAssistantThinksOnceItsFilesAreSound()
    {
        ExpectErrors("が読めない", "思考に失敗した", "合法手のある局面で");
        // Without ServerSave.ZevovuVeskaronUse there is no player at all, and the history type
        // stays 0.
        Assert.Null(ZevovuVeskaronSettings.CreateAI(0));
        Assert.Equal(0, ZevovuVeskaronSettings.HistoryAIType);
        ServerSave.ZevovuVeskaronUse = 1;
        var ai = ZevovuVeskaronSettings.CreateAI(0)!;
        Assert.Equal(1, ZevovuVeskaronSettings.HistoryAIType);
        var position = StartPosition();
        AssertFails("評価関数・定跡のファイルを用意できない");

        ExpectErrors("駒得だけの評価で指す");
        // With the fallback on, missing files are no failure: the engine is asked all the same,
        // with a plainer evaluation, and its 7g7f becomes 7776FU.
        ai.FallbackToLegalMove = true;
        Assert.Equal("7776FU", Think().PrintData());
        ai.FallbackToLegalMove = false;

        // The digest "00" does not fit the text, so the copy must not be left in the data folder.
        // The fake would accept any weights that exist, so only the digest can catch this.
        Write("nn.vknn", "weights", "00");
        AssertFails("評価関数・定跡のファイルを用意できない");
        Assert.False(File.Exists(Copy("nn.vknn")));

        Write("nn.vknn", "weights");
        Write("book.tsv", "book");
        Assert.Equal("7776FU", Think().PrintData());
        Assert.Equal("weights", File.ReadAllText(Copy("nn.vknn")));
        // What the last search was given: level and milliseconds.
        Assert.Equal((20, 2000), (_engine.Level, _engine.Time));

        // What the engine says must be a move of the position.
        _engine.Answer = "7g7e";
        AssertFails("エンジンが 7g7e を返した");
        _engine.Answer = null;
        AssertFails("エンジンが null を返した");

        // A player that must move takes the first there is, whatever becomes of those who listen.
        ExpectErrors("合法手の先頭 7g7f", "deaf");
        (string, string)? told = null;
        VeskaronAI.EngineGaveUp += (answer, sfen) =>
        {
            told = (answer, sfen);
            throw new InvalidOperationException("deaf");
        };
        ai.FallbackToLegalMove = true;
        // The tuple is evaluated from left to right, so LastThinkFailed is read after the move has
        // been made. The engine's answer is still null, and the move is the first of Moves.
        Assert.Equal(("7776FU", false), (Think().PrintData(), ai.LastThinkFailed));
        // A missing answer reaches the listeners as the text "null", together with the position
        // and the side to move.
        Assert.Equal(("null", "lnsgkgsnl/1r5b1/ppppppppp/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b - 1"), told);
        ai.FallbackToLegalMove = false;

        // With one move there is nothing to search, and without any nothing to say.
        _engine.Moves = ["2g2f"];
        // Answer is still null and the fallback is off, so a search would have failed. The move
        // can only come from the list.
        Assert.Equal("2726FU", Think().PrintData());
        _engine.Moves = [];
        // An empty move also marks a failure; only LastThinkFailed tells the two apart.
        Assert.Equal(0, Think()._to.dan);
        Assert.False(ai.LastThinkFailed);

        // A book that has been damaged since is copied again at the next start.
        ExpectErrors("定跡なしで探索する");
        File.WriteAllText(Copy("book.tsv"), "");
        // The fake rejects a book whose text is not "book", so the emptied copy makes SetUpBook
        // return false.
        using (var other = new VeskaronEngine()) Assert.False(VeskaronEngineData.SetUpBook(other, VeskaronEngineData.BOOK_MIN_LEVEL));
        // The copied book loses its digest, which is what makes the next start copy it again. The
        // weights keep theirs.
        Assert.Equal((true, false), (File.Exists(Copy("nn.vknn.sha256")), File.Exists(Copy("book.tsv.sha256"))));

        ai.Node.Destroy();
        // Counts the second engine above too, so one left open by either would keep this waiting.
        Driver.WaitFor(() => _engine.Destroyed == _engine.Created);

        GameProgram.Te Think()
        {
            // Progress must reach 100 after a failure as well, since a board waits for that before
            // it reads bestTe.
            ai.SetMoveHistory([]);
            ai.Think(position);
            Driver.WaitFor(() => !ai.thinking);
            Assert.Equal(100, ai.GetProgressRate());
            return ai.bestTe;
        }

        void AssertFails(string reason)
        {
            Assert.Equal(0, Think()._to.dan);
            Assert.True(ai.LastThinkFailed);
            // Looks at the last error only, so nothing may be logged between the failure and this
            // line.
            Assert.Equal("[VeskaronAI] 思考に失敗した (Lv20): " + reason, Driver.Errors[^1]);
        }
    }

    private string Copy(string name) => Path.Combine(Driver.DataFolder, "veskaron", name);

    private static void Write(string name, string text, string? digest = null)
    {
        File.WriteAllText(Assets.PathOf("engine/" + name), text);
        // WriteAllText writes UTF-8 without a byte order mark, so these are the very bytes of the
        // file. A digest passed in stands for a damaged file.
        digest ??= Convert.ToHexStringLower(SHA256.HashData(System.Text.Encoding.UTF8.GetBytes(text)));
        File.WriteAllText(Assets.PathOf($"engine/{name}.sha256"), digest + "\n");
    }

    /// <summary>An engine that knows two moves.</summary>
    private sealed class FakeAssistant : IVeskaronShogiLibrary
    {
        public string? Answer { get; set; } = "7g7f";
        public string[] Moves { get; set; } = ["7g7f", "2g2f"];
        public int Level { get; private set; }
        public int Time { get; private set; }
        public int Created { get; private set; }
        public int Destroyed { get; private set; }

        /// <summary>
        /// Handles count from 1, so none is zero.
        /// </summary>
        public nint shogi_create() => ++Created;

        public void shogi_destroy(nint engine) => Destroyed++;

        public void shogi_set_hash_mb(int mb)
        {
        }

        public void shogi_set_threads(int count)
        {
        }

        public void shogi_set_variable_time(int on, int basePct, int minMs, int easyCp, int jitterPct, int seed)
        {
        }

        public int shogi_load_eval(nint engine, string path) => File.Exists(path) ? 0 : -1;

        public int shogi_load_book(nint engine, string path) => File.ReadAllText(path) == "book" ? 0 : -1;

        public void shogi_set_use_book(nint engine, int on)
        {
        }

        public void shogi_set_startpos(nint engine)
        {
        }

        public int shogi_do_move(nint engine, string move) => 0;

        public void shogi_set_position(nint engine, string sfen)
        {
        }

        public string? shogi_get_sfen(nint engine) => null;

        /// <summary>
        /// Writes the moves as ASCII with spaces between and returns how many there are, not the
        /// bytes: "7g7f 2g2f" fills nine bytes and returns 2.
        /// </summary>
        public int shogi_get_legal_moves(nint engine, byte[] buffer, int size)
        {
            System.Text.Encoding.ASCII.GetBytes(string.Join(' ', Moves)).CopyTo(buffer, 0);
            return Moves.Length;
        }

        /// <summary>
        /// Answer is not checked against Moves, which lets a test return a move that the position
        /// does not allow.
        /// </summary>
        public string? shogi_search(nint engine, int depth, int timeMs, int level)
        {
            (Time, Level) = (timeMs, level);
            return Answer;
        }

        public void shogi_stop_search(nint engine)
        {
        }

        public int shogi_can_declare_win(nint engine) => 0;
    }
}
