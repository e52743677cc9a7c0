using Shogi.Stage;

namespace Shogi.Game.Art.Sprites;

/// <summary>
/// All sprites by name: those below assets/avatars, found when the first is asked for, and over them the packs that have joined.
/// Pictures remember names, never sprites, so a sprite that comes late can only appear where it is still wanted. Main thread only.
/// </summary>
public static class SpriteStore
{
    private static readonly Dictionary<string, Sprite> Joined = new(StringComparer.Ordinal);
    private static Dictionary<string, Sprite>? builtIn;

    /// <summary>Counts the changes: part of the key of every kept picture.</summary>
    public static int Version { get; private set; }

    /// <summary>A picture was drawn without the sprite of this name, which may be fetched. Raised while drawing.</summary>
    public static event Action<string>? Missed;

    private static Dictionary<string, Sprite> BuiltIn => builtIn ??= ReadBuiltIn();

    public static Sprite? Find(string name) => Joined.GetValueOrDefault(name) ?? BuiltIn.GetValueOrDefault(name);

    /// <summary>Adds the sprites of a pack; each replaces the one of its name, and all that is on the stage is drawn anew.</summary>
    public static void Join(SpritePack pack)
    {
        foreach (var sprite in pack.Sprites) Joined[sprite.Name] = sprite;
        Change();
    }

    /// <summary>Leaves only the sprites that came with the game.</summary>
    public static void DropJoined()
    {
        if (Joined.Count == 0) return;
        Joined.Clear();
        Change();
    }

    internal static Sprite? FindToDraw(string name)
    {
        var sprite = Find(name);
        if (sprite is null && name.Length > 0) Missed?.Invoke(name);
        return sprite;
    }

    private static void Change()
    {
        Version++;
        App.Redraw();
    }

    private static Dictionary<string, Sprite> ReadBuiltIn()
    {
        var sprites = new Dictionary<string, Sprite>(StringComparer.Ordinal);
        try
        {
            foreach (string file in Directory.EnumerateFiles(Assets.PathOf("avatars"), "*.sprites").Order(StringComparer.Ordinal))
                foreach (var sprite in SpritePack.Index(File.ReadAllText(file)).Sprites) sprites[sprite.Name] = sprite;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or FormatException)
        {
            Log.Error("The sprites can't be read", exception);
        }
        return sprites;
    }
}
