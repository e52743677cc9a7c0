/*
 * Prints chosen stages of one length with their position, main line and ratings. Show cuts the
 * position out of the stage's record and builds a Candidate from it, so line and ratings are
 * worked out anew and not read from the file. Draw reads the same text into a Field of its own.
 */
using System.Globalization;
using System.Text;

namespace Shogi.Tools.TsumeComposer;

/// <summary>Draws problems as text, to solve them and to see whether they are any good.</summary>
internal static class Diagram
{
    /// <summary>
    /// Indexed by the low four bits of a piece code: 8 is the king, 9 to 15 are 1 to 7 promoted.
    /// The blank at 13 fills the place of a promoted gold, which does not exist.
    /// </summary>
    private const string Names = "・歩香桂銀金角飛玉と杏圭全　馬龍";

    public static void Show(string assets, int moves, int[] stages)
    {
        foreach (var stage in stages)
        {
            // Stages count from 1: stage 2100 is in block 3, at index 99.
            var path = Path.Combine(assets, string.Create(CultureInfo.InvariantCulture, $"{moves}Te_{(stage - 1) / 1000 + 1}.txt"));
            var sfen = File.ReadAllText(path).Split('_')[(stage - 1) % 1000].Split(',')[1];
            var candidate = new Candidate(sfen, moves);
            var study = candidate.Study;
            Console.WriteLine($"{moves}/{stage}  {sfen}");
            Console.WriteLine(Draw(sfen));
            Console.WriteLine($"  {string.Join(' ', study.Line)}   difficulty {study.Difficulty:F1}, interest {study.Interest:F1}, {study.Themes}");
        }
    }

    private static string Draw(string sfen)
    {
        var field = new Field();
        field.Read(sfen);
        var text = new StringBuilder();
        for (var rank = 0; rank < 9; rank++)
        {
            for (var file = 8; file >= 0; file--)
            {
                int code = field.Board[file * 9 + rank];
                text.Append(code > 16 ? 'v' : ' ').Append(Names[code & 15]);
            }
            if (rank == 0)
            {
                text.Append("   ");
                for (var kind = 7; kind >= 1; kind--)
                    text.Append(Names[kind], field.Hand[kind]);
            }
            text.AppendLine();
        }
        return text.ToString();
    }
}
