namespace Shogi.Stage;

/// <summary>A profile holds a save that can't be read now, for want of rights or because the disk fails. It has not been touched.</summary>
public sealed class UnreadableProfileException(string path, Exception cause) : Exception($"{path} can't be read: {cause.Message}", cause)
{
    public string Path => path;
}
