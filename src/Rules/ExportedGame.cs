using System.Globalization;

namespace Shogi.Rules;

/// <summary>A game as it is written into a file for other programs, by <see cref="KifText"/> or <see cref="CsaText"/>.</summary>
public sealed class ExportedGame
{
    private const int Won = 0, Draw = 2;
    private const int Repeated = 2, EndedOnTime = 3;

    /// <param name="record">Its moves count up to the first that is not legal.</param>
    /// <param name="names">Of side 0 and side 1.</param>
    public ExportedGame(KifuData record, (string First, string Second) names, DateTime end)
    {
        Record = record;
        Teai = record.teai is >= 0 and <= Kyokumen.TeaiNameMaxCount ? record.teai : 0;
        (FirstName, SecondName) = (OneLine(names.First), OneLine(names.Second));
        EndTime = Written(end);
        StartTime = Written(end.AddSeconds(-Math.Clamp(record.time, 0, (end - DateTime.MinValue).TotalSeconds)));

        var game = new GameProgram(Teai);
        var moves = new List<GameProgram.Te>(record.kifu.Count);
        Verdict? verdict = null;
        foreach (var stored in record.kifu)
        {
            var side = moves.Count & 1;
            if (!game.kyokumen.TryFindLegal(side, stored, out var te)) { break; }
            game.kyokumen.Move(side, ref te);
            moves.Add(te);
            verdict = game.Judge(side, moves.Count);
        }
        Moves = moves;
        var toMove = moves.Count & 1;
        var loser = record.order == 0 == (record.result == Won) ? 1 : 0;
        Ending = verdict is { Reason: EndReason.Repetition } ? GameEnding.Repetition
            : verdict is { Reason: EndReason.PerpetualCheck, Loser: var checker } ? checker == toMove ? GameEnding.Foul : GameEnding.Forfeit
            : record.result == Draw ? record.unique == Repeated ? GameEnding.Repetition : GameEnding.MoveLimit
            : game.kyokumen.CountMoves(toMove) == 0 ? GameEnding.Mate
            : record.unique == EndedOnTime ? GameEnding.TimeUp
            // A resignation says that the side to move has lost, which is not so when the other one has left an online game.
            : loser == toMove ? GameEnding.Resignation
            : GameEnding.Forfeit;
        LastMoveIsFoul = Ending == GameEnding.Forfeit && verdict is { Reason: EndReason.PerpetualCheck };
    }

    public KifuData Record { get; }
    public int Teai { get; }
    public string FirstName { get; }
    public string SecondName { get; }
    public string StartTime { get; }
    public string EndTime { get; }

    /// <summary>Each with the piece as it was before the move.</summary>
    public IReadOnlyList<GameProgram.Te> Moves { get; }

    public GameEnding Ending { get; }

    /// <summary>It is the check that has completed a perpetual check.</summary>
    public bool LastMoveIsFoul { get; }

    /// <summary>A line break in a name or a title would begin a new statement of the file.</summary>
    internal static string OneLine(string? text) => string.Concat((text ?? "").Where(static c => !char.IsControl(c) && c is not ('\u2028' or '\u2029')));

    private static string Written(DateTime time) => time.ToString("yyyy/MM/dd HH:mm:ss", CultureInfo.InvariantCulture);
}
