namespace Shogi.Rules;

/// <summary>The movement tables in the shape that <see cref="MoveGenerator"/> reads quickly.</summary>
internal static class MoveTables
{
    /// <summary>One direction a piece moves in. Axis is 1..4 for the lines of the board and 0 for a knight's jump.</summary>
    internal readonly record struct Ray(sbyte Offset, byte Axis, bool Slides);

    internal const int Codes = (int)KOMAINF.OUT_BD + 1;

    /// <summary>Offsets of the twelve directions.</summary>
    internal static readonly int[] Offsets = [.. GameProgram.Direct.Select(step => step.dan * 16 + step.suji)];

    /// <summary>The directions of each code in their order.</summary>
    internal static readonly Ray[][] Rays = [.. Enumerable.Range(0, Codes).Select(RaysOf)];

    /// <summary>By side, then code: bit d for a step along direction d, bit 16 + d for a slide; 0 for other sides' pieces.</summary>
    internal static readonly uint[][] Attacks =
        [.. Enumerable.Range(0, 2).Select(side => Enumerable.Range(0, Codes).Select(code => AttacksOf(side, code)).ToArray())];

    /// <summary>By code * 16 + dan of the destination: 1 when the piece may promote there, 3 when it must.</summary>
    internal static readonly byte[] Promotion =
        [.. Enumerable.Range(0, 32).SelectMany(code => Enumerable.Range(0, 16).Select(dan => PromotionAt(code, dan)))];

    private static Ray[] RaysOf(int code) => code >= 32 ? [] :
    [
        .. Enumerable.Range(0, 12).Where(d => GameProgram.canGo[d][code] == 1)
            .Select(d => new Ray((sbyte)Offsets[d], (byte)(d < 8 ? d % 4 + 1 : 0), GameProgram.canJump[d][code] == 1)),
    ];

    private static uint AttacksOf(int side, int code)
    {
        uint mask = 0;
        for (var d = 0; d < 12 && code < 32 && code / 16 == side; d++)
        {
            mask |= (uint)GameProgram.canGo[d][code] << d | (uint)GameProgram.canJump[d][code] << (16 + d);
        }
        return mask;
    }

    private static byte PromotionAt(int code, int dan)
    {
        var ahead = code < 16 ? dan : 10 - dan;
        if (ahead < 7 || !GameProgram.PromateAble[code]) { return 0; }
        return (KOMAINF)(code % 16) switch
        {
            KOMAINF.FU or KOMAINF.KY when ahead == 9 => 3,
            KOMAINF.KE when ahead >= 8 => 3,
            _ => 1,
        };
    }
}
