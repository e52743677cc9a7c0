/*
 * Turns the text of one lesson into a list row and a game with its moves and messages. Read queues
 * the lines that are neither blank nor begin with #, then takes kind, side, title, note, an
 * optional before, and start from the front, in that order. What remains is one move to a line,
 * with its message behind it. Moves are replayed from the opening position as they are added, and
 * mistakes are reported with file and line.
 */
using System.Globalization;
using Shogi.Rules;

namespace Shogi.Server.Lessons;

/// <summary>A lesson as it goes to the game, read from a file of the form that the README beside the lessons describes.</summary>
internal sealed record Lesson(JosekiMstDto Row, JosekiKifuDto Game)
{
    /// <summary>
    /// The order counts: play_type is the index plus one, so "General" is 1 and "Tesuji" is 5.
    /// </summary>
    private static readonly string[] Kinds = ["General", "Strategies", "Castling", "Counters", "Tesuji"];
    private static readonly string[] Sides = ["first", "second"];
    private static readonly string[] Silence = [JosekiKifuDto.NoMessage, JosekiKifuDto.NoMessage, JosekiKifuDto.NoMessage];

    public static Lesson Read(string file, string text)
    {
        // "012-pin.txt" gives id 12; a name without leading digits is refused.
        Content.Check(int.TryParse(Path.GetFileName(file).Split('-', '.')[0], CultureInfo.InvariantCulture, out int id), file, "its name", "it must begin with the lesson's number");
        // Lines are numbered before blanks and comments drop out, so a reported number matches the
        // file.
        var lines = new Queue<Line>(text.Split('\n').Select((line, at) => new Line(file, at + 1, line.Trim())).Where(static line => line.Text is not ("" or ['#', ..])));
        int kind = Next("kind").Choice(Kinds) + 1, side = Next("side").Choice(Sides);
        string[] title = Next("title").Texts(), note = Next("note").Texts();

        var even = new GameProgram().kyokumen;
        List<string> moves = [];
        // Only peeked at, because the line may be absent and would then have to stay for "start".
        if (lines.TryPeek(out var first) && first.Word == "before")
            foreach (string move in Next("before").Rest.Split(' ', StringSplitOptions.RemoveEmptyEntries)) Play(first, move);
        int start = moves.Count;
        // The start has a message too, so there is one more than moves after it: four moves before
        // and three lines give start_turn 4, move_count 7 and four messages.
        List<string[]> messages = [Message(Next("start"))];
        // This enumerates the queue without emptying it; calling Next in here would break the
        // enumeration.
        foreach (var line in lines)
        {
            Play(line, line.Word);
            messages.Add(Message(line));
        }
        Content.Check(moves.Count > start, file, "the moves", "there are none");
        return new Lesson(
            new() { id = id, play_type = kind, title_jp = title[0], title_en = title[1], title_cn = title[2], note_jp = note[0], note_en = note[1], note_cn = note[2] },
            new()
            {
                id = id,
                play_order = side,
                kifu = string.Concat(moves),
                move_count = moves.Count,
                start_turn = start,
                message_jp = Joined(0),
                message_en = Joined(1),
                message_cn = Joined(2),
            });

        Line Next(string word)
        {
            if (!lines.TryDequeue(out var line)) throw new ContentException(file, "its end", $"\"{word}\" is missing");
            line.Check(line.Word == word, $"\"{word}\" must come here");
            return line;
        }

        void Play(Line line, string move)
        {
            // Added before the check, because a move can only be judged after all those before it:
            // the whole string must yield as many legal moves as the list holds.
            moves.Add(move);
            line.Check(move.Length == 6 && KifuUtility.StringToLegalKifu(string.Concat(moves), even).Count == moves.Count, $"{move} is no legal move");
        }

        string Joined(int language) => string.Join(JosekiKifuDto.Separator, messages.Select(message => message[language]));
    }

    /// <summary>
    /// A separator inside a message would split it in two and shift those that follow.
    /// </summary>
    private static string[] Message(Line line)
    {
        line.Check(!line.Rest.Contains(JosekiKifuDto.Separator), $"a message can't hold \"{JosekiKifuDto.Separator}\"");
        return line.Rest.Length == 0 ? Silence : line.Texts();
    }

    private sealed record Line(string File, int Number, string Text)
    {
        public string Word => Text.Split(' ')[0];
        public string Rest => Text[Word.Length..].Trim();

        public void Check(bool holds, string mistake) => Content.Check(holds, File, $"line {Number}", mistake);

        public int Choice(string[] choices)
        {
            // Must come before the lookup, which gives -1 for an unknown word.
            Check(choices.Contains(Rest), $"{Word} is one of {string.Join(", ", choices)}");
            return Array.IndexOf(choices, Rest);
        }

        public string[] Texts()
        {
            string[] texts = Rest.Split('|', StringSplitOptions.TrimEntries);
            Check(texts is [not "", not "", not ""], "it needs three texts: Japanese | English | Chinese");
            return texts;
        }
    }
}
