namespace Shogi.Wire;

public static class PushTopics
{
    /// <summary>Only the developers' tools subscribe to it.</summary>
    public const string Test = "shogi_test_topic";

    /// <summary>Japanese, English, Chinese.</summary>
    public static IReadOnlyList<string> ByLanguage { get; } = ["shogi_topic_jp", "shogi_topic_en", "shogi_topic_cn"];
}
