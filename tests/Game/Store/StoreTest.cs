using System.Reflection;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Store;

/// <summary>Gives every test a new profile and puts the hooks back that it has changed.</summary>
public abstract class StoreTest : IDisposable
{
    private readonly List<(PropertyInfo Hook, object? Value)> _hooks = [.. typeof(StoreHooks).GetProperties().Select(hook => (hook, hook.GetValue(null)))];

    protected StoreTest() => SaveData.Open(new MemoryPreferences());

    public virtual void Dispose()
    {
        foreach (var (hook, value) in _hooks) hook.SetValue(null, value);
        SaveData.Open(new MemoryPreferences());
        GC.SuppressFinalize(this);
    }
}
