namespace Shogi.Stage;

/// <summary>What happens to a text that is wider than its place.</summary>
public enum TextFit
{
    /// <summary>One line as long as it is.</summary>
    Free,

    /// <summary>One line that shrinks; where it would become too small it takes two.</summary>
    Shrink,

    /// <summary>One line that shrinks as far as it must: for names and numbers.</summary>
    OneLine,

    /// <summary>As many lines as it needs.</summary>
    Wrap,
}
