using System.Globalization;
using System.Text;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Writes record files into the data folder.</summary>
public static class KifuCSAConverter
{
    /// <summary>What shogi programs expect. A character that it lacks becomes a question mark.</summary>
    private static readonly Lazy<Encoding> ShiftJis = new(static () =>
        CodePagesEncodingProvider.Instance.GetEncoding("shift_jis", new EncoderReplacementFallback("?"), DecoderFallback.ReplacementFallback)!);

    /// <summary>Writes a text to a new file with the first free number, never over another one, and tells its path.</summary>
    /// <exception cref="IOException">Or <see cref="UnauthorizedAccessException"/>; no part of the file is left.</exception>
    public static string WriteGroup(string directoryName, string fileName, string text, string extension)
    {
        string folder = Directory.CreateDirectory(Path.Join(App.Current.Host.DataFolder, directoryName)).FullName;
        return NewFile.Write(number => Path.Join(folder, string.Create(CultureInfo.InvariantCulture, $"{fileName}{number}{extension}")), ShiftJis.Value.GetBytes(text + "\n"));
    }
}
