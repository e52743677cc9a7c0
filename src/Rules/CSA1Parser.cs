namespace Shogi.Rules;

/// <summary>Reads a collection of games, one record text a line.</summary>
public sealed class CSA1Parser(string content)
{
    private StringReader? cReader = new(content);

    /// <summary>The next game; an empty list for an empty line and when there are no more.</summary>
    /// <exception cref="FormatException">The line is no record text; the next call goes on behind it.</exception>
    public List<GameProgram.Te> ParseNextGame()
    {
        var line = cReader?.ReadLine();
        if (line is null) { cReader = null; }
        return KifuUtility.StringToKifu(line ?? "");
    }
}
