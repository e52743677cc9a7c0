/*
 * Keeps typed values in one map and cached texts in a second, which Delete, DeleteAll and Replace
 * leave alone. Getters and setters share Read and Write, and setting or deleting calls Changed
 * only when the map really altered. Replace swaps the whole map without that call.
 */
namespace Shogi.Stage;

/// <summary>Preferences without a file, for tests.</summary>
public class MemoryPreferences : IPreferences
{
    private readonly Dictionary<string, string> _caches = new(StringComparer.Ordinal);

    protected Dictionary<string, object> Values { get; } = new(StringComparer.Ordinal);

    public IReadOnlyDictionary<string, object> All => Values;

    public bool Has(string key) => Values.ContainsKey(key);
    public int GetInt(string key, int fallback = 0) => Read(key, fallback);
    public float GetFloat(string key, float fallback = 0) => Read(key, fallback);
    public string GetText(string key, string fallback = "") => Read(key, fallback);
    public void SetInt(string key, int value) => Write(key, value);
    public void SetFloat(string key, float value) => Write(key, value);

    /// <summary>A missing text, as a reply may hold in spite of its type, is stored as an empty one.</summary>
    public void SetText(string key, string value) => Write(key, value ?? "");

    public void Delete(string key)
    {
        if (Values.Remove(key)) Changed();
    }

    public void DeleteAll()
    {
        if (Values.Count == 0) return;
        Values.Clear();
        Changed();
    }

    public virtual bool Flush() => true;

    public virtual string GetCache(string key) => _caches.GetValueOrDefault(key, "");

    public virtual void SetCache(string key, string text) => _caches[key] = text;

    public virtual bool Replace(IReadOnlyDictionary<string, object> values)
    {
        // Copied before clearing, because the argument may be All, which is this very map and
        // would be empty by the loop.
        KeyValuePair<string, object>[] taken = [.. values];
        Values.Clear();
        foreach (var (key, value) in taken) Values[key] = value;
        return true;
    }

    /// <summary>There is no file to lose.</summary>
    public virtual bool KeepCopy(string label) => true;

    /// <summary>Called after every change of the map.</summary>
    protected virtual void Changed()
    {
    }

    /// <summary>
    /// Nothing is converted: after SetInt("a", 3), GetFloat("a", 1) gives 1.
    /// </summary>
    private T Read<T>(string key, T fallback) => Values.TryGetValue(key, out var value) && value is T typed ? typed : fallback;

    private void Write<T>(string key, T value) where T : notnull
    {
        // An equal value of the same kind ends here without Changed. Float 1 over int 1 goes on,
        // since the kind differs.
        if (Values.TryGetValue(key, out var old) && old is T same && EqualityComparer<T>.Default.Equals(same, value)) return;
        Values[key] = value;
        Changed();
    }
}
