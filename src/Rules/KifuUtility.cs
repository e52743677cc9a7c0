namespace Shogi.Rules;

/// <summary>The record text of a game: six characters a move, side 0 first, with nothing in between.</summary>
public static class KifuUtility
{
    public const int MoveLength = 6;

    public static string KifuToString(IEnumerable<GameProgram.Te> te) => string.Concat(te.Select(move => move.PrintData()));

    /// <summary>
    /// The moves of a record text, which name each piece as it is after the move: play them forward only.
    /// </summary>
    /// <exception cref="FormatException">The text ends within a move or names no square.</exception>
    public static List<GameProgram.Te> StringToKifu(string data)
    {
        var moves = new List<GameProgram.Te>(data.Length / MoveLength);
        for (var at = 0; at < data.Length; at += MoveLength)
        {
            if (!GameProgram.Te.TryReadRecord(data.AsSpan(at), moves.Count, out var te))
            {
                throw new FormatException($"Move {moves.Count + 1} of the record cannot be read.");
            }
            moves.Add(te);
        }
        return moves;
    }

    /// <summary>
    /// The first moves of a record followed by a line of others. None when the record hasn't so many, when a move can't be played,
    /// and when the line goes on after the game is drawn for its length.
    /// </summary>
    public static List<GameProgram.Te>? Variation(string record, int teai, int turn, string line)
    {
        if (turn < 0 || turn > record.Length / MoveLength) { return null; }
        var text = record[..(turn * MoveLength)] + line;
        var moves = StringToLegalKifu(text, new GameProgram(teai).kyokumen);
        return moves.Count * MoveLength == text.Length && moves.Count <= GameProgram.MoveLimit + 1 ? moves : null;
    }

    /// <summary>
    /// The legal moves that a record text stands for, played from a position with side 0 to move, up to the first move
    /// that is malformed or not legal. The text was good when there are as many moves as it has room for.
    /// </summary>
    public static List<GameProgram.Te> StringToLegalKifu(string data, Kyokumen start)
    {
        var kyokumen = start.Clone();
        var moves = new List<GameProgram.Te>(data.Length / MoveLength);
        for (var at = 0; at < data.Length; at += MoveLength)
        {
            var side = moves.Count & 1;
            if (!GameProgram.Te.TryReadRecord(data.AsSpan(at), side, out var outside)
                || !kyokumen.TryFindLegal(side, outside, out var te))
            {
                break;
            }
            kyokumen.Move(side, ref te);
            moves.Add(te);
        }
        return moves;
    }
}
