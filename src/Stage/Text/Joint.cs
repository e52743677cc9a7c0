namespace Shogi.Stage;

/// <summary>What lies between two characters, from the worst place for the end of a line to the best.</summary>
internal enum Joint
{
    /// <summary>No line ends here.</summary>
    None,

    /// <summary>Allowed, but it tears something apart: a word in katakana, a number and its counter, a command and its option.</summary>
    Tight,

    /// <summary>Any other place in Japanese or Chinese.</summary>
    Letter,

    /// <summary>After a Japanese particle.</summary>
    Phrase,

    /// <summary>After punctuation or a space.</summary>
    Pause,
}
