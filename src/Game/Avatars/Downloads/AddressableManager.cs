using System.Diagnostics.CodeAnalysis;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Backend;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Avatars;

/// <summary>
/// Brings the server's packs into the <see cref="SpriteStore"/>: two labels at the start, any other when one of its sprites is missed.
/// Nobody puts a sprite on a picture; pictures name what they want and are drawn again when it has come. Every task ends, and on the main thread.
/// </summary>
public static class AddressableManager
{
    public const string LabelName = "Avatar1";
    public const string EffectLabelName = "AvatarEffects";

    private static readonly Dictionary<(string Label, string Hash), Task<SpritePack?>> Bundles = [];
    private static readonly HashSet<SpritePack> Joined = [];
    private static readonly HashSet<string> Wanted = new(StringComparer.Ordinal);
    private static Task<List<PackDto>?>? manifest;

    /// <summary>Null when the server can't be asked.</summary>
    private static Task<List<PackDto>?> Manifest => manifest ??= GetManifest();

    public static Sprite? GetSprite(string name)
    {
        var sprite = SpriteStore.Find(name);
        if (sprite is null) Log.Warning($"GetSprite null: {name}");
        return sprite;
    }

    public static bool TryGetSprite(string name, [NotNullWhen(true)] out Sprite? sprite) => (sprite = GetSprite(name)) is not null;

    /// <summary>What the start waits for.</summary>
    public static Task LoadLabels() => Task.WhenAll(Told(LabelName, LoadAllAddressableSprite(LabelName)), Told(EffectLabelName, LoadAllAddressableEffect(EffectLabelName)));

    /// <summary>True also when the server has nothing under the label. When it is away or its pack is refused, the last sound one is used.</summary>
    public static async Task<bool> LoadAllAddressableSprite(string label)
    {
        var cache = CacheManager.Current;
        var packs = await Manifest;
        var pack = packs?.Find(pack => pack.name == label);
        if (packs is not null && pack is null) return true;
        if (pack is not null && Join(await Bundle(pack))) return true;
        if (Directory.Exists(cache.Folder)) Join(await App.Current.Background.Run(() => CustomAssetBundleResource.Parse(label, cache.Read(label))));
        return false;
    }

    /// <summary>An effect is a sprite that moves.</summary>
    public static Task<bool> LoadAllAddressableEffect(string label) => LoadAllAddressableSprite(label);

    /// <summary>Loads the pack that holds a sprite. Null when none does, or it can't be had.</summary>
    public static async Task<Sprite?> LoadAssetFromAddress(string address)
    {
        if ((await Manifest)?.Find(pack => pack.addresses?.Contains(address) == true) is { } pack && Join(await Bundle(pack))) return SpriteStore.Find(address);
        Log.Warning($"LoadAssetFromAddress: 失敗 {address}");
        return null;
    }

    /// <summary>Sends for a sprite that isn't there, once however often it is missed. May be called while drawing.</summary>
    public static async void Want(string address)
    {
        if (!App.Exists || !Wanted.Add(address)) return;
        await Task.Yield();
        await LoadAssetFromAddress(address);
    }

    /// <summary>Forgets what the server has said and what has failed, and asks again for whatever is still missed.</summary>
    public static void LookAgain()
    {
        if (manifest is { IsCompleted: true }) manifest = null;
        foreach (var (key, _) in Bundles.Where(static bundle => bundle.Value is { IsCompleted: true, Result: null }).ToArray()) Bundles.Remove(key);
        // A picture that was drawn without its sprite is kept, and doesn't miss it again.
        string[] missing = [.. Wanted.Where(static address => SpriteStore.Find(address) is null)];
        Wanted.Clear();
        Array.ForEach(missing, Want);
    }

    /// <summary>How many bytes these labels or addresses still need; null when the server can't be asked.</summary>
    public static async Task<long?> GetDownloadSize(params string[] keys)
    {
        if (await PacksOf(keys) is not { } packs) return null;
        long size = 0;
        foreach (var pack in packs)
            if (await new CustomAssetBundleResource(pack, CacheManager.Current).Kept() is null) size += pack.size;
        return size;
    }

    /// <summary>Brings the packs of these labels or addresses into the profile without showing them.</summary>
    /// <param name="progress">Told from 0 to 1, pack by pack.</param>
    public static async Task<bool> Download(string[] keys, Action<float>? progress = null)
    {
        progress?.Invoke(0);
        if (await PacksOf(keys) is not { } packs) return false;
        foreach (var (done, pack) in packs.Index())
        {
            if (done > 0) progress?.Invoke((float)done / packs.Count);
            if (await Bundle(pack) is null) return false;
        }
        progress?.Invoke(1);
        return true;
    }

    public static async Task<bool> PreDownload(string label, Action<float>? progress = null)
    {
        bool done = await Download([label], share =>
        {
            Log.Info($"Downloading: {MathF.Round(share * 100)}%");
            progress?.Invoke(share);
        });
        if (done) Log.Info($"Download Complete: {done}");
        else Log.Warning($"Download Failed: {done}");
        return done;
    }

    public static void CachePathButton() => Log.Info(CacheManager.Current.Folder);

    public static void CacheDeleteButton()
    {
        Bundles.Clear();
        CacheManager.Delete();
    }

    private static async Task Told(string label, Task<bool> load)
    {
        if (await load) Log.Info($"MainManager: Addressable[{label}]のロード完了");
        else Log.Warning($"MainManager: Addressable[{label}]のロード失敗");
    }

    /// <summary>No more than an honest server offers. What is kept of other packs goes.</summary>
    private static async Task<List<PackDto>?> GetManifest()
    {
        if ((await new WebRequest(Url.Avatar("GetPackManifest"), []).Send<PackManifestJson>()).Reply is not { } reply) return null;
        long size = 0;
        List<PackDto> packs = [.. (reply.packs ?? []).Where(CustomAssetBundleResource.IsAcceptable).TakeWhile(pack => (size += pack.size) <= PackDto.MostBytesListed)];
        if (packs.Count < reply.packs?.Count) Log.Warning($"Of the server's {reply.packs.Count} packs only {packs.Count} are taken");
        var cache = CacheManager.Current;
        await App.Current.Background.Run(() => cache.KeepOnly(packs));
        return packs;
    }

    private static async Task<List<PackDto>?> PacksOf(string[] keys) =>
        (await Manifest)?.FindAll(pack => keys.Contains(pack.name) || keys.Intersect(pack.addresses ?? []).Any());

    /// <summary>All who ask for a pack share one download.</summary>
    private static Task<SpritePack?> Bundle(PackDto pack)
    {
        if (!Bundles.TryGetValue((pack.name, pack.sha256), out var bundle))
            Bundles[(pack.name, pack.sha256)] = bundle = new CustomAssetBundleResource(pack, CacheManager.Current).GetAssetBundle();
        return bundle;
    }

    private static bool Join(SpritePack? sprites)
    {
        if (sprites is null) return false;
        // Joining makes every kept picture stale.
        if (!Joined.Add(sprites)) return true;
        SpriteStore.Join(sprites);
        Log.Info($"sprites count: {sprites.Sprites.Count}");
        return true;
    }
}
