using System.Text;

namespace Shogi.Server.Online;

/// <summary>Names reach other players, and travel there in texts whose pieces are joined by signs.</summary>
internal static class PlayerName
{
    private const string Forbidden = ",#$'\"=%><";

    /// <summary>Twice what the game lets a player type.</summary>
    private const int Longest = 20;

    /// <summary>Without what the game itself would have refused.</summary>
    public static string Clean(string? name) =>
        string.Concat((name ?? "").EnumerateRunes().Where(static rune => !Rune.IsControl(rune) && !(rune.IsAscii && Forbidden.Contains((char)rune.Value))).Take(Longest));
}
