using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Server.Hub;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Game.Tests.Records;

/// <summary>Games on the check's server, and the way to their lists.</summary>
internal static class OnlineGames
{
    public static Player Me(int rank = 25) => GameTest.Server.Do(server => server.Player(SaveData.GenerateId, SaveData.UserName, rank));

    public static Player Other(string name, int rank = 0, string avatar = "") => GameTest.Server.Do(server => server.Player(Guid.NewGuid().ToString("N"), name, rank, avatar));

    public static string Keep(Player first, Player second, int? loser = 1, string kifu = TestRecords.FourthFile, int teai = 0) =>
        GameTest.Server.Do(server => server.Game(first, second, loser, kifu, teai));

    /// <summary>Waits for a change of the screen, which may be to the same scene, and for its list.</summary>
    public static void Arrive(this Headless game, string scene)
    {
        game.Settle();
        game.WaitFor(static () => !SceneChanger.IsChanging);
        game.WaitForScene(scene);
        game.Settle();
        game.Step();
    }

    public static void OpenOwnGames(this Headless game)
    {
        RecordHistory.OpenOnlineRecordScene();
        game.Arrive(Scene.OnlineRecord);
    }
}
