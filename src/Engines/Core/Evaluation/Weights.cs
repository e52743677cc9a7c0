/*
 * Holds one set of network weights for the process and makes evaluators on it. Load swaps in the
 * weights of a file, and NewEvaluator takes the embedded resource if nothing has been loaded
 * before. Both go through Use while they hold Gate, which guards the two static fields.
 */
namespace Shogi.Engines.Core;

/// <summary>The weights that all engines of the process share.</summary>
internal static class Weights
{
    private const int Unreadable = -1, Damaged = -3, OtherForm = -4;

    private static readonly Lock Gate = new();
    private static byte[]? _file;
    private static NetworkWeights? _weights;

    /// <summary>Takes a file's weights for all engines made from now on. 0 when loaded.</summary>
    public static int Load(string path)
    {
        try
        {
            var file = File.ReadAllBytes(path);
            // The file is read before the lock is taken, so a slow disk holds up no other caller.
            lock (Gate) Use(file);
            return 0;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return Unreadable;
        }
        catch (InvalidDataException)
        {
            return Damaged;
        }
        catch (NotSupportedException)
        {
            return OtherForm;
        }
    }

    public static Evaluator NewEvaluator()
    {
        lock (Gate)
        {
            if (_weights == null) Use(BuiltIn());
            return new NetworkEvaluator(_weights!);
        }
    }

    private static void Use(byte[] file)
    {
        // Equal bytes keep the present instance, which saves unpacking all rows again.
        if (_file != null && file.AsSpan().SequenceEqual(_file)) return;
        // Read throws on a bad file before either field is set, so the former weights stay in use.
        _weights = NetworkWeights.Read(file);
        _file = file;
    }

    private static byte[] BuiltIn()
    {
        using var stream = typeof(Weights).Assembly.GetManifestResourceStream("nn.vknn")!;
        var file = new byte[stream.Length];
        stream.ReadExactly(file);
        return file;
    }
}
