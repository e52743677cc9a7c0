using System.Globalization;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Who keeps leaving games is warned, more and more plainly, and then locked out for some days.</summary>
public static class DisconnectWarning
{
    private const int FirstWarning = 327, Warnings = 10, LongestLock = 300;

    /// <summary>Days, hours, minutes and seconds of the lock; "-" when it is over.</summary>
    public static string RestTime => UnlockDate - DateTimeConverter.DateTimeNow() is { Ticks: > 0 } left ? left.ToString(@"dd\:hh\:mm\:ss", CultureInfo.InvariantCulture) : "-";

    /// <summary>A date that can't be read is long past.</summary>
    private static DateTime UnlockDate => DateTimeConverter.StringToDateTime(SaveData.OnlineDisconnectUnLockDate);

    /// <summary>Warns after a game that was lost by leaving it.</summary>
    public static void DialogSet()
    {
        SaveData.OnlineDisconnectCountAll++;
        int key = FirstWarning + Math.Clamp(SaveData.OnlineDisconnectCountNow - 1, 0, Warnings - 1);
        OnlineNotice.Tell("online.warning", key.ToString(CultureInfo.InvariantCulture));
    }

    /// <summary>Locks when eight or more of the last ten games were left; else it does nothing.</summary>
    public static void PenaltySet()
    {
        int hours = SaveData.OnlineDisconnectCountNow switch { 8 => 50, 9 => 100, 10 => LongestLock, _ => 0 };
        if (hours > 0)
        {
            SaveData.OnlineDisconnectLock = 1;
            SaveData.OnlineDisconnectUnLockDate = DateTimeConverter.DateTimeNow().AddHours(hours).ToPattern();
        }
        SaveData.Store.FlushSoon();
    }

    /// <summary>Whether the player is locked out. A lock that has run out is taken away.</summary>
    public static bool DisconnectLockJudge()
    {
        if (SaveData.OnlineDisconnectLock != 1) return false;
        var now = DateTimeConverter.DateTimeNow();
        // One that began by a wrong clock lasts no longer than any other.
        if (UnlockDate > now.AddHours(LongestLock)) SaveData.OnlineDisconnectUnLockDate = now.AddHours(LongestLock).ToPattern();
        if (now < UnlockDate) return true;
        (SaveData.OnlineDisconnectLock, SaveData.OnlineDisconnectUnLockDate) = (0, "");
        return false;
    }

    /// <summary>Says that the player is locked out, with the time running down.</summary>
    internal sealed class PenaltyDialog : ColumnDialog
    {
        public PenaltyDialog() : base(Localization.Label("title.penalty"))
        {
            Body.Paragraph(Localization.Label("title.penalty.text"));
            Body.Line(Localization.Label("online.penalty.left"), 20, Tone.Soft);
            var left = Body.Put(new Node(0, 0, Body.Width, 56), gap: 4).Add(new UiText(Body.Width / 2, 28, RestTime, 46, Tone.Text, TextAlign.Centre, Font.SerifBold, Body.Width));
            Body.Buttons(CloseButton());
            if (Developer.DebugMode) Body.Buttons(new UiButton(Localization.Label("online.penalty.unlock")) { Clicked = DebugPenaltyUnlock });
            Run(Count());

            System.Collections.IEnumerator Count()
            {
                while (true)
                {
                    yield return Wait.RealSeconds(.25);
                    if (left.Text.ToString() != RestTime) left.Text = RestTime;
                }
            }
        }

        private void DebugPenaltyUnlock()
        {
            (SaveData.OnlineDisconnectLock, SaveData.OnlineDisconnectUnLockDate) = (0, "");
            for (int i = 0; i < Warnings; i++) SaveData.OnlineBattleLog = "";
            Close();
        }
    }
}
