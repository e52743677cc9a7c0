using System.Globalization;

namespace Shogi.Wire;

/// <summary>Something that a player does in a room. It travels as the text "seat,type,payload", and the hub sends it back to both players.</summary>
public sealed class ReproductionAction(int playerIndex = -1, CommandType commandType = CommandType.Te)
{
    public const char SplitChar = ',', TeSplitChar = '#';
    public const int MaxSplit = 10;

    /// <summary>Stands where the hub will write a time. It doesn't read as a number.</summary>
    public const string NoTime = "0f";

    /// <summary>The sender's seat.</summary>
    public int playerIndex { get; set; } = playerIndex;

    public CommandType commandType { get; set; } = commandType;
    public CommandMove te { get; set; }

    /// <summary>The number of the move, from 1.</summary>
    public int turn { get; set; }

    /// <summary>1 when the hub has refused the move.</summary>
    public int error { get; set; }

    /// <summary>The clocks after the move, by side.</summary>
    public string[] restTimes { get; set; } = [NoTime, NoTime];

    public string restStartTime { get; set; } = NoTime;
    public string longThoughtTime { get; set; } = NoTime;
    public int messageId { get; set; }
    public bool isRetry { get; set; }

    /// <summary>Whether from the hand, whose, and which.</summary>
    public int[] komaSelectArray { get; set; } = new int[3];

    public static string TimeText(double seconds) => seconds.ToString("0.###", CultureInfo.InvariantCulture);

    /// <summary>Null for a text that is no time.</summary>
    public static float? Seconds(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out float seconds) && float.IsFinite(seconds) ? seconds : null;

    public string GetStringFormat() => string.Join(SplitChar, Text(playerIndex), Text((int)commandType), commandType switch
    {
        CommandType.Te => string.Join(TeSplitChar, string.Concat(new[] { te.FromDan, te.FromSuji, te.ToDan, te.ToSuji, te.Promote ? 1 : 0 }.Select(Text)),
            Text(te.Koma), Text(turn), Text(error), restTimes[0], restTimes[1], restStartTime, longThoughtTime),
        CommandType.Retry => isRetry ? "1" : "0",
        CommandType.Message => Text(messageId),
        CommandType.KomaSelect => string.Join(TeSplitChar, komaSelectArray.Select(Text)),
        CommandType.LongThought => longThoughtTime,
        _ => "",
    });

    /// <summary>
    /// Fills the command from a text and gives 0, or what is wrong: 1 it is empty, 2 too many fields, 3 the seat, 4 the type,
    /// 7, 8, 9 and 99 the payload of a rematch, a greeting, a selection and a move.
    /// </summary>
    public int SetStringFormat(string? data)
    {
        if (string.IsNullOrEmpty(data)) return 1;
        string[] fields = data.Split(SplitChar);
        if (fields.Length > MaxSplit) return 2;
        if (!IsNumber(fields[0], out int seat)) return 3;
        playerIndex = seat;
        if (fields.Length < 2) return 0;
        if (!IsNumber(fields[1], out int type)) return 4;
        commandType = (CommandType)type;
        return fields.Length < 3 ? 0 : ReadPayload(fields[2]);
    }

    private int ReadPayload(string payload)
    {
        switch (commandType)
        {
            case CommandType.Te:
                return ReadMove(payload.Split(TeSplitChar)) ? 0 : 99;
            case CommandType.Retry:
                if (!IsNumber(payload, out int wish)) return 7;
                isRetry = wish == 1;
                break;
            case CommandType.Message:
                if (!IsNumber(payload, out int greeting)) return 8;
                messageId = greeting;
                break;
            case CommandType.KomaSelect:
                if (payload.Split(TeSplitChar) is not [var a, var b, var c, ..]
                    || !IsNumber(a, out int hand) || !IsNumber(b, out int enemy) || !IsNumber(c, out int index)) return 9;
                komaSelectArray = [hand, enemy, index];
                return (hand | enemy | index) == 0 ? 9 : 0;
            case CommandType.LongThought:
                longThoughtTime = payload;
                break;
        }
        return 0;
    }

    private bool ReadMove(string[] fields)
    {
        if (fields is not [{ Length: >= 5 } digits, _, _, _, _, _, _, _, ..] || digits.AsSpan(0, 5).ContainsAnyExceptInRange('0', '9')) return false;
        if (!IsNumber(fields[1], out int koma) || !IsNumber(fields[2], out int number) || !IsNumber(fields[3], out int flag)) return false;
        te = new(digits[0] - '0', digits[1] - '0', digits[2] - '0', digits[3] - '0', koma, digits[4] == '1');
        (turn, error, restTimes, restStartTime, longThoughtTime) = (number, flag, fields[4..6], fields[6], fields[7]);
        return true;
    }

    private static bool IsNumber(string text, out int number) => int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out number);

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
