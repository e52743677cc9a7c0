using System.Text;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Backend;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>Gets one pack of the manifest, from the profile or else from the server. Nothing of it is used or kept unless all of it is sound.</summary>
internal sealed class CustomAssetBundleResource(PackDto pack, CacheManager cache)
{
    private const int RetryCount = 2;

    private static readonly TimeSpan Timeout = TimeSpan.FromSeconds(60);

    private string Address => Url.Domain + PackDto.Folder + pack.name;

    /// <summary>What can be told from the manifest alone.</summary>
    public static bool IsAcceptable(PackDto? pack) => pack is { size: > 0 and <= PackDto.MostBytes, sha256.Length: 64 } && PackDto.IsName(pack.name);

    /// <summary>Null when there are no bytes, or they are no sprites.</summary>
    public static SpritePack? Parse(string label, byte[]? bytes)
    {
        try { return bytes is null ? null : SpritePack.Parse(Encoding.UTF8.GetString(bytes)); }
        catch (FormatException fault)
        {
            Log.Warning($"The pack {label} is refused: {fault.Message}");
            return null;
        }
    }

    public Task<byte[]?> Kept() => App.Current.Background.Run(() => cache.Read(pack.name, pack.sha256));

    /// <summary>Null when it can't be had.</summary>
    public async Task<SpritePack?> GetAssetBundle()
    {
        byte[]? kept = await Kept();
        if ((kept ?? await Fetch()) is not { } bytes) return null;
        return await App.Current.Background.Run(() =>
        {
            var sprites = Parse(pack.name, bytes);
            if (sprites is not null && kept is null) cache.Write(pack.name, bytes);
            return sprites;
        });
    }

    private async Task<byte[]?> Fetch()
    {
        string fault = "the game is closing";
        for (int tries = 0; tries <= RetryCount && Connection.Instance is { } connection; tries++)
        {
            try
            {
                using var request = new HttpRequestMessage(HttpMethod.Get, Address);
                return await connection.Send(request, Timeout, Checked);
            }
            catch (Exception exception) when (exception is HttpRequestException or IOException or InvalidDataException or OperationCanceledException or ObjectDisposedException)
            {
                fault = exception.Message;
            }
        }
        Log.Warning($"Download failed : {Address} ({fault})");
        return null;
    }

    private byte[] Checked(HttpResponseMessage response, byte[] body)
    {
        response.EnsureSuccessStatusCode();
        if (body.Length != pack.size) throw new InvalidDataException($"{body.Length} bytes came instead of {pack.size}");
        return CacheManager.HashOf(body) == pack.sha256 ? body : throw new InvalidDataException("its hash is another");
    }
}
