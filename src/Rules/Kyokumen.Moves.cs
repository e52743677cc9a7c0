using System.Runtime.CompilerServices;

namespace Shogi.Rules;

public partial class Kyokumen
{
    /// <summary>Room for the moves of any legal position.</summary>
    public const int MoveBufferSize = 600;

    /// <summary>Appends all legal moves of a side. Their order is fixed: players choose by it.</summary>
    public void MakeMoves(int side, ref int count, ref GameProgram.Te[] buffer)
    {
        var writer = new MoveWriter(buffer, count);
        new MoveGenerator(this, side).Generate(ref writer);
        count = writer.Count;
    }

    /// <summary>All legal moves of a side in the same order, for those who don't count on speed.</summary>
    [SkipLocalsInit]
    public GameProgram.Te[] LegalMoves(int side)
    {
        var writer = new MoveWriter(stackalloc GameProgram.Te[MoveBufferSize], 0);
        new MoveGenerator(this, side).Generate(ref writer);
        return writer.Moves.ToArray();
    }

    /// <summary>How many legal moves a side has.</summary>
    public int CountMoves(int side)
    {
        var counter = new MoveCounter();
        new MoveGenerator(this, side).Generate(ref counter);
        return counter.Count;
    }

    /// <summary>
    /// Appends the moves of a side that keep to a table of pins, then its drops; an own king in check is not looked at.
    /// </summary>
    public void MakeBoardKomaMoves(
        int side, ref int count, ref GameProgram.Te[] buffer, GameProgram.Direction[][] pin, GameProgram.Pos enemyKing)
    {
        var writer = new MoveWriter(buffer, count);
        new MoveGenerator(this, side, enemyKing).GeneratePinned(ref writer, pin);
        count = writer.Count;
    }

    /// <summary>
    /// Fills a table by [dan][suji] with the line on which a piece is pinned to its own king, as the step from the king
    /// towards the piece.
    /// </summary>
    public void MakePinInf(ref GameProgram.Direction[][] pin, GameProgram.Pos kingS, GameProgram.Pos kingE)
    {
        for (var dan = 1; dan <= 9; dan++) { pin[dan] = new GameProgram.Direction[11]; }
        for (var side = 0; side < 2; side++)
        {
            var king = side == 0 ? kingS : kingE;
            if (!king.IsOnBoard) { continue; }
            for (var d = 0; d < 8; d++)
            {
                var step = side == 0 ? GameProgram.Direct[d] : -GameProgram.Direct[d];
                var first = Search(king, step);
                var shield = Board[first.dan][first.suji];
                if (shield == KOMAINF.OUT_BD || !GameProgram.IsSelf(side, shield)) { continue; }
                var second = Search(first, step);
                var slider = Board[second.dan][second.suji];
                if (slider == KOMAINF.OUT_BD || GameProgram.IsSelf(side, slider)) { continue; }
                var towardsKing = side == 0 ? slider - KOMAINF.ENEMY : (int)slider;
                if (GameProgram.canJump[d][towardsKing] == 1) { pin[first.dan][first.suji] = step; }
            }
        }
    }

    /// <summary>
    /// The other side's attacks on a square where a piece of this side stands. More than one on the king is a double
    /// check. An empty square is attacked by steps only, not by slides.
    /// </summary>
    public List<GameProgram.Te> GetOute(int side, GameProgram.Pos square)
    {
        var attacks = new List<GameProgram.Te>();
        if (!square.IsOnBoard) { return attacks; }
        var attacker = side == 0 ? 1 : 0;
        var target = Board[square.dan][square.suji];
        var slides = target != KOMAINF.EMPTY && GameProgram.IsSelf(side, target);
        for (var d = 0; d < GameProgram.Direct.Length; d++)
        {
            var step = GameProgram.Direct[d];
            var from = d < 8 ? Search(square, -step) : square + -step;
            if (!from.IsOnBoard) { continue; }
            var code = Board[from.dan][from.suji];
            if (code == KOMAINF.EMPTY || !GameProgram.IsSelf(attacker, code)) { continue; }
            var reaches = from + step == square ? GameProgram.canGo[d] : GameProgram.canJump[d];
            if (reaches[(int)code] == 1 && (slides || from + step == square)) { attacks.Add(new(from, square, code, false)); }
        }
        attacks.Sort(static (a, b) => KyokumenUtil.Pos2Idx(a._from) - KyokumenUtil.Pos2Idx(b._from));
        return attacks;
    }

