using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.AI;

/// <summary>A stage without a window, and an engine that does as it is told where a test wants one.</summary>
public abstract class AiTest : GameTest
{
    protected AiTest()
    {
        Driver = new Headless(new SceneRegistry());
        SaveData.Open(Driver.App.Preferences);
        MLayer.Instance.SS_Init();
        MLayer.Instance.SetKyokumen([]);
    }

    protected Headless Driver { get; }

    public override void Dispose()
    {
        Driver.Dispose();
        base.Dispose();
    }

    protected static Kyokumen StartPosition() => new GameProgram().kyokumen;

    protected static (Kyokumen Position, int Side) Read(string sfen)
    {
        Assert.True(SfenUtil.TryReadPosition(sfen, out var position, out var side));
        return (position, side);
    }

    /// <summary>Lets a player answer as a board does.</summary>
    protected GameProgram.Te Ask(AIBase player, Kyokumen position)
    {
        player.InitializeBestTe();
        player.Think(position);
        Driver.WaitFor(() => player.GetProgressRate() == 100, 60);
        return player.bestTe;
    }
}
