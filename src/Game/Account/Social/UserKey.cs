using System.Security.Cryptography;
using System.Text;

namespace Shogi.Game.Account;

/// <summary>What stands for a platform account on a desktop: a random key of the computer's user, which outlives every profile.</summary>
public static class UserKey
{
    private const int Digits = 64;

    /// <summary>The key's file. The setting SHOGI_USER_KEY names another.</summary>
    public static string Place { get; set; } = Environment.GetEnvironmentVariable("SHOGI_USER_KEY") is { Length: > 0 } chosen
        ? chosen
        : Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.ApplicationData, Environment.SpecialFolderOption.DoNotVerify), "shogi-user.key");

    /// <summary>The key for one server, from which that server learns nothing about those for others.</summary>
    /// <param name="make">Makes the user's key if there is none yet.</param>
    /// <exception cref="IOException">The file is missing or damaged, or can't be made. A damaged one is never replaced: a standing may hang on it.</exception>
    /// <exception cref="UnauthorizedAccessException">The file is somebody else's.</exception>
    public static string ProofFor(string server, bool make)
    {
        string place = Path.GetFullPath(Place);
        if (make && !File.Exists(place)) Make(place);
        string key = File.ReadAllText(place).Trim();
        if (key.Length != Digits || !key.All(char.IsAsciiHexDigit)) throw new IOException("The user's key is damaged");
        return Convert.ToHexStringLower(HMACSHA256.HashData(Convert.FromHexString(key), Encoding.UTF8.GetBytes(server)));
    }

    /// <summary>The account's id, which proves nothing.</summary>
    public static string IdOf(string proof) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(proof)));

    private static void Make(string place)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(place)!);
        string temporary = $"{place}.{Guid.NewGuid():N}";
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        try
        {
            using (var file = new FileStream(temporary, options))
            {
                file.Write(Encoding.ASCII.GetBytes(RandomNumberGenerator.GetHexString(Digits, lowercase: true)));
                file.Flush(flushToDisk: true);
            }
            File.Move(temporary, place, overwrite: false);
        }
        catch (IOException) when (File.Exists(place))
        {
            // Another game was quicker, and its key counts.
        }
        finally
        {
            File.Delete(temporary);
        }
    }
}
