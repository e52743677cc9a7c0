using System.Collections;
using System.Diagnostics;
using System.Security.Cryptography;
using Shogi.Stage;

namespace Veskaron;

/// <summary>
/// The data files of the assistant's engine. They are copied from the program to the profile when they are new there, and
/// the weights are loaded once for the process.
/// </summary>
public static class VeskaronEngineData
{
    /// <summary>The lowest level that plays from the book.</summary>
    public const int BOOK_MIN_LEVEL = 13;

    private const string SourceDir = "engine";
    private const string DIR_NAME = "veskaron";
    private const string NET_FILE = "nn.vknn";
    private const string BOOK_FILE = "book.tsv";
    private const string HASH_EXT = ".sha256";
    private const string LEGACY_DIR_NAME = "shogi_engine";
    private const string LEGACY_NET_FILE = "nn.bin";

    private static readonly Lock s_evalLock = new();
    private static bool s_prepareRunning;
    private static string? s_netPath;
    private static string? s_bookPath;
    private static bool s_evalTried;
    private static bool s_evalLoaded;
    private static Task? s_evalThread;
    private static bool s_bookTimeLogged;
    private static bool s_firstPrepareDone;

    /// <summary>The weights are where the engine can read them.</summary>
    public static bool IsPrepared => s_netPath is not null;

    /// <summary>Waits until the files are there or cannot be had. Any number may wait for the one preparation.</summary>
    public static IEnumerator Prepare()
    {
        if (!IsPrepared && !s_prepareRunning)
        {
            s_prepareRunning = true;
            VeskaronRunner.Run(PrepareRoutine());
        }
        while (s_prepareRunning) yield return null;
    }

    /// <summary>Prepares the files and loads the weights before they are needed.</summary>
    public static IEnumerator Preload()
    {
        yield return Prepare();
        if (IsPrepared && StartEvalLoad() is { } loading) yield return loading;
    }

    /// <summary>Loads the weights on a worker; none when that was tried before.</summary>
    public static Task? StartEvalLoad()
    {
        lock (s_evalLock)
        {
            if (s_evalTried) return null;
            if (s_evalThread is not { IsCompleted: false }) s_evalThread = App.Current.Background.Run(Load);
            return s_evalThread;
        }

        static void Load()
        {
            try
            {
                using var engine = new VeskaronEngine();
                EnsureEvalLoaded(engine);
            }
            catch (Exception exception)
            {
                VeskaronLog.Error("[Veskaron] 評価関数を先に読み込めない (最初の手を考える時に読む): " + exception.Message);
            }
        }
    }

    /// <summary>Loads the weights unless that was tried before. Whether the engine has them.</summary>
    public static bool EnsureEvalLoaded(VeskaronEngine? engine)
    {
        lock (s_evalLock)
        {
            if (engine is null || s_evalTried || s_netPath is not { } path) return s_evalLoaded;
            s_evalTried = true;
            var watch = Stopwatch.StartNew();
            var result = engine.LoadEval(path);
            s_evalLoaded = result == 0;
            if (s_evalLoaded) Log.Info($"[Veskaron] 評価関数を読み込んだ ({watch.ElapsedMilliseconds}ms): {path}");
            else
            {
                // The next start copies the file again.
                TryDelete(path + HASH_EXT);
                VeskaronLog.Error($"[Veskaron] 評価関数を読み込めない ({result}: {EvalLoadError(result)}): {path}");
            }
            return s_evalLoaded;
        }
    }

    public static string EvalLoadError(int result) => result switch
    {
        -1 => "ファイルが読めない・メモリ不足",
        -2 => "エンジンに鍵が入っていない",
        -3 => "暗号化の形式が違う・鍵が違う・ファイルが壊れている",
        -4 => "評価関数の形式が合わない",
        _ => "不明",
    };

    /// <summary>Gives an engine its book when its level plays from one.</summary>
    public static bool SetUpBook(VeskaronEngine? engine, int level)
    {
        if (engine is null) return false;
        if (level >= BOOK_MIN_LEVEL && s_bookPath is { } path)
        {
            var watch = Stopwatch.StartNew();
            if (engine.LoadBook(path) == 0)
            {
                if (!s_bookTimeLogged) Log.Info($"[Veskaron] 定跡を読み込んだ ({watch.ElapsedMilliseconds}ms。定跡はエンジンごとに読む)");
                s_bookTimeLogged = true;
                engine.SetUseBook(true);
                return true;
            }
            TryDelete(path + HASH_EXT);
            VeskaronLog.Error("[Veskaron] 定跡を読み込めない (定跡なしで探索する): " + path);
        }
        engine.SetUseBook(false);
        return false;
    }

