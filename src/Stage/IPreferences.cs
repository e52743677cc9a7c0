namespace Shogi.Stage;

/// <summary>Named values that outlive the process: one map in memory over one file.</summary>
/// <remarks>
/// Reading a key that holds another kind gives the default. Every change is written soon after by itself;
/// <see cref="Flush"/> writes at once.
/// </remarks>
public interface IPreferences
{
    /// <summary>What has gone wrong since the profile was opened, each kind once, in the order of its coming.</summary>
    IReadOnlyList<ProfileTrouble> Troubles => [];

    /// <summary>Every key with its int, float or text.</summary>
    IReadOnlyDictionary<string, object> All { get; }

    bool Has(string key);
    int GetInt(string key, int fallback = 0);
    float GetFloat(string key, float fallback = 0);
    string GetText(string key, string fallback = "");
    void SetInt(string key, int value);
    void SetFloat(string key, float value);
    void SetText(string key, string value);
    void Delete(string key);
    void DeleteAll();

    /// <summary>Writes at once. False while changes have not reached the disk.</summary>
    bool Flush();

    /// <summary>A long text that can be fetched again, empty when there is none. It lies apart from the values, so that saving them stays quick.</summary>
    string GetCache(string key);

    /// <summary>Writes at once. When that fails none is left, rather than the older one.</summary>
    void SetCache(string key, string text);

    /// <summary>Takes these values in the place of all others, in one write. False when they did not reach the disk: then nothing has changed.</summary>
    bool Replace(IReadOnlyDictionary<string, object> values);

    /// <summary>Writes the values of now to a further file with this word in its name, never over an earlier one. False when that failed.</summary>
    bool KeepCopy(string label);

    /// <summary>Writes with the next frame, without waiting for the disk: many calls in a row cost one write.</summary>
    void FlushSoon() => Flush();

    /// <summary>Writes at the end of this frame and waits for the disk, so that no picture shows what a crash could take back.</summary>
    void FlushBeforeShown() => Flush();

    /// <summary>Called once a frame with the seconds since the last one; decides when to write by itself.</summary>
    void Step(double seconds)
    {
    }
}
