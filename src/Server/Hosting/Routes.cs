using MessagePack;

namespace Shogi.Server.Hosting;

/// <summary>All actions by their path.</summary>
internal sealed class Routes
{
    private readonly Dictionary<string, Route> _routes = new(StringComparer.Ordinal);

    public Routes(IEnumerable<IActions> features)
    {
        foreach (var feature in features) feature.Map(this);
    }

    public IEnumerable<Route> All => _routes.Values;

    public Route? Find(string path) => _routes.GetValueOrDefault(path);

    /// <summary>An action that needs no database.</summary>
    public void Read<T>(string path, Func<Call, T> action, Access access = Access.Player) where T : MessagePackObjectBase =>
        Add(path, access, writes: false, call => Task.FromResult(action(call)));

    /// <summary>An action that changes nothing.</summary>
    public void Read<T>(string path, Func<Call, Task<T>> action, Access access = Access.Player) where T : MessagePackObjectBase =>
        Add(path, access, writes: false, action);

    /// <summary>An action that runs in one transaction, and never beside another of the same caller.</summary>
    public void Write<T>(string path, Func<Call, Task<T>> action, Access access = Access.Player) where T : MessagePackObjectBase =>
        Add(path, access, writes: true, action);

    /// <summary>The same for an action whose reply only says that it succeeded.</summary>
    public void Write(string path, Func<Call, Task> action, Access access = Access.Player) =>
        Add(path, access, writes: true, async call =>
        {
            await action(call);
            return new MessagePackObjectBase();
        });

    private void Add<T>(string path, Access access, bool writes, Func<Call, Task<T>> action) =>
        _routes.Add(path, new Route(path, access, writes, async call => MessagePackSerializer.Serialize(await action(call), Protocol.Packing)));
}
