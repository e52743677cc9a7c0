namespace Shogi.Tools.TsumeComposer;

/// <summary>A move packed into an int: target, origin (81 for a drop), code before the move, promotion, code taken.</summary>
internal readonly record struct Move(int Bits)
{
    public const int Hand = 81;

    public Move(int from, int to, int code, bool promotes) : this(to | from << 7 | code << 14 | (promotes ? 1 << 19 : 0)) { }

    public int To => Bits & 127;
    public int From => Bits >> 7 & 127;
    public int Code => Bits >> 14 & 31;
    public bool Promotes => (Bits & 1 << 19) != 0;
    public bool IsDrop => From == Hand;
    public int CodeAfter => Promotes ? Code + 8 : Code;

    public override string ToString()
    {
        static string Name(int square) => $"{square / 9 + 1}{(char)('a' + square % 9)}";
        var to = Name(To);
        return IsDrop ? $"{Field.Letters[Code & 15]}*{to}" : $"{Name(From)}{to}{(Promotes ? "+" : "")}";
    }
}
