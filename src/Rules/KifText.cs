using System.Globalization;
using System.Text;

namespace Shogi.Rules;

/// <summary>Writes a game in the KIF format. The giver of a handicap sits on top there, so such a game is turned round.</summary>
public static class KifText
{
    /// <summary>The handicaps below this one have a name that every program knows.</summary>
    private const int FirstUnnamed = 10;

    private const string NoTime = " (00:00/00:00:00)";

    public static string Write(ExportedGame game)
    {
        var even = game.Teai == 0;
        List<string> lines = ["開始日時：" + game.StartTime, "終了日時：" + game.EndTime];
        lines.Add("手合割：" + (game.Teai < FirstUnnamed ? Kyokumen.TeaiJapaneseNameList[game.Teai] : "その他"));
        if (game.Teai >= FirstUnnamed) { lines.AddRange(Diagram(new GameProgram(game.Teai).kyokumen)); }
        lines.AddRange(even ? ["先手：" + game.FirstName, "後手：" + game.SecondName] : ["下手：" + game.SecondName, "上手：" + game.FirstName]);
        lines.Add("手数----指手---------消費時間--");
        for (var i = 0; i < game.Moves.Count; i++)
        {
            var te = game.Moves[i];
            var move = te.PrintOnly(i % 2, game.Moves, game.Moves.Count, i == 0 ? default : game.Moves[i - 1]._to, te.promote, even);
            var origin = te._from == default ? "" : even ? $"({10 - te._from.suji}{10 - te._from.dan})" : $"({te._from.suji}{te._from.dan})";
            lines.Add(Numbered(i + 1, move + origin));
        }
        lines.Add(Numbered(game.Moves.Count + 1, End(game.Ending)));
        return string.Join("\r\n", lines);
    }

    private static string Numbered(int number, string text) => string.Create(CultureInfo.InvariantCulture, $"{number,4} {text}{NoTime}");

    private static string End(GameEnding ending) => ending switch
    {
        GameEnding.Mate => "詰み",
        GameEnding.TimeUp => "切れ負け",
        GameEnding.Forfeit => "反則勝ち",
        GameEnding.Foul => "反則負け",
        GameEnding.Repetition => "千日手",
        GameEnding.MoveLimit => "持将棋",
        _ => "投了",
    };

    /// <summary>The start of a handicap without a name: nobody could follow the moves without it.</summary>
    private static IEnumerable<string> Diagram(Kyokumen start)
    {
        const string Edge = "+---------------------------+";
        var pawns = start.Hand[0][(int)KOMAINF.FU];
        yield return "上手の持駒：" + (pawns == 0 ? "なし" : "歩" + GameProgram.danStrings[pawns]);
        yield return "  ９ ８ ７ ６ ５ ４ ３ ２ １";
        yield return Edge;
        for (var dan = 1; dan <= 9; dan++)
        {
            var row = new StringBuilder("|");
            for (var suji = 9; suji >= 1; suji--) { row.Append(Square(start.Board[dan][suji])); }
            yield return row.Append('|').Append(GameProgram.danStrings[dan]).ToString();
        }
        yield return Edge;
        yield return "下手の持駒：なし";
        yield return "上手番";
    }

    /// <summary>Diagrams call both kings 玉, as the names of side 1 do.</summary>
    private static string Square(KOMAINF code) => code == KOMAINF.EMPTY
        ? " ・"
        : (GameProgram.IsSelf(code) ? "v" : " ") + Kyokumen.komaGameStr[(int)code | (int)KOMAINF.ENEMY];
}
