using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Keeps names to characters that every player's screen can show: no emoji, no lone accents.</summary>
public static class ValidateInputText
{
    private const double WarningTime = 3;

    /// <summary>Lets a field take no others and say so below it for a while, and no more than a number of them; below 2 there is no limit.</summary>
    public static void Guard(UiTextField field, int characterLimit = 8)
    {
        var warning = Localization.Label("parts.emoji");
        Routine? showing = null;
        field.MaximumLength = characterLimit < 2 ? 0 : characterLimit;
        field.Accepts = character =>
        {
            bool allowed = CheckAction(character);
            if (!allowed) Warn();
            return allowed;
        };

        void Warn()
        {
            showing?.Stop();
            field.Problem = warning;
            showing = field.Run(Pass());
        }

        System.Collections.IEnumerator Pass()
        {
            yield return Wait.RealSeconds(WarningTime);
            // The screen may have found something else to say.
            if (field.Problem == warning) field.Problem = TextSource.Empty;
        }
    }

    /// <summary>Whether a text has something to show and nothing that can't be shown.</summary>
    public static bool IsDisplayableString(string text) => text.Length > 0 && text.All(CheckAction);

    public static bool CheckAction(char character) => char.GetUnicodeCategory(character) is not (
        UnicodeCategory.NonSpacingMark or UnicodeCategory.SpacingCombiningMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format
        or UnicodeCategory.Surrogate or UnicodeCategory.OtherSymbol);
}
