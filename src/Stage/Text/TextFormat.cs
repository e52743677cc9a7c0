namespace Shogi.Stage;

/// <param name="Width">The room for a line, 0 for any.</param>
/// <param name="LineHeight">From one line to the next, 0 for 1.4 times the size.</param>
/// <param name="Tracking">Space added between characters.</param>
public readonly record struct TextFormat(
    float Size, Font Font = Font.Sans, float Width = 0, TextAlign Align = TextAlign.Left, TextFit Fit = TextFit.Shrink, float LineHeight = 0, float Tracking = 0);
