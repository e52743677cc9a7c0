namespace Shogi.Wire;

/// <summary>An event of the drawers in one language. It runs strictly between its two times.</summary>
[MessagePackObject]
public sealed class UserEventMaster
{
    [Key(0)] public int active { get; set; }
    [Key(1)] public int event_id { get; set; }

    /// <summary>1 Japanese, 2 English, 3 Chinese.</summary>
    [Key(2)] public int language { get; set; }

    [Key(3)] public int event_type { get; set; }
    [Key(4)] public string text_title { get; set; } = "";
    [Key(5)] public string text_message { get; set; } = "";
    [Key(6)] public string text_period { get; set; } = "";
    [Key(7)] public string text_attention { get; set; } = "";
    [Key(8)] public string start_dateTime { get; set; } = "";
    [Key(9)] public string end_dateTime { get; set; } = "";

    /// <summary>The oldest game that takes part, empty for all.</summary>
    [Key(10)] public string app_ver { get; set; } = "";

    /// <summary>1 shows the description once, 2 does so for developers.</summary>
    [Key(11)] public int information { get; set; }

    [Key(12)] public string banner_name { get; set; } = "";
}
