using System.Globalization;
using System.Text;

namespace Shogi.Rules;

/// <summary>Writes a game in the CSA format, version 2.2. Side 0 is "+" and moves first, also when it gives a handicap.</summary>
public static class CsaText
{
    public static string Write(ExportedGame game)
    {
        var record = game.Record;
        var text = new StringBuilder();
        Line($"V2.2");
        Line($"N+{game.FirstName}");
        Line($"N-{game.SecondName}");
        Line($"$EVENT:");
        Line($"$SITE:");
        Line($"$START_TIME:{game.StartTime}");
        Line($"$END_TIME:{game.EndTime}");
        Line($"$TIME_LIMIT:99:00+00");
        Line($"$OPENING:");
        Line($"$TITLE:{ExportedGame.OneLine(record.title)}");
        Line($"$LEVEL:{record.level}");
        Line($"$ORDER:{record.order}");
        Line($"$TESUU:{record.count}");
        Line($"$RESULT:{record.result}");
        Line($"$INSERTDATATIME:{ExportedGame.OneLine(record.insertDataTtime)}");

        var start = new GameProgram(game.Teai).kyokumen;
        for (var rank = 1; rank <= 9; rank++)
        {
            var row = string.Concat(start.Board[10 - rank][1..10].Select(Square));
            // Only these rows have always kept the blank after an empty last square.
            Line($"P{rank}{(rank == 9 && game.Teai is >= 6 and <= 11 ? row : row.TrimEnd())}");
        }
        if (start.Hand[0][(int)KOMAINF.FU] is > 0 and var pawns) { Line($"P+{string.Concat(Enumerable.Repeat("00FU", pawns))}"); }
        Line($"+");
        // Programs disagree on whom the sign of ILLEGAL_ACTION names. A move that is itself the foul has a form that all read alike: it stands
        // in a comment, and its side, still to move, has lost.
        var played = game.Moves.Count - (game.LastMoveIsFoul ? 1 : 0);
        for (var i = 0; i < played; i++) { Line($"{Sign(i)}{game.Moves[i].PrintData()}"); }
        if (game.LastMoveIsFoul) { Line($"'{Sign(played)}{game.Moves[played].PrintData()} 連続王手の千日手"); }
        Line($"%{End(game)}");
        return text.ToString();

        void Line(FormattableString line) => text.Append(line.ToString(CultureInfo.InvariantCulture)).Append("\r\n");
    }

    private static char Sign(int side) => side % 2 == 0 ? '+' : '-';

    private static string Square(KOMAINF code) => code == KOMAINF.EMPTY ? " * " : $"{Sign(GameProgram.IsSelf(code) ? 0 : 1)}{KyokumenUtil.Name(code)}";

    private static string End(ExportedGame game) => game.Ending switch
    {
        GameEnding.Mate => "TSUMI",
        GameEnding.TimeUp => "TIME_UP",
        GameEnding.Forfeit when !game.LastMoveIsFoul => Sign(game.Moves.Count + 1) + "ILLEGAL_ACTION",
        GameEnding.Forfeit or GameEnding.Foul => "ILLEGAL_MOVE",
        GameEnding.Repetition => "SENNICHITE",
        GameEnding.MoveLimit => "JISHOGI",
        _ => "TORYO",
    };
}
