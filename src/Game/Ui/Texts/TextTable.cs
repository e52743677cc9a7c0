using Shogi.Server.Hosting;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// All texts of the game. Each feature has a file below assets/texts with a row a text: key, Japanese, English and Chinese,
/// parted by tabs; "\n" stands for a line break, {play} and {serve} for the commands that start the game and the server on this system, a line
/// that begins with # is a remark.
/// </summary>
public sealed class TextTable
{
    private readonly Dictionary<string, string[]> _rows = new(StringComparer.Ordinal);

    public IReadOnlyDictionary<string, string[]> Rows => _rows;

    /// <summary>What is wrong in the files: keys that stand twice, rows without all their texts.</summary>
    public List<string> Faults { get; } = [];

    public static TextTable Load(string folder)
    {
        var table = new TextTable();
        if (!Directory.Exists(folder))
        {
            Log.Error($"The texts are missing: {folder}");
            return table;
        }
        foreach (string file in Directory.EnumerateFiles(folder, "*.tsv").Order(StringComparer.Ordinal))
            table.Read(Path.GetFileName(file), File.ReadAllLines(file));
        foreach (string fault in table.Faults) Log.Warning(fault);
        return table;
    }

    public string Find(string key, Language.LANGUAGE language) =>
        _rows.TryGetValue(key, out var texts) && (int)language < texts.Length ? texts[(int)language] : "";

    public void Read(string file, IEnumerable<string> lines)
    {
        foreach (string line in lines)
        {
            if (line.Length == 0 || line[0] == '#') continue;
            string[] cells = line.Split('\t');
            string[] texts = [.. cells.Skip(1).Select(static text => text
                .Replace("\\n", "\n", StringComparison.Ordinal)
                .Replace("{play}", StartCommands.Play, StringComparison.Ordinal)
                .Replace("{serve}", StartCommands.Serve, StringComparison.Ordinal))];
            if (texts.Length != 3 || texts.Any(string.IsNullOrWhiteSpace)) Faults.Add($"{file}: {cells[0]} needs three texts");
            if (!_rows.TryAdd(cells[0], texts)) Faults.Add($"{file}: {cells[0]} stands twice");
        }
    }
}
