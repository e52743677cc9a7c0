namespace Shogi.Server.Settings;

/// <param name="Version">Games fetch the rows again when it has risen.</param>
internal sealed record MasterTable<T>(int Version, List<T> Rows)
{
    public List<T>? NewerThan(int version) => Version > version ? Rows : null;

    /// <summary>For a version that follows the date: a clock that was wrong once may have given out a higher one.</summary>
    public List<T>? Unless(int version) => Version == version ? null : Rows;
}
