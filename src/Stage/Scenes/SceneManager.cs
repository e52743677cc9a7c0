namespace Shogi.Stage;

/// <summary>Puts one scene at a time on the stage. Leaving a scene destroys everything in it.</summary>
public sealed class SceneManager(App app, SceneRegistry registry)
{
    public SceneRegistry Registry { get; } = registry;

    /// <summary>Name of the scene on the stage, "" before the first.</summary>
    public string Active { get; private set; } = "";

    /// <summary>The top node of the scene on the stage.</summary>
    public Node? Root { get; private set; }

    /// <summary>Told after a scene has been built.</summary>
    public event Action<string>? Loaded;

    /// <summary>Changes at once. A scene that fails half-way stays as far as it has come, so that there is a way back.</summary>
    public void Load(string name)
    {
        if (!Registry.Has(name)) throw new ArgumentException($"There is no scene {name}");
        Root?.Destroy();
        app.ReleaseInput();
        Active = name;
        var root = Root = app.SceneLayer.Add(new Node(0, 0, App.CanvasWidth, App.CanvasHeight) { Name = name });
        try { Registry.Build(name, root); }
        catch (Exception exception) { Log.Error($"Scene {name} failed to build", exception); }
        // A scene may lead on to another one while it is being built.
        if (root.Alive) Loaded?.Invoke(name);
    }

    public void Load(int number) => Load(Registry.Names[number]);
}
