namespace Shogi.Stage;

/// <summary>Where and how a single letter of a moving text is drawn.</summary>
/// <param name="Centre">Its middle, counted like the position that was given.</param>
public readonly record struct LetterPlace(float Centre, float Scale = 1, float Alpha = 1);
