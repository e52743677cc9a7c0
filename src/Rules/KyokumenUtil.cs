namespace Shogi.Rules;

/// <summary>Conversions between squares, piece codes and their names.</summary>
public static class KyokumenUtil
{
    /// <summary>Two letters for each code 0..15.</summary>
    private const string Names = "  FUKYKEGIKIKAHIOUTONYNKNG  UMRY";

    public static int Pos2Idx(GameProgram.Pos pos) => Pos2Idx(pos.dan, pos.suji);

    public static int Pos2Idx(int dan, int suji) => dan * 9 + suji - 10;

    /// <summary>The square of a file digit and a rank digit; (0, 0) stays.</summary>
    public static GameProgram.Pos ConvertPos(int x, int y) => x == 0 && y == 0 ? default : new(10 - y, 10 - x);

    public static GameProgram.Pos ConvertPos(string text) => ConvertPos(text[0] - '0', text[1] - '0');

    public static GameProgram.Pos ReversePos(GameProgram.Pos pos) => new(10 - pos.dan, 10 - pos.suji);

    /// <summary>The code of a two-letter piece name; any other text gives the owner alone.</summary>
    public static KOMAINF ConvertKomaInf(string text, int turn) => ConvertKomaInf(text.AsSpan(), turn);

    internal static KOMAINF ConvertKomaInf(ReadOnlySpan<char> text, int turn)
    {
        var owner = (turn & 1) * 16;
        for (var code = 1; code < 16; code++)
        {
            if (code != (int)KOMAINF.NO && text.SequenceEqual(Names.AsSpan(code * 2, 2))) { return (KOMAINF)(code + owner); }
        }
        return (KOMAINF)owner;
    }

    /// <summary>The two-letter name of a piece without its owner, empty for what is no piece.</summary>
    internal static ReadOnlySpan<char> Name(KOMAINF code) =>
        (uint)code < 32 ? Names.AsSpan((int)code % 16 * 2, 2).Trim() : [];

    /// <summary>The search engine's piece kind of a code, 0 when it has none.</summary>
    public static int ConvertKomaInf(KOMAINF code) => (uint)code >= 32 || Name(code).IsEmpty
        ? 0
        : code < KOMAINF.ENEMY ? (int)code : 128 + (int)code - 16;

    /// <summary>The code of the search engine's piece kind.</summary>
    public static KOMAINF ConvertKomaInf(int engineKind)
    {
        var code = (KOMAINF)(engineKind >= 128 ? engineKind - 112 : engineKind);
        return ConvertKomaInf(code) == engineKind ? code : KOMAINF.EMPTY;
    }

    public static bool IsPromoted(KOMAINF code) =>
        code is not (KOMAINF.EMPTY or KOMAINF.OU or KOMAINF.EOU or KOMAINF.OUT_BD) && (int)code % 16 >= 8;

    public static KOMAINF SwitchOwner(KOMAINF code) =>
        code is KOMAINF.EMPTY or KOMAINF.OUT_BD ? code : (KOMAINF)(((int)code + 16) % 32);

    /// <summary>The first square that holds a code, by dan, then suji; (0, 0) when there is none.</summary>
    public static GameProgram.Pos FindKoma(KOMAINF code, Kyokumen kyokumen)
    {
        for (var dan = 1; dan <= 9; dan++)
        {
            for (var suji = 1; suji <= 9; suji++)
            {
                if (kyokumen.Board[dan][suji] == code) { return new(dan, suji); }
            }
        }
        return default;
    }

    public static int CalculateDistance(GameProgram.Pos a, GameProgram.Pos b) =>
        Math.Abs(a.dan - b.dan) + Math.Abs(a.suji - b.suji);

    /// <summary>Whether a piece could cover a displacement in one move on an empty board.</summary>
    public static bool IsLegalDirection(GameProgram.Direction dir, KOMAINF code)
    {
        for (var d = 0; d < GameProgram.Direct.Length; d++)
        {
            if (GameProgram.Direct[d] == dir) { return GameProgram.canGo[d][(int)code] == 1; }
        }
        var length = Math.Max(Math.Abs(dir.dan), Math.Abs(dir.suji));
        if (length == 0 || dir.dan % length != 0 || dir.suji % length != 0) { return false; }
        var unit = GameProgram.Direct.IndexOf(new(dir.dan / length, dir.suji / length));
        return GameProgram.canJump[unit][(int)code] == 1;
    }
}
