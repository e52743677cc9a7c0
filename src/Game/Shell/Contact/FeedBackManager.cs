/*
 * Supplies ContactManagerUGUIBase with the texts, categories and particulars for reporting a
 * problem; the base builds the form and opens the mail.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using static Shogi.Game.Ui.Localization;

namespace Shogi.Game.Shell;

/// <summary>Starts the mail about a fault or about something that hasn't arrived.</summary>
public sealed class FeedBackManager() : ContactManagerUGUIBase(
    Label("problem.title"), Label("problem.note"), Label("problem.error"), GetText("problem.example", "shogi@" + Installation.Current.MailDomain),
    [.. Kinds.Select(static kind => (GetText("problem." + kind), GetText($"problem.{kind}.text")))])
{
    /// <summary>
    /// Each name yields two text keys, so "bug" needs both problem.bug and problem.bug.text.
    /// </summary>
    private static readonly string[] Kinds = ["bug", "item", "other"];

    protected override string MailAddress => SupportMail.MailAddress;

    protected override string Caution => $"---------{GetText("problem.caution")}---------";

    /// <summary>
    /// Replaces the base's lines altogether, so PublicId doesn't appear in this mail.
    /// </summary>
    protected override string Particulars =>
        $"UserID   : {SaveData.GenerateId}\n{SupportMail.Particulars}Name     : {SaveData.UserName}\nPreID    : {SaveData.OldGenerateId}\n";
}
