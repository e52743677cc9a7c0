/*
 * Turns the stored record of an interrupted online game into a lost one. Resume reads the record,
 * books the loss in the log, rating, rank and counters, clears the record and the winning streak,
 * lets DisconnectWarning decide on a lock, and then opens a dialog comparing the old standing with
 * the new. Without a stored record it does nothing, so it can be called at any start.
 */
using System.Globalization;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Books an interrupted game to which there is no way back: it is lost by disconnection.</summary>
public static class ResumeSequence
{
    private const int Disconnected = 3;

    /// <summary>Such a loss has been shown in this run: no moment to ask how the player likes the game.</summary>
    public static bool SequenceActive { get; private set; }

    public static void Resume()
    {
        if (SaveData.GamePauseOnline == "") return;
        // A part that Numbers.Read can't give counts as 0, and the two zeros at the end let fields
        // 1 and 2 be read from a short record: "5" becomes 5, 0, 0.
        int[] fields = [.. SaveData.GamePauseOnline.Split('_').Select(static field => Numbers.Read(field) ?? 0), 0, 0];
        // Kept before the booking overwrites them, as the rating change starts from the old rate
        // and the dialog needs both.
        var (oldRank, oldRate) = (SaveData.OnlineRank, SaveData.OnlineRate);
        SaveData.OnlineBattleLog = string.Create(CultureInfo.InvariantCulture, $"{OnlineProfile.Rank(fields[0]).index}_{Disconnected}");
        SaveData.OnlineRate = oldRate + Rating.Change(Rules.Outcome.Lost, oldRate, fields[1], handicap: fields[2] != 0);
        SaveData.OnlineBestRate = Math.Max(SaveData.OnlineBestRate, SaveData.OnlineRate);
        SaveData.OnlineRank = MyPageData.NowRankGet.index;
        SaveData.OnlineCountAll++;
        SaveData.SocialOnlineCountAll++;
        (SaveData.OnlineWinConsective, SaveData.OnlineWinConsectiveTotleTe, SaveData.GamePauseOnline) = (0, 0, "");
        // It also asks the store to flush, so it comes after the bookings and after the record is
        // cleared, which keeps the same loss from being booked twice.
        DisconnectWarning.PenaltySet();
        SequenceActive = true;
        new LossDialog(oldRank, oldRate).OpenOnce();
    }

    private sealed class LossDialog : DialogOpenClose
    {
        public LossDialog(int oldRank, int oldRate) : base(.9f)
        {
            var light = Art.Palette.Rgb(0xFFF5E2);
            Frame.Add(new UiText(360, 262, Localization.Label("online.left"), 36, light, TextAlign.Centre, Font.SerifBold, 640));
            Frame.Add(new UiText(360, 316, Localization.Label("online.left.text"), 23, light, TextAlign.Centre, max: 656));
            Frame.Add(new ResultMyPage(32, 360)).Initialize(oldRank, oldRate);
            Frame.Add(new UiButton(200, 828, 320, 88, Localization.Label("common.close"), size: 30) { Clicked = Close }).Attach<FirstFocus>();
        }
    }
}
