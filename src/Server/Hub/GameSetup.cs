using System.Text.Json.Serialization;

namespace Shogi.Server.Hub;

/// <summary>All that is settled before a game's first move. It is stored as JSON: a member that is added needs a default.</summary>
/// <param name="Players">By seat.</param>
/// <param name="FirstSeat">Plays side 0: moves first and gives the handicap.</param>
internal sealed record GameSetup(string RoomId, Player[] Players, int FirstSeat, int Teai, int RoomType, TimeRule Time, bool AmongFriends)
{
    /// <summary>The game's number in its room.</summary>
    public int Number { get; init; } = 1;

    public int FountainTotal { get; init; }

    /// <summary>Never stored, and so null in a game that was read back.</summary>
    [JsonIgnore] public string? Password { get; init; }

    [JsonIgnore] public string PlayId => FormattableString.Invariant($"{RoomId}{Define.SplitId}{Number}");

    public int SideOf(int seat) => seat ^ FirstSeat;

    public int SeatOf(int side) => side ^ FirstSeat;

    public int SeatOfAccount(long account) => Array.FindIndex(Players, player => player.Account == account);
}
