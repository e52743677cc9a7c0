using System.Globalization;

namespace Shogi.Tools.TsumeComposer;

/// <summary>
/// Everything composed so far, a text file for each length. Work is done in numbered blocks; a block's problems are
/// followed by its number, so a run that was stopped goes on where it was and a half-written block is made again.
/// </summary>
internal sealed class Pool
{
    private readonly string path;
    private readonly HashSet<int> done = [];
    private int next;

    public readonly List<string> Problems = [];

    public Pool(string folder, int moves)
    {
        Directory.CreateDirectory(folder);
        path = Path.Combine(folder, $"{moves}.txt");
        if (!File.Exists(path))
            return;
        var block = new List<string>();
        var whole = new List<string>();
        foreach (var line in File.ReadLines(path))
        {
            block.Add(line);
            if (!line.StartsWith('#'))
                continue;
            done.Add(int.Parse(line.AsSpan(1), CultureInfo.InvariantCulture));
            Problems.AddRange(block[..^1]);
            whole.AddRange(block);
            block.Clear();
        }
        if (block.Count > 0)
            File.WriteAllLines(path, whole);
    }

    /// <summary>Hands out the next block that nobody has done.</summary>
    public int Take()
    {
        lock (done)
        {
            while (!done.Add(next))
                next++;
            return next;
        }
    }

    public void Add(int block, List<string> problems)
    {
        lock (done)
        {
            Problems.AddRange(problems);
            File.AppendAllLines(path, [.. problems, string.Create(CultureInfo.InvariantCulture, $"#{block}")]);
        }
    }
}
