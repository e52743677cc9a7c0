using System.Collections.Immutable;
using System.Globalization;
using Shogi.Rules;
using Shogi.Wire;
using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Online;

/// <summary>The rule of the rooms that this player opens for friends. Every choice is saved at once.</summary>
public static class FriendModeRuleSetting
{
    /// <summary>What may be chosen, by <see cref="Wire.TimeLimitType"/>.</summary>
    public static readonly ImmutableArray<ImmutableArray<int>> TimeList = [[3, 5, 10, 15, 30], [1, 3, 5, 10, 15, 30, 60, 90], [5, 10, 15, 20, 30, 60, 90, 300]];

    public static readonly ImmutableArray<int> DefaultTimeIndexList = [2, 3, 4];

    /// <summary>The time rule and the place of its choice. A damaged save gives the first rule's default.</summary>
    public static (TimeLimitType Type, int Index) TimeLimitSettingSave
    {
        get => Text("TimeLimitSaveKey").Split('_') is [var first, var second] && uint.TryParse(first, out uint type) && uint.TryParse(second, out uint index)
            && type < TimeList.Length && index < TimeList[(int)type].Length
                ? ((TimeLimitType)type, (int)index)
                : (TimeLimitType.PerOneMovePlus, DefaultTimeIndexList[0]);
        set => SetNow("TimeLimitSaveKey", string.Create(CultureInfo.InvariantCulture, $"{(int)value.Type}_{value.Index}"));
    }

    public static int TeaiFriendModeConfig { get => Choice("TeaiFriendModeKey", Kyokumen.TeaiNameMaxCount); set => SetNow("TeaiFriendModeKey", value); }

    /// <summary>0 when the host moves first.</summary>
    public static int FriendModeSenteSave { get => Choice("FriendModeSenteSaveKey", 1); set => SetNow("FriendModeSenteSaveKey", value); }

    public static MatchingParameter Rule
    {
        get
        {
            var (type, index) = TimeLimitSettingSave;
            return new(1, FriendModeSenteSave, TeaiFriendModeConfig, type, TimeList[(int)type][index]);
        }
    }

    public static void ChangeTimeType(TimeLimitType type) => TimeLimitSettingSave = (type, DefaultTimeIndexList[(int)type]);
}
