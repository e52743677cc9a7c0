namespace Shogi.Wire;

/// <summary>A pack of sprites that the server offers under <see cref="Folder"/> and its name.</summary>
[MessagePackObject]
public sealed class PackDto
{
    public const string Folder = "/packs/";
    public const int MostBytes = 4 << 20;

    /// <summary>Of all packs together. Games leave out what comes after it in the list.</summary>
    public const int MostBytesListed = 64 << 20;

    /// <summary>Its label.</summary>
    [Key(0)] public string name { get; set; } = "";

    [Key(1)] public int size { get; set; }

    /// <summary>In small hexadecimal digits.</summary>
    [Key(2)] public string sha256 { get; set; } = "";

    /// <summary>The names of its sprites.</summary>
    [Key(3)] public List<string>? addresses { get; set; }

    /// <summary>A name becomes part of an address and of a file's name.</summary>
    public static bool IsName(string? name) => name is { Length: > 0 and <= 64 } && name.All(static sign => char.IsAsciiLetterOrDigit(sign) || sign is '-' or '_');
}
