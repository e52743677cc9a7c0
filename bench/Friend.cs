using System.Collections;
using Shogi.Game.Backend;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>A scripted opponent for the game in the window, on its server inside.</summary>
internal sealed class Friend
{
    private const string Password = "bench";

    private ScriptedPlayer _player = null!;

    /// <summary>Until the game has begun. The friend is to move.</summary>
    public IEnumerator Meet()
    {
        yield return Do(async () =>
        {
            _player = await ScriptedPlayer.Register(await Connection.Instance!.Address());
            await _player.Host(Password);
        });
        (SaveData.UserName, Matching.FriendPassword) = ("Hanako", Password);
        OnlineManager.FindInternetMatch();
        yield return Do(_player.Begin);
    }

    /// <summary>Leaves a game of three moves in the records, and the player on the title.</summary>
    public IEnumerator Part()
    {
        yield return Do(() => _player.Move("7g7f"));
        yield return GameWindow.Await("7f", "P");
        yield return GameWindow.Await("BoardView", "still");
        yield return GameWindow.Click("3c", "3d");
        yield return GameWindow.Await("3c", "empty");
        yield return Do(async () =>
        {
            await _player.Move("2g2f");
            await _player.Resign();
            await _player.DisposeAsync();
        });
        yield return Wait.RealSeconds(1);
        OnlineManager.ForceTitle();
        yield return Wait.Until(static () => App.Current.Scenes.Active == Scene.Title && !SceneChanger.IsChanging);
    }

    private static IEnumerator Do(Func<Task> deed)
    {
        var task = Task.Run(deed);
        yield return task;
        task.GetAwaiter().GetResult();
    }
}
