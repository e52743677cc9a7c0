using System.Text.Json;
using System.Text.Json.Nodes;
using Shogi.Game.Store;

namespace Shogi.Game.Account;

/// <summary>One member of the snapshot: how it is made from the store, and how it is written to an empty one.</summary>
internal sealed record SnapshotMember(string Name, Func<JsonNode?> Make, Action<JsonNode> Load)
{
    /// <summary>A property of <see cref="SaveData"/> under its own name.</summary>
    public static implicit operator SnapshotMember(string property) => Renamed(property, property);

    public static SnapshotMember Renamed(string name, string property)
    {
        var value = typeof(SaveData).GetProperty(property)!;
        // JSON has no number for what a damaged profile may hold.
        return new(name, () => JsonSerializer.SerializeToNode(value.GetValue(null) switch { float number when !float.IsFinite(number) => 0, var sound => sound }),
            node => value.SetValue(null, node.Deserialize(value.PropertyType)));
    }

    public static SnapshotMember Of<T>(string name, Func<T> make, Action<T> load) =>
        new(name, () => JsonSerializer.SerializeToNode(make()), node => load(node.Deserialize<T>()!));

    /// <summary>Is written for other readers of the format, and never read here.</summary>
    public static SnapshotMember Told<T>(string name, Func<T> make) => Of(name, make, static _ => { });

    /// <summary>An array. Zeros and empty texts are what an empty store reads anyway.</summary>
    public static SnapshotMember Row<T>(string name, int length, Func<int, T> make, Action<int, T> load) =>
        Of<T[]>(name, () => [.. Enumerable.Range(0, length).Select(make)], values =>
        {
            for (int i = 0; i < values.Length; i++)
                if (values[i] is not (null or 0 or "")) load(i, values[i]);
        });

    /// <summary>An object with all that is stored of a family, or only under the indexes that are wanted.</summary>
    public static SnapshotMember All(string name, SaveFamily family, Predicate<string>? wanted = null) => new(name,
        () => JsonSerializer.SerializeToNode(family.Stored.Where(entry => wanted?.Invoke(entry.Index) != false)
            .ToDictionary(static entry => entry.Index, static entry => entry.Value)), node =>
        {
            foreach (var (index, value) in node.AsObject())
            {
                if (value?.GetValueKind() == JsonValueKind.Number) family.Set(index, (int)value);
                else family.Set(index, (string?)value ?? "");
            }
        });
}
