namespace Shogi.Wire;

[MessagePackObject]
public sealed class RankingDto
{
    [Key(0)] public string generate_id { get; set; } = "";
    [Key(1)] public string user_name { get; set; } = "";

    /// <summary>Wins in the month asked for.</summary>
    [Key(2)] public int score { get; set; }

    [Key(3)] public int score_daily { get; set; }

    /// <summary>The English name of the desktop's language.</summary>
    [Key(4)] public string country { get; set; } = "";
}
