using System.Collections;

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

    /// <summary>Changes at once.</summary>
    public void Load(string name)
    {
        if (!Registry.Has(name)) throw new ArgumentException($"There is no scene {name}");
        Root?.Destroy();
        app.ReleaseInput();
        Active = name;
        Root = new Node(0, 0, App.CanvasWidth, App.CanvasHeight) { Name = name };
        app.SceneLayer.Add(Root);
        Registry.Build(name, Root);
        Loaded?.Invoke(name);
    }

    public void Load(int number) => Load(Registry.Names[number]);

    /// <summary>Holds the change at 0.9 until <see cref="SceneLoad.Allowed"/> is set.</summary>
    public SceneLoad LoadAsync(string name, bool allowed = true)
    {
        if (!Registry.Has(name)) throw new ArgumentException($"There is no scene {name}");
        var load = new SceneLoad(name) { Allowed = allowed };
        app.Routines.Start(Steps(), () => true);
        return load;

        IEnumerator Steps()
        {
            yield return null;
            load.Progress = SceneLoad.Held;
            while (!load.Allowed) yield return null;
            Load(name);
            load.Progress = 1;
            load.Done = true;
        }
    }
}
