using static Shogi.Rules.Kyokumen.TeaiName;

namespace Shogi.Server.Hub;

/// <summary>Who waits, and who plays whom by which rule. Its owner lets one thread in at a time.</summary>
/// <param name="strangers">The clock of games between strangers; its base time holds among friends too.</param>
internal sealed class Matchmaker(TimeRule strangers, Random random)
{
    /// <summary>The longest waiting first.</summary>
    private readonly List<Search> _strangers = [];

    /// <summary>By password: who waits, or null while two play under it.</summary>
    private readonly Dictionary<string, Search?> _friends = [];

    /// <summary>The game that this search completes, with the player who has waited in seat 0. Null: this one waits now.</summary>
    /// <exception cref="Refusal">The password is taken.</exception>
    public GameSetup? Add(Search search)
    {
        if (search.Password is { } password) return AddFriend(search, password);
        int found = _strangers.FindIndex(other => other.Accepts(search) && search.Accepts(other));
        if (found < 0)
        {
            _strangers.Add(search);
            return null;
        }
        var waiting = _strangers[found];
        _strangers.RemoveAt(found);
        int lead = search.RoomType == 1 ? waiting.Player.Profile.Rank - search.Player.Profile.Rank : 0;
        int stronger = lead > 0 ? 0 : 1;
        int first = Math.Abs(lead) switch { <= 1 => random.Next(2), <= 3 => 1 - stronger, _ => stronger };
        return new(waiting.RoomId, [waiting.Player, search.Player], first, Handicap(Math.Abs(lead)), search.RoomType, strangers, AmongFriends: false);
    }

    /// <summary>The player no longer waits.</summary>
    public void Remove(Search search)
    {
        if (search.Password is null) _strangers.Remove(search);
        else _friends.Remove(search.Password);
    }

    /// <summary>The room has ended, so that others may take its password.</summary>
    public void Release(GameSetup setup)
    {
        if (setup.Password is not null) _friends.Remove(setup.Password);
    }

    private static int Handicap(int ranksApart) => (int)(ranksApart switch
    {
        <= 3 => TEAI_0_HIRATE,
        <= 5 => TEAI_1_KYOU,
        <= 7 => TEAI_2_KAKU,
        <= 9 => TEAI_3_HISYA,
        <= 11 => TEAI_4_HISYAKYOU,
        <= 14 => TEAI_5_KAKUHISYA,
        <= 17 => TEAI_6_DROP4,
        <= 21 => TEAI_7_DROP6,
        _ => TEAI_8_DROP8,
    });

    private GameSetup? AddFriend(Search search, string password)
    {
        if (_friends.TryAdd(password, search)) return null;
        if (_friends[password] is not { } waiting || waiting.Rule is null == search.Rule is null) throw new Refusal(Define.RoomFull);
        _friends[password] = null;
        var (rule, host) = waiting.Rule is null ? (search.Rule!, 1) : (waiting.Rule, 0);
        var time = TimeRule.Of(rule.TimeType, rule.TimeNumber, strangers.Start);
        return new(waiting.RoomId, [waiting.Player, search.Player], rule.MovesFirst ? host : 1 - host, rule.Teai, 0, time, AmongFriends: true) { Password = password };
    }
}
