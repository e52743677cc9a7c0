using System.Globalization;
using Shogi.Game.Store;

namespace Shogi.Game.Help;

/// <summary>How far a new player got through the first steps and what was chosen first. Noted and sent on the first day only.</summary>
public static class FirstDayActivities
{
    private const int Slots = 7;

    public enum ActivitiesType { FirstPage, SecondPage, ThirdPage, FourthPage, FifthPage, FirstAction, SecondAction }

    public enum ActionType { None, Online, Normal, Stage, Help, Others }

    private static bool IsFirstDay => SaveData.TotalLogin <= 1;

    /// <summary>A choice on the title; only the first two are kept.</summary>
    public static void AddAction(ActionType action) => AddFirstDayActivitiesData(ActivitiesType.FirstAction, (int)action);

    public static void AddFirstDayActivitiesData(ActivitiesType type, int value)
    {
        if (!IsFirstDay) return;
        List<string> record = [.. SaveData.FirstDayActivitiesData.Split(',').Select(static slot => slot.Length > 0 ? slot : "0")];
        while (record.Count < Slots) record.Add("0");
        int slot = type < ActivitiesType.FirstAction ? (int)type : record.IndexOf("0", (int)ActivitiesType.FirstAction, 2);
        if (slot >= 0)
        {
            record[slot] = value.ToString(CultureInfo.InvariantCulture);
            SaveData.IsFirstDayActivities = true;
        }
        SaveData.FirstDayActivitiesData = string.Join(',', record);
    }

    /// <summary>Sends the record if it has changed since the server took it.</summary>
    public static void CheckWebRequest()
    {
        if (!IsFirstDay) SaveData.IsFirstDayActivities = false;
        if (!SaveData.IsFirstDayActivities) return;
        string sent = SaveData.FirstDayActivitiesData;
        // What was noted while the answer was on its way still waits.
        HelpCalls.UpdateFirstDayActivities(sent, () => SaveData.IsFirstDayActivities &= SaveData.FirstDayActivitiesData != sent);
    }
}
