namespace Shogi.Stage;

/// <summary>What happens to a text that is wider than its place.</summary>
public enum TextFit
{
    /// <summary>One line as long as it is.</summary>
    Free,

    /// <summary>One line that shrinks; where it would become too small it takes two.</summary>
    Shrink,

    /// <summary>One line that shrinks as far as it must: for numbers, and words of our own.</summary>
    OneLine,

    /// <summary>One line that shrinks as long as it can be read, and then ends in an ellipsis: for names that others have chosen.</summary>
    Cut,

    /// <summary>As many lines as it needs.</summary>
    Wrap,
}
