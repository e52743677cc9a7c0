/*
 * Loads the catalogues and the terms once, checks them while it is constructed, and answers
 * requests from memory. Each catalogue has a version that the game sends back, so rows travel only
 * when the game's copy is out of date. Event rewards are the exception in that their table is
 * chosen by the clock at each request.
 */
using Shogi.Server.Avatars;
using Shogi.Server.Events;

namespace Shogi.Server.Settings;

/// <summary>The catalogues and the terms of service. Features that hand out parts or rewards read the tables here.</summary>
internal sealed class MasterData : IActions
{
    private readonly ServerClock _clock;
    private readonly TermsOfServiceDto _terms;

    public MasterData(Content content, ServerClock clock)
    {
        _clock = clock;
        // The parts must come first: the check of the sets and the reward drawers below both use
        // their rows.
        Avatars = Catalogue.With(Read<MasterAvatarMpo>(content, Catalogue.PartFile, static row => row.id));
        AvatarSets = Read<MasterAvatarSetMpo>(content, Catalogue.SetFile, static row => row.id);
        Catalogue.CheckSets(AvatarSets.Rows, Avatars.Rows);
        Cards = Read<MasterBattleCardMpo>(content, "master/cards.json", static row => row.id);
        EventRewards = new DrawerSets(content, Avatars.Rows);
        _terms = new() { string_jp = Terms("ja"), string_en = Terms("en"), string_cn = Terms("zh") };

        string Terms(string language) => content.Text($"terms/{language}.txt").Trim();
    }

    public MasterTable<MasterAvatarMpo> Avatars { get; }
    public MasterTable<MasterAvatarSetMpo> AvatarSets { get; }
    public DrawerSets EventRewards { get; }
    public MasterTable<MasterBattleCardMpo> Cards { get; }

    public void Map(Routes routes)
    {
        // The rewards are looked up once per call, so that the version and the rows in one answer
        // belong to the same table.
        routes.Read("/MasterData/GetMasterData", call => Tables(call, EventRewards.At(_clock.Now)), Access.Open);
        routes.Read("/MasterData/GetTermsOfService", _ => new TermsOfServiceJson { termsOfServiceDto = _terms }, Access.Open);
    }

    /// <summary>
    /// With version 3 here, a game that has 2 gets the rows and one that has 3 gets null. Rewards
    /// are sent on any difference, so a game that has 4 gets them too. The versions are sent in
    /// every case.
    /// </summary>
    private MasterDataMpo Tables(Call call, MasterTable<MasterUserEventRewardMpo> rewards) => new()
    {
        masterVersionList = [Avatars.Version, AvatarSets.Version, rewards.Version, Cards.Version],
        masterAvatarMpoList = Avatars.NewerThan(call.Form.Int("avatarVersion")),
        masterAvatarSetMpoList = AvatarSets.NewerThan(call.Form.Int("avatarSetVersion")),
        masterUserEventRewardMpoList = rewards.Unless(call.Form.Int("userEventRewardVersion")),
        masterBattleCardMpoList = Cards.NewerThan(call.Form.Int("battleCardVersion")),
    };

    private static MasterTable<T> Read<T>(Content content, string file, Func<T, int> id)
    {
        var table = content.Read<MasterTable<T>>(file);
        // A game that reports version 0 therefore gets the rows from NewerThan.
        Content.Check(table.Version > 0, file, "version", "it must be above 0");
        // Must precede the check of the ids, which reads the id of each row.
        Content.Check(table.Rows.TrueForAll(static row => row is not null), file, "rows", "one is empty");
        Content.CheckIds(table.Rows, id, file);
        return table;
    }
}
