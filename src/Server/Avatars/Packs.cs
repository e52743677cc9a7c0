/*
 * Serves sprite packs from the content folder, and a manifest that lists them with size, hash and
 * sprite names. The constructor reads and checks the files, filling the manifest and the byte
 * table together. After that, requests are answered from memory, so a changed file shows only once
 * a new instance is built.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Shogi.Server.Avatars;

/// <summary>The operator's packs of sprites. They are read once, so that what is sent is always what the manifest promises.</summary>
internal sealed partial class Packs : IActions, IEndpoints
{
    private const string Folder = "packs";

    /// <summary>
    /// Keyed by the file's name without its extension; upper and lower case are told apart.
    /// </summary>
    private readonly Dictionary<string, byte[]> _files = new(StringComparer.Ordinal);

    public Packs(Content content)
    {
        string folder = content.PathOf(Folder);
        // A missing folder simply means that there are no packs.
        string[] files = Directory.Exists(folder) ? Directory.GetFiles(folder, "*.sprites") : [];
        // Games take only so much of the list: which packs that are must not change with the disk.
        foreach (string name in files.Select(static path => Path.GetFileNameWithoutExtension(path)).Order(StringComparer.Ordinal))
        {
            string file = $"{Folder}/{name}.sprites", text = content.Text(file);
            // Size and hash are taken from these re-encoded bytes, the same that Send writes, and
            // not from the file on disk.
            byte[] bytes = Encoding.UTF8.GetBytes(text);
            Content.Check(PackDto.IsName(name), file, "its name", "it may have up to 64 letters, digits, - and _");
            Content.Check(bytes.Length <= PackDto.MostBytes, file, "the file", $"games take no more than {PackDto.MostBytes >> 20} MB");
            List<string> addresses = [.. SpriteName().Matches(text).Select(static found => found.Groups[1].Value)];
            // A pack that names no sprite is neither listed nor served, though it has had to pass
            // the checks above.
            if (addresses.Count == 0) continue;
            _files[name] = bytes;
            Manifest.Add(new PackDto { name = name, size = bytes.Length, sha256 = Convert.ToHexStringLower(SHA256.HashData(bytes)), addresses = addresses });
        }
    }

    public List<PackDto> Manifest { get; } = [];

    public void Map(Routes routes) => routes.Read("/Avatar/GetPackManifest", _ => new PackManifestJson { packs = Manifest }, Access.Open);

    public void Map(IEndpointRouteBuilder endpoints) => endpoints.MapGet(PackDto.Folder + "{name}", Send);

    /// <summary>
    /// Finds the lines that begin with "= " and takes the name up to a space, semicolon or line
    /// end: "= cap;10" gives "cap".
    /// </summary>
    [GeneratedRegex(@"^= ([^ ;\n]+)", RegexOptions.Multiline)]
    private static partial Regex SpriteName();

    private async Task Send(HttpContext http)
    {
        // The name is only looked up among the loaded packs and never becomes a path.
        if (!_files.TryGetValue((string)http.GetRouteValue("name")!, out byte[]? bytes))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        (http.Response.ContentType, http.Response.ContentLength) = ("text/plain; charset=utf-8", bytes.Length);
        await http.Response.BodyWriter.WriteAsync(bytes);
    }
}
