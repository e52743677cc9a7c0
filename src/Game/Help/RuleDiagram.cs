namespace Shogi.Game.Help;

/// <summary>The picture of a rule: a real position, of which one corner is shown. A check that stands in it is drawn by itself.</summary>
/// <param name="Far">The corner of the opponent's camp is shown, not one's own.</param>
/// <param name="Move">What the first player does or would like to do, as a record writes it.</param>
/// <param name="Last">The move that led here.</param>
public sealed record RuleDiagram(string Sfen, bool Far, string Move = "", bool Forbidden = false, string Last = "")
{
    /// <summary>One for each page of the rules.</summary>
    public static IReadOnlyList<RuleDiagram> All { get; } =
    [
        new("4k4/9/9/9/9/9/PPPPPPPPP/1B5R1/LNSGKGSNL b - 1", false, "2726FU"),
        new("4k4/9/9/9/7s1/9/3PPPP1P/7R1/3GKGSNL b - 1", false, "2825HI"),
        new("4k4/9/9/9/9/9/3PPPPPP/7R1/3GKG1NL b S 1", false, "0036GI"),
        new("5g1kl/9/4ppp1p/9/7R1/9/9/9/4K4 w - 1", true),
        new("6k2/6G2/6P2/9/9/9/9/9/4K4 w - 1", true, Last: "0032KI"),
        new("4k4/9/9/9/9/9/5PPP1/7R1/4K4 b P 1", false, "0035FU", Forbidden: true),
        new("7nk/9/7G1/9/9/9/9/9/4K4 b P 1", true, "0012FU", Forbidden: true),
        new("4k4/9/9/9/6r2/9/4PP1PP/9/5GK1L b - 1", false, "1716FU", Forbidden: true),
        new("4k4/9/9/9/9/9/5PPPP/7R1/4KGSNL b - 1", false, "2825HI", Forbidden: true),
        new("4k4/9/9/9/9/7P1/5PP1P/7R1/4KGSNL w - 1", false, "3736FU", Forbidden: true, Last: "2726FU"),
        new("5k2l/9/5p1pp/9/9/9/9/9/4K4 b N 1", true, "0032KE", Forbidden: true),
    ];
}
