/*
 * Sets up a game without handicap between the player on side 0 and the computer on side 1, at a
 * level kept in the save data. GameEnd moves that level by one step, so the next game created
 * starts from it.
 */
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Online;

/// <summary>A game against the computer that passes the wait. It counts for nothing but the strength of the next one.</summary>
public sealed class WaitingGame : GameMoveController
{
    private const int Strongest = ShogiSingleton.CpuLevelMax - 2;

    public WaitingGame() => UsesOpeningBook = true;

    public override BoardKind Kind => BoardKind.Inset;

    protected override bool UsesEngine => true;

    public override void PlayerTypeInitialize() => (playerTypes[0], playerTypes[1]) = (PlayerType.Player, (PlayerType)Math.Clamp(SaveData.OnlineWaintingLevel, 0, Strongest));

    public override void Start()
    {
        Kyokumen.SetTeaiStatus(false, 0);
        base.Start();
        AI_SetUp();
        TeBufUpdate();
        NextTurnStart();
    }

    public override Outcome? GameEnd(Verdict verdict)
    {
        var outcome = base.GameEnd(verdict);
        // Any end but a win lowers the level, and a null outcome leaves it. A win at level 3
        // stores 4, a loss at level 1 stays at 1.
        if (outcome is not null) SaveData.OnlineWaintingLevel = Math.Clamp(OpponentLevel + (outcome == Rules.Outcome.Won ? 1 : -1), 1, Strongest);
        return outcome;
    }
}
