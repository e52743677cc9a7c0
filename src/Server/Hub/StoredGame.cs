/*
 * Keeps a begun game's setup and progress as JSON text, and Restore deserializes both into a Room
 * at the given time.
 */
using System.Text.Json;

namespace Shogi.Server.Hub;

/// <summary>A row of hub_games that has begun.</summary>
internal sealed record StoredGame
{
    public int Hub { get; init; }
    public string Setup { get; init; } = "";
    public string Progress { get; init; } = "";

    public Room Restore(DateTime now) => new(JsonSerializer.Deserialize<GameSetup>(Setup)!, JsonSerializer.Deserialize<GameProgress>(Progress)!, now);
}
