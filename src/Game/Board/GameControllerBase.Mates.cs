using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Shell;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// Mating sequences: found, written down and collected for the record.
public abstract partial class GameControllerBase
{
    private const int CollectedDepth = 5;

    private static readonly string[] TuminasiString = ["詰みはありません", "There is no checkmate.", "没有将死"];

    /// <summary>Where mates were missed or played: the number of moves before them and their depth.</summary>
    public List<(int Start, int Depth)> checkmateList { get; } = [];

    /// <summary>The computer looks for mates in the games on this board.</summary>
    public bool UseCollectionCheckmate { get; set; }

    /// <summary>The sequence that was asked for; null while none is shown.</summary>
    public string? checkmateText { get; set; }

    /// <summary>Plays out a mate of the side to move and shows it. Gives its moves, none when there is no mate.</summary>
    public virtual List<GameProgram.Te> GetCheckmateText(int depthMax)
    {
        var (texts, moves) = (new List<string>(), new List<GameProgram.Te>());
        GetCheckmate(0, depthMax, default, texts, moves);
        checkmateText = texts.Count == 0 ? Language.Pick(TuminasiString) : string.Concat(texts.Select(static text => text + "  "));
        Touch();
        return moves;
    }

    /// <summary>Shows the rest of a mating problem after a moment in which the screen can say that it thinks.</summary>
    public IEnumerator AnswerShow(int restTeTume)
    {
        yield return Wait.Seconds(.2);
        GetCheckmateText(restTeTume);
    }

    /// <summary>Collects the position when the side to move has a mate in it.</summary>
    protected IEnumerator GetCheckmateCustom()
    {
        var (kyokumen, side, moves) = (gameProgram.kyokumen.Clone(), gameProgram.gameSengo, log.Count);
        var search = Work(() => FindMate(kyokumen, side, CollectedDepth).Length);
        yield return search;
        if (!search.IsCompletedSuccessfully) Log.Error("The search for a mate failed", search.Exception!);
        else if (search.Result > 0) AddCheckmate(moves, CollectedDepth);
    }

    protected void AddCheckmate(int startMoveCount, int depth)
    {
        checkmateList.Add((startMoveCount, depth));
        // The first of equal depth stays first.
        var sorted = checkmateList.OrderByDescending(static mate => mate.Depth).ToList();
        checkmateList.Clear();
        checkmateList.AddRange(sorted);
    }

    /// <summary>A forced mate by the side to move: its length in moves, 0 for none, with its first two moves.</summary>
    private static (int Length, GameProgram.Te Attack, GameProgram.Te Defence) FindMate(Kyokumen kyokumen, int side, int limit)
    {
        var solver = new PNSSolver();
        return (solver.ComputeCheckmate(side, kyokumen, limit, 0, true), solver.GetAttackTe(), solver.GetDefenseTe());
    }

    /// <summary>Work beside the frames, or at once where there are none.</summary>
    private static Task<T> Work<T>(Func<T> work)
    {
        if (App.Exists) return App.Current.Background.Run(work);
        try { return Task.FromResult(work()); }
        catch (Exception exception) { return Task.FromException<T>(exception); }
    }

    private void GetCheckmate(int depth, int depthMax, GameProgram.Pos lastTo, List<string> texts, List<GameProgram.Te> moves)
    {
        if (depth >= depthMax) return;
        var (length, attack, defence) = FindMate(gameProgram.kyokumen, gameProgram.gameSengo, depthMax - depth);
        if (length <= 0) return;
        int limit = depth == 0 ? Math.Min(length, depthMax) : depthMax;
        Play(ref attack, lastTo);
        if (depth + 1 < limit)
        {
            Play(ref defence, attack._to);
            GetCheckmate(depth + 2, limit, defence._to, texts, moves);
            TakeBack(defence);
        }
        TakeBack(attack);

        void Play(ref GameProgram.Te te, GameProgram.Pos last)
        {
            int side = gameProgram.gameSengo;
            var legal = gameProgram.kyokumen.LegalMoves(side);
            gameProgram.kyokumen.Move(side, ref te);
            gameProgram.gameSengo = 1 - side;
            texts.Add(te.PrintKifuForSNS(side == 0 ? 1 : 0, gameProgram.kyokumen, legal, legal.Length, last));
            moves.Add(te);
        }

        void TakeBack(GameProgram.Te te)
        {
            gameProgram.gameSengo = 1 - gameProgram.gameSengo;
            gameProgram.kyokumen.Back(gameProgram.gameSengo, te);
        }
    }
}