    internal static void OnRunnerDestroyed() => s_prepareRunning = false;

    private static IEnumerator PrepareRoutine()
    {
        try
        {
            var watch = Stopwatch.StartNew();
            var folder = Path.Combine(App.Current.Host.DataFolder, DIR_NAME);
            var files = App.Current.Background.Run(() =>
            {
                OnFirstPrepare(folder);
                return (Net: PrepareFile(folder, NET_FILE), Book: PrepareFile(folder, BOOK_FILE));
            });
            yield return files;
            var (net, book) = files.Result;
            (s_netPath, s_bookPath) = (net.Path, book.Path);
            string[] copied = [.. new[] { (net.Copied, NET_FILE), (book.Copied, BOOK_FILE) }.Where(file => file.Copied).Select(file => file.Item2)];
            if (IsPrepared)
            {
                Log.Info($"[Veskaron] 評価関数・定跡のファイルを用意した ({watch.ElapsedMilliseconds}ms"
                    + (copied.Length > 0 ? "、端末へ写した: " + string.Join(", ", copied) : "") + ")");
            }
        }
        finally
        {
            s_prepareRunning = false;
        }
    }

    /// <summary>Says once which engine this is, and clears away what older versions left in the profile.</summary>
    private static void OnFirstPrepare(string folder)
    {
        if (s_firstPrepareDone) return;
        s_firstPrepareDone = true;
        var (net, book) = (Digest(NET_FILE), Digest(BOOK_FILE));
        Log.Info($"[Veskaron] エンジン Zuzur_er {VeskaronVersion.Build} ({VeskaronVersion.Number}) nn.bin {net} book {book}");
        Shogi.Game.AI.Diagnostics.SetKey("vk_engine", $"{VeskaronVersion.Build} nn={net}");
        try
        {
            var old = Path.Combine(App.Current.Host.DataFolder, LEGACY_DIR_NAME);
            if (Directory.Exists(old)) Directory.Delete(old, recursive: true);
            if (!Directory.Exists(folder)) return;
            File.Delete(Path.Combine(folder, LEGACY_NET_FILE));
            File.Delete(Path.Combine(folder, LEGACY_NET_FILE + HASH_EXT));
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning("[Veskaron] 以前のデータを消せない: " + exception.Message);
        }

        static string Digest(string name) => string.Concat((ReadText(Assets.PathOf(Path.Combine(SourceDir, name)) + HASH_EXT) ?? "").Take(8));
    }

    /// <summary>
    /// Copies a file unless its copy has the digest that came with the program. The marker with the digest is written last,
    /// so a copy that was cut short is made again.
    /// </summary>
    private static (string? Path, bool Copied) PrepareFile(string folder, string name)
    {
        var source = Assets.PathOf(Path.Combine(SourceDir, name));
        var target = Path.Combine(folder, name);
        var (marker, part) = (target + HASH_EXT, target + ".tmp");
        string wanted;
        try
        {
            // As checksum tools write it, with the file's name behind.
            wanted = File.ReadAllText(source + HASH_EXT).Split(' ')[0].Trim();
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            VeskaronLog.Error($"[Veskaron] {name}{HASH_EXT} が読めない: {exception.Message}");
            return default;
        }
        if (wanted.Length == 0) return default;
        try
        {
            if (File.Exists(target) && ReadText(marker)?.Trim() == wanted) return (target, false);
            Directory.CreateDirectory(folder);
            File.Delete(marker);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            VeskaronLog.Error($"[Veskaron] {folder} を用意できない: {exception.Message}");
            return default;
        }
        try
        {
            File.Copy(source, part, overwrite: true);
            using var copy = File.OpenRead(part);
            var found = Convert.ToHexString(SHA256.HashData(copy));
            if (!found.Equals(wanted, StringComparison.OrdinalIgnoreCase)) throw new InvalidDataException("SHA-256 が違う");
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException or InvalidDataException)
        {
            TryDelete(part);
            VeskaronLog.Error($"[Veskaron] {name} が読めない: {exception.Message}");
            return default;
        }
        try
        {
            File.Move(part, target, overwrite: true);
            File.WriteAllText(marker, wanted);
            return (target, true);
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            VeskaronLog.Error($"[Veskaron] {name} を置けない: {exception.Message}");
            return default;
        }
    }

    /// <summary>A file's text, or none when it cannot be read.</summary>
    private static string? ReadText(string path)
    {
        try { return File.ReadAllText(path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException) { return null; }
    }

    private static void TryDelete(string path)
    {
        try { File.Delete(path); }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path}: {exception.Message}");
        }
    }
}
