using System.Text.Json;
using System.Text.Json.Nodes;
using Shogi.Game.Backend;
using Shogi.Game.Store;

namespace Shogi.Game.Account;

/// <summary>A whole save as one JSON object. It holds no secret and no uid, and is never logged.</summary>
public sealed class UserSaveData
{
    internal const string Date = "SavedAt";

    private static readonly Lazy<SnapshotMember[]> Members = new(SnapshotMembers.InOrder);

    private readonly JsonObject _values;

    private UserSaveData(JsonObject values) => _values = values;

    /// <summary>When it was made, by this machine's clock. An older game's has no date.</summary>
    public DateTime? SavedAt =>
        _values[Date] is JsonValue value && value.TryGetValue(out string? text) && DateTimeConverter.StringToDateTime(text) is var date && date != default ? date.ToLocalTime() : null;

    /// <summary>The save of now.</summary>
    public static UserSaveData Save()
    {
        PlayerDataSend.DataSave();
        if (SaveData.GenerateIdHistory == "") SaveData.GenerateIdHistory = SaveData.GenerateId + "_0,";
        return new(new JsonObject(Members.Value.Select(static member => KeyValuePair.Create(member.Name, member.Make()))));
    }

    /// <summary>Null for a text that is no save of any account.</summary>
    public static UserSaveData? FromJSON(string? text)
    {
        try { return JsonNode.Parse(text ?? "") is JsonObject values && (string?)values[nameof(SaveData.GenerateId)] is { Length: > 0 and <= User.LongestId } ? new(values) : null; }
        catch (Exception exception) when (exception is JsonException or ArgumentException or InvalidOperationException) { return null; }
    }

    public string ToJSON() => _values.ToJsonString();

    /// <summary>Belongs into <see cref="SaveData.Replace"/>: it counts on an empty store, and throws half-way at a member of the wrong kind.</summary>
    public void Load()
    {
        PackedValues.LoadLiveEvent((string?)_values["NewEventGet"], (string?)_values["NewEventSlot"]);
        foreach (var member in Members.Value)
            if (_values[member.Name] is { } value) member.Load(value);
    }
}
