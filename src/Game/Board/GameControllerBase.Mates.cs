using System.Collections;
using Shogi.Game.AI;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

// Mating sequences: found, written down and collected for the record.
public abstract partial class GameControllerBase
{
    private const int CollectedDepth = 5;

    /// <summary>The mate that is about to be shown, when it was looked for beside the frames.</summary>
    private (List<string> Texts, List<GameProgram.Te> Moves)? _preparedMate;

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
        var (texts, moves) = _preparedMate ?? GetCheckmate(gameProgram.kyokumen.Clone(), gameProgram.gameSengo, depthMax);
        checkmateText = texts.Count == 0 ? Language.Pick(TuminasiString) : string.Concat(texts.Zip(moves, static (text, te) => Language.IsEnglish ? $"{text} {te.Squares}  " : text + "  "));
        Touch();
        return moves;
    }

    /// <summary>Shows the rest of a mating problem after a moment in which the screen can say that it thinks.</summary>
    public IEnumerator AnswerShow(int restTeTume)
    {
        yield return Wait.Seconds(.2);
        var search = FindCheckmate(restTeTume);
        yield return search;
        _preparedMate = search.Result;
        try { GetCheckmateText(restTeTume); }
        finally { _preparedMate = null; }
    }

    /// <summary>Looks beside the frames for a mate of the side to move, in the position as it is now.</summary>
    public Task<(List<string> Texts, List<GameProgram.Te> Moves)> FindCheckmate(int depthMax)
    {
        var (kyokumen, side) = (gameProgram.kyokumen.Clone(), gameProgram.gameSengo);
        return Work(() => GetCheckmate(kyokumen, side, depthMax));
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
        var solver = new PNSSolver { FirstSolutionOnly = true };
        return (solver.ComputeCheckmate(side, kyokumen, limit, 0, true), solver.GetAttackTe(), solver.GetDefenseTe());
    }

    /// <summary>Work beside the frames, or at once where there are none.</summary>
    private static Task<T> Work<T>(Func<T> work)
    {
        if (App.Exists) return App.Current.Background.Run(work);
        try { return Task.FromResult(work()); }
        catch (Exception exception) { return Task.FromException<T>(exception); }
    }

    /// <summary>The moves of a mate and their texts. The position is played on.</summary>
    private static (List<string> Texts, List<GameProgram.Te> Moves) GetCheckmate(Kyokumen kyokumen, int side, int depthMax)
    {
        var (texts, moves) = (new List<string>(), new List<GameProgram.Te>());
        for (int depth = 0; depth < depthMax; depth += 2)
        {
            var (length, attack, defence) = FindMate(kyokumen, side, depthMax - depth);
            if (length == 0) break;
            if (depth == 0) depthMax = length;
            Play(attack, side);
            // The second search may find a shorter way than the first one.
            if (length == 1) break;
            Play(defence, 1 - side);
        }
        return (texts, moves);

        void Play(GameProgram.Te te, int mover)
        {
            var legal = kyokumen.LegalMoves(mover);
            kyokumen.Move(mover, ref te);
            texts.Add(te.PrintKifuForSNS(mover == 0 ? 1 : 0, kyokumen, legal, legal.Length, moves.Count > 0 ? moves[^1]._to : default));
            moves.Add(te);
        }
    }
}
