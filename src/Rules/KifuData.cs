using System.Globalization;

namespace Shogi.Rules;

/// <summary>The record of one game, as the screens hand it on.</summary>
public class KifuData
{
    /// <summary>The record's number where it has one.</summary>
    public int id;

    /// <summary>The moves from the start position, side 0 first.</summary>
    public List<GameProgram.Te> kifu = [];

    /// <summary>The computer's player type, -1 between two persons; in an online record the opponent's rank.</summary>
    public int level;

    /// <summary>From the user's side: 0 won, 1 lost, 2 draw.</summary>
    public int result;

    /// <summary>1 for a normal game, 0 for one in teaching mode, -1 for copies and records from the server.</summary>
    public int playType;

    /// <summary>The game's length in seconds.</summary>
    public int time;

    /// <summary>The number of moves.</summary>
    public int count;

    /// <summary>The user's side.</summary>
    public int order;

    /// <summary>How it ended: 0 in play, 1 resignation, 2 repetition, 3 time up; -1 where it isn't known.</summary>
    public int unique;

    /// <summary>Consecutive checks at the end; -1 where they aren't known.</summary>
    public int oute_count;

    /// <summary>The user's title, or the opponent's name in an online list.</summary>
    public string? title;

    public string? insertDataTtime;

    /// <summary>The move numbers at which a forced mate was found.</summary>
    public List<int>? checkmateStartIntList;

    /// <summary>The lengths of these mates.</summary>
    public List<int>? checkmateDepthIntList;

    /// <summary>The handicap, a <see cref="Kyokumen.TeaiName"/> value.</summary>
    public int teai;

    public string player1Name = "";
    public string player2Name = "";
    public int player1level;
    public int player2level;

    public KifuData()
    {
    }

    /// <param name="checkmate">Mates as "1_126_3,2_130_3": running number, start move, length.</param>
    public KifuData(
        int id, List<GameProgram.Te> kifu, int level, int result, int playType, int time, int count, int order, int unique,
        int oute_count, string? title, string? insertDataTtime, string? checkmate, int teai)
    {
        this.id = id;
        this.kifu = kifu;
        this.level = level;
        this.result = result;
        this.playType = playType;
        this.time = time;
        this.count = count;
        this.order = order;
        this.unique = unique;
        this.oute_count = oute_count;
        this.title = title;
        this.insertDataTtime = insertDataTtime;
        this.teai = teai;
        checkmateStartIntList = [];
        checkmateDepthIntList = [];
        foreach (var entry in (checkmate ?? "").Split(',', StringSplitOptions.RemoveEmptyEntries))
        {
            // A damaged mate must not cost the player the record.
            if (entry.Split('_') is [_, var start, var depth, ..]
                && int.TryParse(start, NumberStyles.Integer, CultureInfo.InvariantCulture, out var startMove)
                && int.TryParse(depth, NumberStyles.Integer, CultureInfo.InvariantCulture, out var length))
            {
                checkmateStartIntList.Add(startMove);
                checkmateDepthIntList.Add(length);
            }
        }
    }
}
