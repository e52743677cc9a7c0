/*
 * Turns names and typed values into the text pairs that a request form is made of. The implicit
 * conversions let a caller write plain tuples in a form list, while the ready-made fields read
 * their values anew on each access.
 */
using System.Globalization;
using Shogi.Game.Store;
using VK;

namespace Shogi.Game.Backend;

/// <summary>One field of a form. A form is written as a list: <c>[Field.GenerateId, ("level", 3), ("won", true), Field.AppVer]</c>.</summary>
public readonly record struct Field(string Name, string Value)
{
    public static Field GenerateId => new("generate_id", SaveData.GenerateId);
    public static Field Debug => ("debug", Developer.DebugMode);
    public static Field AppVer => new("app_ver", ApplicationExtensions.Version);
    public static Field HighestHandicap => ("komaoti_type_max", SaveData.KomaotiMax);

    /// <summary>A form from names and values in turn.</summary>
    public static Field[] ToForm(params string[]? namesAndValues) => namesAndValues?.Length % 2 == 1
        ? throw new ArgumentException("変数名と値の個数が違います")
        : [.. (namesAndValues ?? []).Chunk(2).Select(static pair => new Field(pair[0], pair[1]))];

    /// <summary>
    /// A null text becomes an empty one, so the field stays in the form.
    /// </summary>
    public static implicit operator Field((string Name, string? Value) field) => new(field.Name, field.Value ?? "");
    /// <summary>
    /// Invariant, so that the machine's language can't change how a sign or number is written.
    /// </summary>
    public static implicit operator Field((string Name, int Value) field) => new(field.Name, field.Value.ToString(CultureInfo.InvariantCulture));
    public static implicit operator Field((string Name, long Value) field) => new(field.Name, field.Value.ToString(CultureInfo.InvariantCulture));
    /// <summary>
    /// Truth travels as a digit: ("won", true) gives won=1, false gives won=0.
    /// </summary>
    public static implicit operator Field((string Name, bool Value) field) => new(field.Name, field.Value ? "1" : "0");
}
