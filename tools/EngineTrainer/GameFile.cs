namespace Shogi.Tools.EngineTrainer;

/// <summary>
/// Self-play games in a compact file. A game is its length, its result for the first player (1, 0, -1) and for every ply
/// the move and the searched score for the side to move; plies played at random have no score.
/// </summary>
internal static class GameFile
{
    public const short NoScore = short.MinValue;

    public sealed record Game(int Result, ushort[] Moves, short[] Scores);

    public static void Append(string path, IEnumerable<Game> games)
    {
        using var writer = new BinaryWriter(new FileStream(path, FileMode.Append));
        foreach (var game in games)
        {
            writer.Write((ushort)game.Moves.Length);
            writer.Write((sbyte)game.Result);
            foreach (var move in game.Moves) writer.Write(move);
            foreach (var score in game.Scores) writer.Write(score);
        }
    }

    public static IEnumerable<Game> Read(string path)
    {
        using var reader = new BinaryReader(new BufferedStream(File.Open(path, FileMode.Open, FileAccess.Read, FileShare.ReadWrite), 1 << 16));
        var size = reader.BaseStream.Length;
        while (reader.BaseStream.Position + 3 <= size)
        {
            int length = reader.ReadUInt16();
            int result = reader.ReadSByte();
            // The last game may still be on its way into the file.
            if (reader.BaseStream.Position + 4 * length > size) yield break;
            var moves = new ushort[length];
            var scores = new short[length];
            for (var i = 0; i < length; i++) moves[i] = reader.ReadUInt16();
            for (var i = 0; i < length; i++) scores[i] = reader.ReadInt16();
            yield return new Game(result, moves, scores);
        }
    }
}
