/*
 * Keeps the scene builders by name; SceneManager asks Has before it destroys the old scene, then
 * has Build fill the new root.
 */
namespace Shogi.Stage;

/// <summary>Names of the scenes and what builds them.</summary>
public sealed class SceneRegistry
{
    /// <summary>
    /// Registration order gives the numbers for SceneManager.Load(int): the first scene added is 0.
    /// </summary>
    private readonly List<string> _names = [];
    private readonly Dictionary<string, Action<Node>> _builders = new(StringComparer.Ordinal);

    public IReadOnlyList<string> Names => _names;

    public void Add(string name, Action<Node> build)
    {
        // Throws before the list grows, so both collections hold the same names.
        if (!_builders.TryAdd(name, build)) throw new ArgumentException($"Scene {name} is registered twice");
        _names.Add(name);
    }

    public bool Has(string name) => _builders.ContainsKey(name);

    internal void Build(string name, Node root)
    {
        if (!_builders.TryGetValue(name, out var build)) throw new ArgumentException($"There is no scene {name}");
        build(root);
    }
}
