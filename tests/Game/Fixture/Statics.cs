using System.Reflection;
using System.Runtime.CompilerServices;
using Shogi.Game.Art;

namespace Shogi.Game.Tests;

/// <summary>
/// Remembers every static of an assembly with the objects and collections it leads to, and puts them back; so nobody writes a reset, and nobody
/// forgets one. Two kinds of cache stay as they are: the pictures of <c>Art</c> and whatever a <see cref="Lazy{T}"/> holds.
/// </summary>
internal sealed class Statics
{
    private const BindingFlags Declared = BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private readonly List<Action> _restore = [];
    private readonly HashSet<object> _seen = new(ReferenceEqualityComparer.Instance);

    public Statics(Assembly assembly)
    {
        Type[] types = [.. assembly.GetTypes().Where(HoldsState)];
        foreach (var type in types) RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        foreach (var field in types.SelectMany(static type => type.GetFields(Declared | BindingFlags.Static))) Remember(field, null);
    }

    public void Restore()
    {
        foreach (var restore in _restore) restore();
    }

    private static bool HoldsState(Type type) =>
        !type.ContainsGenericParameters && !type.IsEnum && !type.Name.StartsWith('<') && type.Namespace is { } space
        && !space.StartsWith(typeof(Palette).Namespace!, StringComparison.Ordinal) && !space.StartsWith("MessagePack", StringComparison.Ordinal);

    private void Remember(FieldInfo field, object? owner)
    {
        if (field.IsLiteral || field.FieldType.IsPointer || field.FieldType.IsFunctionPointer) return;
        object? value = field.GetValue(owner);
        if (!field.IsInitOnly) _restore.Add(() => field.SetValue(owner, value));
        Follow(value);
    }

    private void Follow(object? value)
    {
        if (value is null or ValueType or Delegate || !_seen.Add(value)) return;
        if (value is Array array)
        {
            var copy = (Array)array.Clone();
            _restore.Add(() => Array.Copy(copy, array, array.Length));
            if (array is object?[] items) foreach (object? item in items) Follow(item);
            return;
        }
        for (var type = value.GetType(); type is not null && IsOurs(type); type = type.BaseType)
            foreach (var field in type.GetFields(Declared | BindingFlags.Instance)) Remember(field, value);
    }

    /// <summary>Not the engines with their tables, and of the framework only its collections.</summary>
    private static bool IsOurs(Type type) =>
        type.Assembly.GetName().Name is "Shogi.Game" or "Shogi.Rules" or "Shogi.Stage" or "Shogi.Wire"
        || type.Namespace is "System.Collections.Generic" or "System.Collections.Concurrent";
}
