using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>One of the two players of an online record, as lists show them.</summary>
/// <param name="Side">0 moved first.</param>
/// <param name="Result">0 won, 1 lost, 2 drawn.</param>
internal sealed record RecordedPlayer(string Id, int Platform, string Name, MyPageData.Rank Rank, string? Avatar, int Side, int Result)
{
    /// <summary>The account has been deleted, and all that was known of it.</summary>
    public bool IsGone => Id.Length == 0;

    /// <summary>Under the id of today or an earlier one.</summary>
    public bool IsUser => !IsGone && (Id == SaveData.GenerateId || SaveData.GenerateIdHistory.Split(',').Contains(Id + "_0"));

    public OnlineRecordData Games => new(Name, Id, Platform);

    public static RecordedPlayer Owner(OnlineRecordDto game) =>
        Of(game.generate_id, game.platform, game.name, game.rank, game.avatar, game.play_order == 1 ? 1 : 0, game.result is 0 or 2 ? game.result : 1);

    public static RecordedPlayer Opponent(OnlineRecordDto game) => Of(
        game.generate_id_enemy, game.platform_enemy, game.name_enemy, game.rank_enemy, game.avatar_enemy, game.play_order == 1 ? 0 : 1,
        game.result switch { 0 => 1, 2 => 2, _ => 0 });

    public Figure? LoadFigure() => IsGone ? null : AvatarManager.AvatarLoad(Avatar, AvatarSex.Male).ToFigure();

    private static RecordedPlayer Of(string? id, int platform, string? name, int rank, string? avatar, int side, int result) => new(
        id ?? "", platform, string.IsNullOrEmpty(id + name) ? Localization.GetText("browser.gone") : PlayerNames.OrGuest(name),
        OnlineProfile.Rank(rank), avatar, side, result);
}
