using Shogi.Game.Tsume;
using Shogi.Stage;

namespace Shogi.Game.Tests.Tsume;

/// <summary>Lets the game read its files from a copy whose problems a check may damage.</summary>
internal sealed class DamagedProblems : IDisposable
{
    private readonly string _real = Assets.Root;
    private readonly DirectoryInfo _copy = Directory.CreateTempSubdirectory("shogi-problems-");

    public DamagedProblems()
    {
        foreach (string folder in Directory.GetDirectories(_real).Where(static folder => Path.GetFileName(folder) != "tsume"))
            Directory.CreateSymbolicLink(Path.Combine(_copy.FullName, Path.GetFileName(folder)), folder);
        _copy.CreateSubdirectory("tsume");
        Assets.Root = _copy.FullName;
        TsumeshogiDataManager.UnloadCurrentAsset();
    }

    /// <summary>All other blocks are missing.</summary>
    public void Write(string block, string records) => File.WriteAllText(Path.Combine(_copy.FullName, "tsume", block + ".txt"), records);

    public void Dispose()
    {
        Assets.Root = _real;
        _copy.Delete(recursive: true);
    }
}
