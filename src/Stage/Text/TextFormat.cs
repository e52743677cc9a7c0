namespace Shogi.Stage;

public enum TextAlign { Left, Centre, Right }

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

/// <param name="Width">The room for a line, 0 for any.</param>
/// <param name="LineHeight">From one line to the next, 0 for 1.4 times the size.</param>
/// <param name="Tracking">Space added between characters.</param>
public readonly record struct TextFormat(
    float Size, Font Font = Font.Sans, float Width = 0, TextAlign Align = TextAlign.Left, TextFit Fit = TextFit.Shrink, float LineHeight = 0, float Tracking = 0);
