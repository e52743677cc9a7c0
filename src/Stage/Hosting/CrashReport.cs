using System.Globalization;
using System.Runtime.InteropServices;

namespace Shogi.Stage;

/// <summary>What is left of a run that failed: a file in the profile folder that says why.</summary>
public static class CrashReport
{
    private const int Kept = 5;

    /// <summary>The oldest first; none where the folder can't be read.</summary>
    public static FileInfo[] All(string folder)
    {
        try
        {
            return [.. new DirectoryInfo(folder).GetFiles("crash-*.txt").OrderBy(static report => report.Name, StringComparer.Ordinal)];
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return [];
        }
    }

    /// <summary>Returns the file's path, or null when it could not be written.</summary>
    public static string? Write(string folder, string program, Exception exception)
    {
        try
        {
            foreach (var old in All(folder).SkipLast(Kept - 1)) old.Delete();
            string path = Path.Combine(folder, string.Create(CultureInfo.InvariantCulture, $"crash-{DateTime.Now:yyyyMMdd-HHmmss}.txt"));
            string system = $"{RuntimeInformation.OSDescription}, {RuntimeInformation.FrameworkDescription}, {RuntimeInformation.ProcessArchitecture}";
            File.WriteAllText(path, $"{program}\n{system}\n\n{exception}\n");
            return path;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }
}
