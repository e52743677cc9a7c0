/*
 * Plays four moves in a test game and checks the bar and the graph of SituationManager_Oldver. The
 * test itself serves as the graph dialog, so Open and Print end in its fields.
 */
using Shogi.Game.AI;
using Shogi.Game.Tests.Board;

namespace Shogi.Game.Tests.AI;

public sealed class OldBarTests : AiTest, ISituationGraph
{
    private bool _open;
    private int[] _drawn = [];

    [Fact]
    public void TheBarFollowsTheGameAndItsGraphOpensWithTheValuesSoFar()
    {
        using var game = new TestGame();
        // Outside the range asserted below, so the bar must have been set.
        float fill = -1;
        game.situationManager_oldVer = new SituationManager_Oldver(game, static () => false) { situationBar = share => fill = share, situationGraphDialog = this };
        foreach (string move in (string[])["77 76", "33 34", "88 22+", "93 94"])
        {
            game.Tap(move);
            game.Pass(.5);
        }
        game.SituationGraphDialogOpen();
        Assert.Equal(4, _drawn.Length);
        // The first player has taken a bishop; the old evaluation adds some noise.
        Assert.InRange(_drawn[3], 500, 2500);
        Assert.InRange(fill, .08f, .42f);
    }

    void ISituationGraph.Open() => _open = true;

    /// <summary>
    /// Values printed before Open are dropped, so the four values also prove the order of the
    /// calls.
    /// </summary>
    void ISituationGraph.Print(int[] values, int count) => _drawn = _open ? values[..count] : [];
}
