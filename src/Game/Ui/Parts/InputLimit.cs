namespace Shogi.Game.Ui;

/// <summary>How long the id and the password of a transfer may be.</summary>
public static class InputLimit
{
    public const int MinNum = 4, MaxNum = 8;

    public static bool Check(string text) => text.Length is >= MinNum and <= MaxNum;
}
