using Shogi.Server.Online;

namespace Shogi.Server.Hub;

/// <summary>Somebody who has asked for a game.</summary>
internal sealed record Player(long Account, int Platform, Profile Profile)
{
    /// <summary>By it the player is known again while the database is away.</summary>
    public string SecretHash { get; init; } = "";

    /// <summary>The account was deleted during the game, and nothing may be kept of it.</summary>
    public bool IsDeleted { get; init; }

    public RoomMember Member(string roomId, int seat, GameStatus status) => new(
        roomId, Profile.Rate, Profile.Rank, seat + 1, Profile.Name is "" ? RoomMember.NoName : Profile.Name, status, Profile.Icon,
        Profile.CountAll, Profile.CountWin, Profile.WinConsective, Profile.Tactics, Profile.LogBattle, Platform, Profile.BattleCard);
}
