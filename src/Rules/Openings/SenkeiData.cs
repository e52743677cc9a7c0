using System.Collections.Frozen;
using System.Collections.Immutable;
using System.Text;

namespace Shogi.Rules;

/// <summary>The table of the openings and castles that the game knows by name.</summary>
public static class SenkeiData
{
    /// <summary>In the order in which they are tried.</summary>
    public static ImmutableArray<Formation> All { get; } = FormationDiagrams.Read();

    private static readonly FrozenDictionary<int, Formation> ById = All.ToFrozenDictionary(formation => formation.Id);

    private static readonly Lazy<ImmutableArray<string>> Rows = new(() => ["戦型なし", .. All.Select(Row)]);

    /// <summary>
    /// The table as text: a first row for "no opening", then for each formation 16 fields joined by "_":
    /// names, id, trigger, limit, a side restriction that none has, and the 11 lines of its pattern.
    /// </summary>
    public static ImmutableArray<string> SenkeiDataString => Rows.Value;

    public static Formation? Find(int id) => ById.GetValueOrDefault(id);

    /// <summary>Empty for an id that the table doesn't have.</summary>
    public static string Name(int id, int language) => Find(id)?.Name(language) ?? "";

    private static string Row(Formation formation)
    {
        var trigger = formation.Trigger is { } move ? $"{move.File}{move.Rank},{(int)move.Piece}" : "";
        var row = new StringBuilder($"{string.Join(',', formation.Names)}_{formation.Id}_{trigger}_{formation.Limit}_");
        var codes = formation.Squares.ToDictionary(square => square.At, square => square.Piece == KOMAINF.EMPTY ? KOMAINF.ENO : square.Piece);
        for (var dan = 0; dan <= 10; dan++)
        {
            row.Append('_');
            for (var suji = 0; suji <= 10; suji++)
            {
                var at = new GameProgram.Pos(dan, suji);
                row.Append((int)(at.IsOnBoard ? codes.GetValueOrDefault(at) : KOMAINF.OUT_BD)).Append(',');
            }
        }
        return row.ToString();
    }
}
