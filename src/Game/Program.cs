using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using VK;

namespace Shogi.Game;

public static class Program
{
    public static int Main(string[] arguments) =>
        Desktop.Run("将棋", "shogi", ApplicationExtensions.Version, arguments, Features.Scenes(), Features.Begin,
            static canvas => PieceArt.Draw(canvas, PieceStyle.Japanese, PieceCode.King, 64, 62, 132), Localization.TextOrNull);
}
