namespace Shogi.Game.Backend;

/// <summary>A server other than the one inside the game.</summary>
/// <param name="Fingerprint">SHA-256 of the one certificate to trust; empty leaves that to the system's authorities.</param>
public sealed record ServerAddress(Uri Uri, string Fingerprint)
{
    public const string Home = "home";

    /// <summary>Reads https://HOST:PORT#FINGERPRINT; null for the server inside.</summary>
    /// <exception cref="FormatException">The message says what is wrong.</exception>
    public static ServerAddress? Parse(string text)
    {
        if (text is "" or Home) return null;
        if (!Uri.TryCreate(text, UriKind.Absolute, out var uri) || uri.Scheme is not ("https" or "http") || uri.UserInfo != "" || uri.PathAndQuery != "/")
            throw new FormatException($"A server is given as https://HOST:PORT#FINGERPRINT, or as {Home}");
        if (uri.Scheme == "http" && !uri.IsLoopback) throw new FormatException("A server on another machine needs https");
        string fingerprint = uri.Fragment.TrimStart('#').ToLowerInvariant();
        if (fingerprint != "" && (fingerprint.Length != 64 || !fingerprint.All(char.IsAsciiHexDigit)))
            throw new FormatException("The fingerprint after # needs 64 hexadecimal digits: was the line cut off?");
        return new ServerAddress(new Uri(uri.GetLeftPart(UriPartial.Authority)), fingerprint);
    }

    public string Domain => Uri.GetLeftPart(UriPartial.Authority);

    public override string ToString() => Fingerprint == "" ? Domain : $"{Domain}#{Fingerprint}";
}
