using Shogi.Game.AI;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.AI;

public sealed class PlayerTests : IDisposable
{
    private readonly Headless _driver = new(new SceneRegistry());

    public PlayerTests() => SaveData.Open(_driver.App.Preferences);

    public void Dispose() => _driver.Dispose();

    [Theory]
    [InlineData(PlayerType.Cpu0)]
    [InlineData(PlayerType.Cpu1)]
    [InlineData(PlayerType.Cpu3)]
    [InlineData(PlayerType.Cpu7)]
    [InlineData(PlayerType.Cpu8)]
    public void APlayerAnswersWithALegalMove(PlayerType type)
    {
        MLayer.Instance.SS_Init();
        var position = new Kyokumen();
        position.InitLayout();
        var player = AIFactory.Instance.Create(type, 0);
        player.Think(position);
        _driver.WaitFor(() => player.GetProgressRate() == 100);
        Assert.True(position.TryFindLegal(0, player.bestTe, out _));
        Assert.Empty(_driver.Errors);
    }
}
