using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.LocalGame;

// Buttons for people whom the server knows as developers.
public sealed partial class GameController
{
    private const double UsualInterval = .5;

    public void DebugWinButton() => GameEnd(new(EndReason.Mate, 1 - gameProgram.gameSengo));

    public void DebugLoseButton() => GameEnd(new(EndReason.Mate, gameProgram.gameSengo));

    /// <summary>Seats a computer in a person's place on side 1, or a person in the computer's.</summary>
    public void DebugAILevelChangeButton()
    {
        playerTypes[0] = gameSetting.firstPlayer;
        playerTypes[1] = playerTypes[1] == PlayerType.Player ? CPULevel2 : PlayerType.Player;
        if (!IsPersonToMove && !komaMoving) NextTurnStart();
        Touch();
    }

    /// <summary>Lets the computer answer without a pause, or with one again.</summary>
    public void DebugSpeedChangeButton()
    {
        turnInterbalTime = SkipMode ? UsualInterval : 0;
        SkipMode = !SkipMode;
    }

    /// <summary>Reports the moves up to now.</summary>
    public void DebugKifuSend()
    {
        var game = Describe(default);
        game.Kifu.result = game.Kifu.time = game.Kifu.unique = -1;
        GameReports.SendKifu(game with { Checkmate = "", DeepestMate = 0 });
    }
}
