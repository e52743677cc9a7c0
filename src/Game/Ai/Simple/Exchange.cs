/*
 * Values the recaptures that follow a capture without playing them out: the board is only read.
 * Estimate gathers the pieces of both sides that could reach the square, using the Movers table
 * that MoversBy fills once, and IsOpen drops sliders whose way is blocked. It then lists what each
 * capture in turn would gain and folds that list from its end into one number. The first capture
 * must already be made on the board when Estimate is called.
 */
using Shogi.Rules;

namespace Shogi.Game.AI;

/// <summary>What a series of captures on one square is worth.</summary>
internal static class Exchange
{
    /// <summary>
    /// Displacements on a 9 by 9 board run from -8 to 8; adding Reach turns them into indexes from
    /// 0 to 16.
    /// </summary>
    private const int Reach = 8;
    private const int Width = 2 * Reach + 1;

    /// <summary>By displacement, a bit for each code that could cover it in one move.</summary>
    private static readonly uint[] Movers = [.. Enumerable.Range(0, Width * Width).Select(MoversBy)];

    /// <summary>
    /// What the opponent wins back after a capture, as a number of 0 or less. The sides capture in turn with their cheapest
    /// pieces and stop when it no longer pays.
    /// </summary>
    public static int Estimate(int depthMax, Kyokumen k, GameProgram.Te firstTe, int[] pieceValue)
    {
        if (firstTe.capure == KOMAINF.EMPTY) return 0;
        var target = firstTe._to;
        Span<(int Value, int Square)> attackers = stackalloc (int, int)[2 * 81];
        Span<int> counts = [0, 0];
        for (var dan = 1; dan <= 9; dan++)
        {
            var row = k.Board[dan];
            for (var suji = 1; suji <= 9; suji++)
            {
                var code = (int)row[suji];
                if (code == 0 || (Movers[(target.dan - dan + Reach) * Width + target.suji - suji + Reach] >> code & 1) == 0) continue;
                var owner = code >> 4;
                var list = attackers.Slice(owner * 81, 81);
                var at = counts[owner]++;
                var value = Math.Abs(pieceValue[code]);
                // Insertion keeps each side's slice cheapest first, the order in which the capture
                // loop takes the pieces.
                for (; at > 0 && list[at - 1].Value > value; at--) list[at] = list[at - 1];
                list[at] = (value, dan * 16 + suji);
            }
        }

        Span<int> gains = stackalloc int[depthMax];
        Span<int> next = [0, 0];
        var captures = 0;
        // The series opens with the side that did not make the first capture.
        var side = firstTe.koma > KOMAINF.ENEMY ? 0 : 1;
        var standing = firstTe.promote ? firstTe.koma + 8 : firstTe.koma;
        for (; captures < depthMax; captures++, side = 1 - side)
        {
            var from = default(GameProgram.Pos);
            while (next[side] < counts[side] && from.dan == 0)
            {
                var square = attackers[side * 81 + next[side]++].Square;
                var origin = new GameProgram.Pos(square >> 4, square & 15);
                if (IsOpen(k, origin, target)) from = origin;
            }
            if (from.dan == 0) break;
            var code = k.Board[from.dan][from.suji];
            gains[captures] = Math.Abs(pieceValue[(int)standing]);
            standing = code;
            // A capturer that can promote also gains the difference in value, but then the
            // promoted piece is what the next capture wins.
            if (!Kyokumen.PromateJudge(from, target, code, side)) continue;
            standing = code + 8;
            gains[captures] += Math.Abs(pieceValue[(int)standing] - pieceValue[(int)code]);
        }

        var won = 0;
        // The floor of 0 lets a side decline to capture. Gains of 5 and 3 give 3, then 5 - 3 = 2,
        // so the result is -2; gains of 1 and 3 give 0.
        for (var i = captures - 1; i >= 0; i--) won = Math.Max(0, gains[i] - won);
        return -won;
    }

    /// <summary>Whether nothing stands between a sliding piece and the square.</summary>
    private static bool IsOpen(Kyokumen k, GameProgram.Pos from, GameProgram.Pos target)
    {
        var slides = ((int)k.Board[from.dan][from.suji] & 15) is (int)KOMAINF.KY or (int)KOMAINF.KA or (int)KOMAINF.HI or (int)KOMAINF.UM or (int)KOMAINF.RY;
        return !slides || k.Search(from, new(Math.Sign(target.dan - from.dan), Math.Sign(target.suji - from.suji))) == target;
    }

    private static uint MoversBy(int displacement)
    {
        // Reverses the index made in Estimate: 127 is 7 * 17 + 8, so dan changes by -1 and suji by
        // 0.
        var direction = new GameProgram.Direction(displacement / Width - Reach, displacement % Width - Reach);
        uint movers = 0;
        for (var code = 0; code < 32; code++)
        {
            if (KyokumenUtil.IsLegalDirection(direction, (KOMAINF)code)) movers |= 1u << code;
        }
        return movers;
    }
}
