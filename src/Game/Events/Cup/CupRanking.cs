/*
 * Answers from its own fields where it can and asks the server otherwise, handing results to a
 * callback in both cases. A cached answer calls back before the method returns, a fetched one when
 * the reply comes, so callers must cope with either order. The cache lasts as long as the
 * instance.
 */
using Shogi.Game.Backend;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The cup's list and the profiles of those in it, fetched once a visit of the title.</summary>
public sealed class CupRanking
{
    private readonly Dictionary<int, UserProfileDto> _profiles = [];
    private List<UserCupEventDto>? rankingDtoList;

    /// <param name="show">Gets null when the server fails; the next call tries again.</param>
    public void Rows(Action<List<UserCupEventDto>?> show)
    {
        // The field is set only by a reply, so a failure leaves it null and nothing stale is
        // shown.
        if (rankingDtoList is not null) show(rankingDtoList);
        else CupEventManager.GetRankingCupEvent(reply => show(rankingDtoList = reply.rankingCupEventDtoList), () => show(null));
    }

    public static string NameOf(UserCupEventDto row) => string.IsNullOrEmpty(row.user_name) ? $"User_{row.user_id}" : row.user_name;

    public void Profile(int userId, Action<OnlineDto> show)
    {
        if (_profiles.TryGetValue(userId, out var known)) show(Card(known));
        else User.GetProfileData(userId, reply =>
        {
            // A reply without a profile caches nothing and never calls show, unlike Rows, which
            // reports a failure with null.
            if (reply.userProfileDto is { } profile) show(Card(_profiles[userId] = profile));
        });

        OnlineDto Card(UserProfileDto profile) => new()
        {
            name = string.IsNullOrEmpty(profile.user_name) ? $"User_{userId}" : profile.user_name,
            rank = profile.rank,
            rate = profile.rate,
            count_all = profile.count_all,
            count_win = profile.count_win,
            win_consective = profile.winning_streak,
            tactics = profile.win_rate,
            log_battle = profile.log_battle,
            icon = profile.icon,
            battle_card = profile.battle_card,
        };
    }
}
