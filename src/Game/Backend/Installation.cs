using System.Text.Json;
using Shogi.Stage;

namespace Shogi.Game.Backend;

/// <summary>What whoever hands out the game has set in assets/installation.json. No server can change it.</summary>
public sealed record Installation
{
    private static readonly Lazy<Installation> Packed = new(Read);

    public static Installation Current { get => field ?? Packed.Value; set; }

    /// <summary>The host that takes analytics hits. Empty: nothing is sent.</summary>
    public string AnalyticsHost { get; init; } = "";

    public string TrackingId { get; init; } = "";
    public string ApplicationId { get; init; } = "";

    /// <summary>Where this copy came from.</summary>
    public string Referrer { get; init; } = "";

    /// <summary>The contact forms ask only for the name before it.</summary>
    public string MailDomain { get; init; } = "example.com";

    private static Installation Read()
    {
        try
        {
            var options = new JsonSerializerOptions { PropertyNameCaseInsensitive = true, ReadCommentHandling = JsonCommentHandling.Skip, RespectNullableAnnotations = true };
            return JsonSerializer.Deserialize<Installation>(File.ReadAllText(Assets.PathOf("installation.json")), options) ?? new();
        }
        catch (Exception exception) when (exception is IOException or JsonException)
        {
            Log.Error("installation.json can't be read", exception);
            return new();
        }
    }
}