    /// <summary>The squares of both kings, (0, 0) for one that is not on the board.</summary>
    public void GetKingPosi(out GameProgram.Pos kingS, out GameProgram.Pos kingE)
    {
        kingS = KyokumenUtil.FindKoma(KOMAINF.OU, this);
        kingE = KyokumenUtil.FindKoma(KOMAINF.EOU, this);
    }

    /// <summary>
    /// The legal moves that give check, with what they capture. A king's own move counts only when the square it left is
    /// not attacked either.
    /// </summary>
    [SkipLocalsInit]
    public List<GameProgram.Te> MakeOute(int side)
    {
        var writer = new MoveWriter(stackalloc GameProgram.Te[MoveBufferSize], 0);
        var generator = new MoveGenerator(this, side);
        generator.Generate(ref writer);
        var checks = new List<GameProgram.Te>();
        foreach (var te in writer.Moves)
        {
            if (generator.GivesCheck(te)) { checks.Add(te with { capure = Board[te._to.dan][te._to.suji] }); }
        }
        return checks;
    }

    /// <summary>Whether a board move may promote.</summary>
    public static bool PromateJudge(GameProgram.Pos from, GameProgram.Pos to, KOMAINF code, int side) =>
        GameProgram.PromateAble[(int)code] && side switch
        {
            0 => from.dan >= 7 || to.dan >= 7,
            1 => from.dan is >= 1 and <= 3 || to.dan is >= 1 and <= 3,
            _ => false,
        };

    /// <summary>Whether a board move must promote, since the piece could never move again.</summary>
    public static bool ForcePromote(GameProgram.Pos from, GameProgram.Pos to, KOMAINF code, int side)
    {
        if (from.dan == 0) { return false; }
        var ahead = side == 0 ? to.dan : 10 - to.dan;
        return code switch
        {
            KOMAINF.FU or KOMAINF.KY or KOMAINF.EFU or KOMAINF.EKY => ahead == 9,
            KOMAINF.KE or KOMAINF.EKE => ahead >= 8,
            _ => false,
        };
    }

    /// <summary>Whether a piece in hand may be dropped on a square.</summary>
    public bool InsertJauge(int dan, int suji, KOMAINF baseKind, int side, GameProgram.Pos enemyKing) =>
        new MoveGenerator(this, side, enemyKing)
            .CanDrop(MoveGenerator.Square(new(dan, suji)), (int)baseKind);

    /// <summary>
    /// The legal move that a move from outside stands for: a record text, which names the piece after the move, or an
    /// opponent's message. False, and the empty move, when there is none.
    /// </summary>
    [SkipLocalsInit]
    public bool TryFindLegal(int side, GameProgram.Te outside, out GameProgram.Te legal)
    {
        var writer = new MoveWriter(stackalloc GameProgram.Te[MoveBufferSize], 0);
        new MoveGenerator(this, side).Generate(ref writer);
        foreach (var te in writer.Moves)
        {
            if (te._to != outside._to || te._from != outside._from) { continue; }
            var after = te.promote ? te.koma + 8 : te.koma;
            // Either the piece before the move with the flag, or the piece after it.
            if (te == outside || after == outside.koma && outside.promote == KyokumenUtil.IsPromoted(after))
            {
                legal = te;
                return true;
            }
        }
        legal = default;
        return false;
    }
}
