using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The fountain as it is shown at one moment.</summary>
/// <param name="Progress">Points in the lap; after a game it may exceed a lap.</param>
/// <param name="Own">The player's points in the lap.</param>
/// <param name="OffersFirst">The event's first part can still be won.</param>
public sealed record FountainState(ShishiodoshiEventMaster Event, ShishiodoshiEventDto Record, int Lap, int Progress, int Own, bool OffersFirst)
{
    private const int HardFrom = 26;

    public List<ShishiodoshiRewardDto> Steps => Record.contribution_reward_list ?? [];

    /// <summary>Null once all are reached.</summary>
    public ShishiodoshiRewardDto? Next => Steps.Find(step => Own < step.min_point);

    public Prize? LapEnd => FountainRewards.LapEndPrize(Event, 1);

    public static FountainState Of(ShishiodoshiEventMaster master, ShishiodoshiEventDto record) =>
        new(master, record, record.now_point / master.max_point + 1, record.now_point % master.max_point, record.user_get_point, record.is_avatar_get == 0);

    public static bool IsHard(ShishiodoshiRewardDto step) => step.min_point >= HardFrom;

    /// <summary>With the points of a game, which began when the total was <paramref name="startAllPoint"/>. The lap doesn't change by them.</summary>
    public FountainState AfterGame(int startAllPoint, int addPoint)
    {
        int lap = startAllPoint / Event.max_point + 1;
        bool newLap = Lap < lap;
        return this with { Lap = lap, Progress = startAllPoint % Event.max_point + addPoint, Own = (newLap ? 0 : Own) + addPoint, OffersFirst = OffersFirst && !newLap };
    }

    /// <summary>What a step would give now, or has given; null for a kind that is no step's.</summary>
    public Prize? PrizeOf(ShishiodoshiRewardDto step)
    {
        bool reached = Own >= step.min_point;
        return (ItemType)step.item_type switch
        {
            ItemType.Diamond or ItemType.Sakin or ItemType.AvatarTicket => new Prize((ItemType)step.item_type, step.item_count),
            ItemType.Avatar => PartOrTickets(
                reached ? Given(SaveData.ShishiodoshiGetLastLapReward) : FountainRewards.LapAvatar(Record.lap_end_avatar_list), Event.convert_avatar_volume),
            ItemType.FirstShishiodoshiAvatar => PartOrTickets(
                reached ? Given(SaveData.ShishiodoshiGetFirstReward) : OffersFirst ? AvatarManager.GetShishiodoshiAvatarCheck(Record.rewrad_avatar_id_list ?? []) : null,
                Event.convert_first_avatar_volume),
            _ => null,
        };

        static AvatarMaster? Given(int marker) => marker > 0 ? AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(marker) : null;
        static Prize PartOrTickets(AvatarMaster? part, int tickets) => part is null ? new Prize(ItemType.AvatarTicket, tickets) : new Prize(part);
    }
}
