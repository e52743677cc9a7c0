using Shogi.Server.Avatars;

namespace Shogi.Server.Settings;

/// <summary>The catalogues and the terms of service. Features that hand out parts or rewards read the tables here.</summary>
internal sealed class MasterData : IActions
{
    private const string RewardFile = "master/event-rewards.json";

    private readonly TermsOfServiceDto _terms;

    public MasterData(Content content)
    {
        Avatars = Catalogue.With(Read<MasterAvatarMpo>(content, Catalogue.PartFile, static row => row.id));
        AvatarSets = Read<MasterAvatarSetMpo>(content, Catalogue.SetFile, static row => row.id);
        Catalogue.CheckSets(AvatarSets.Rows, Avatars.Rows);
        Cards = Read<MasterBattleCardMpo>(content, "master/cards.json", static row => row.id);
        EventRewards = Read<MasterUserEventRewardMpo>(content, RewardFile, null);
        CheckRewards(EventRewards.Rows);
        _terms = new() { string_jp = Terms("ja"), string_en = Terms("en"), string_cn = Terms("zh") };

        string Terms(string language) => content.Text($"terms/{language}.txt").Trim();
    }

    public MasterTable<MasterAvatarMpo> Avatars { get; }
    public MasterTable<MasterAvatarSetMpo> AvatarSets { get; }
    public MasterTable<MasterUserEventRewardMpo> EventRewards { get; }
    public MasterTable<MasterBattleCardMpo> Cards { get; }

    public void Map(Routes routes)
    {
        routes.Read("/MasterData/GetMasterData", Tables, Access.Open);
        routes.Read("/MasterData/GetTermsOfService", _ => new TermsOfServiceJson { termsOfServiceDto = _terms }, Access.Open);
    }

    private MasterDataMpo Tables(Call call) => new()
    {
        masterVersionList = [Avatars.Version, AvatarSets.Version, EventRewards.Version, Cards.Version],
        masterAvatarMpoList = Avatars.NewerThan(call.Form.Int("avatarVersion")),
        masterAvatarSetMpoList = AvatarSets.NewerThan(call.Form.Int("avatarSetVersion")),
        masterUserEventRewardMpoList = EventRewards.NewerThan(call.Form.Int("userEventRewardVersion")),
        masterBattleCardMpoList = Cards.NewerThan(call.Form.Int("battleCardVersion")),
    };

    private static MasterTable<T> Read<T>(Content content, string file, Func<T, int>? id)
    {
        var table = content.Read<MasterTable<T>>(file);
        Content.Check(table.Version > 0, file, "version", "it must be above 0");
        Content.Check(table.Rows.TrueForAll(static row => row is not null), file, "rows", "one is empty");
        if (id is not null) Content.CheckIds(table.Rows, id, file);
        return table;
    }

    private static void CheckRewards(List<MasterUserEventRewardMpo> rows)
    {
        if (rows.Count == 0) return;
        Content.Check(rows.Count >= 26, RewardFile, "rows", "25 steps and the reward for all of them are needed");
        string[] parts = rows[25].avatar_set.Split('_');
        Content.Check(parts.Length >= 9 && parts.All(static part => int.TryParse(part, out _)), RewardFile, "row 26", "avatar_set needs nine numbers joined by _");
    }
}
