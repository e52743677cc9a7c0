namespace Shogi.Wire;

/// <summary>The catalogues. In a reply a table is missing when the game already has its version.</summary>
[MessagePackObject]
public sealed class MasterDataMpo : MessagePackObjectBase
{
    [Key(1)] public List<int>? masterVersionList { get; set; } // in the order of the tables
    [Key(2)] public List<MasterAvatarMpo>? masterAvatarMpoList { get; set; }
    [Key(3)] public List<MasterAvatarSetMpo>? masterAvatarSetMpoList { get; set; }
    [Key(4)] public List<MasterUserEventRewardMpo>? masterUserEventRewardMpoList { get; set; }
    [Key(5)] public List<MasterBattleCardMpo>? masterBattleCardMpoList { get; set; }
}
