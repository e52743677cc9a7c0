using Shogi.Game.Art.Sprites;
using Shogi.Game.Store;
using Shogi.Game.Tests.Events;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The sitting for one page: a fresh game and server as in any check, on a fixed day and with fixed dice.</summary>
public sealed class Camera : GameTest
{
    private readonly string _name;

    internal Camera(Dress dress, string name) : base(quiet: true)
    {
        (Dress, _name) = (dress, name);
        Occasion.At(Occasion.Drawers);
        RandomProvider.Seed(1);
    }

    public Dress Dress { get; }

    /// <summary>What is wrong with the picture; null until it is taken.</summary>
    internal List<string>? Faults { get; private set; }

    /// <summary>The scene, and the classes of what was open on it.</summary>
    internal List<string> Subjects { get; } = [];

    /// <summary>A new profile in the dress.</summary>
    public Profile Player() => Dress.PutOn(new Profile());

    /// <param name="atOnce">For a screen that is gone with the next frame.</param>
    public void Take(Headless game, bool atOnce = false)
    {
        game.App.Input.PointerLeft();
        // The first drawing sends for the pictures that are made in the background or come from the server.
        HashSet<string> missed = [];
        void Miss(string name) => missed.Add(name);
        SpriteStore.Missed += Miss;
        Sight.All(game.App);
        if (!atOnce)
        {
            game.Wait(.05);
            game.Settle();
            game.Wait(.05);
        }
        using var picture = game.App.Capture();
        SpriteStore.Missed -= Miss;
        Album.Keep(Dress.Name, _name, picture);
        // The developers' panels are plain, and no player sees them.
        Faults = Developer.DebugMode ? [] : [.. Proofreader.Read(game.App, picture)];
        Faults.AddRange(missed.Where(static name => SpriteStore.Find(name) is null).Select(static name => $"lacks the picture {name}"));
        if (Album.IsBlank(picture)) Faults.Add("is blank");
        if (Language.NowLanguage != Dress.Language) Faults.Add($"is in {Language.NowLanguage}");
        Subjects.Add(game.App.Scenes.Active);
        Subjects.AddRange(game.App.Persistent.Parent!.Tree().Where(static node => node.ActiveInTree).Select(static node => node.GetType().FullName!));
    }
}
