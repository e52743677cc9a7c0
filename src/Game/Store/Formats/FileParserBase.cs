namespace Shogi.Game.Store;

/// <summary>Base of the readers that go through a text line by line.</summary>
public abstract class FileParserBase
{
    protected string inputFileName = "";
    protected TextReader? cReader;
    protected string content = "";

    protected FileParserBase(string text) => LoadFile(text);

    public void LoadFile(string text)
    {
        content = text;
        cReader?.Dispose();
        cReader = new StringReader(text);
    }

    /// <summary>Starts again from the first line.</summary>
    public void ReloadFile() => LoadFile(content);
}
