using System.Security.Cryptography;
using System.Text;

namespace Shogi.Server.Hosting;

/// <summary>Texts that nobody can guess. They hold digits and letters only, so the game may join them with any sign.</summary>
internal static class Tokens
{
    public static string New(int bits = 256) => RandomNumberGenerator.GetHexString(bits / 4, lowercase: true);

    /// <summary>What is kept of a token. A plain hash is enough for what is random to begin with.</summary>
    public static string Hash(string token) => Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(token)));
}
