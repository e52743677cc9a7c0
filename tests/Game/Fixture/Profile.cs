using System.Globalization;
using Shogi.Stage;

namespace Shogi.Game.Tests;

/// <summary>A profile whose values can be compared.</summary>
public sealed class Profile : MemoryPreferences
{
    public IReadOnlyList<string> Lines => [.. Values.Select(static pair => string.Create(CultureInfo.InvariantCulture, $"{pair.Key}={pair.Value}")).Order(StringComparer.Ordinal)];
}
