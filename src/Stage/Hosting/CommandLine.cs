/*
 * Reads the program's arguments from left to right into one record, each option taking the
 * argument after it, and throws at the first that can't be used.
 */
using System.Globalization;

namespace Shogi.Stage;

/// <summary>What the person who starts the program may choose.</summary>
public sealed record CommandLine(string? Profile = null, int Width = 0, int Height = 0)
{
    public const string Help = """
        --profile FOLDER  keeps settings, records and saves there; two players on one machine use two folders
        --size WxH        size of the window, for example 720x1280
        """;

    /// <exception cref="FormatException">An argument is not understood; the message says which.</exception>
    public static CommandLine Parse(IReadOnlyList<string> arguments)
    {
        // An option that isn't given leaves null or 0 here; one given twice keeps its last value.
        var result = new CommandLine();
        for (int i = 0; i < arguments.Count; i++)
        {
            string name = arguments[i];
            // Moves the loop's own index, so that the value isn't read again as an option. An
            // empty value counts as missing.
            string Value() => ++i < arguments.Count && arguments[i].Length > 0 ? arguments[i] : throw new FormatException($"{name} needs a value");
            switch (name)
            {
                case "--profile":
                    result = result with { Profile = Path.GetFullPath(Value()) };
                    break;
                case "--size":
                    var parts = Value().Split('x');
                    // The index is already at the value here, so the message quotes that and not
                    // the option.
                    if (parts.Length != 2 || !Size(parts[0], out int width) || !Size(parts[1], out int height))
                        throw new FormatException($"{arguments[i]} is no size such as 720x1280");
                    result = result with { Width = width, Height = height };
                    break;
                default:
                    throw new FormatException($"{name} is not known");
            }
        }
        return result;

        // Only bare digits pass: "+720" and " 720" fail, as do 99 and 16385.
        static bool Size(string text, out int value) =>
            int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out value) && value is >= 100 and <= 16384;
    }
}
