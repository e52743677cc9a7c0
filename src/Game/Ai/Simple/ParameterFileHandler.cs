using Shogi.Game.Store;

namespace Shogi.Game.AI;

/// <summary>Gives the values of the built-in table one by one, as long as its gate text isn't empty.</summary>
public sealed class ParameterFileHandler(string text) : FileParserBase(text)
{
    private int count;

    public int? ParseNextValue()
    {
        if (cReader is null) return null;
        if (cReader.Peek() >= 0 && count < KP.kp.Length) return KP.kp[count++];
        cReader.Dispose();
        cReader = null;
        return null;
    }
}
