using System.Collections;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>A plainer way from a start scene to the title than that of <see cref="MainManager"/>: it waits for the account alone.</summary>
public sealed class Main : Component
{
    private const double Pause = .4, Patience = 10;

    protected override void Start() => Run(SceneChangeRoutine());

    private static IEnumerator SceneChangeRoutine()
    {
        yield return Wait.Seconds(Pause);
        for (double left = Patience; !MainManager.ConnectEnd; left -= App.Current.Clock.Delta)
        {
            if (left < 0)
            {
                Log.Error("MainManagerの通信: TimeOut");
                break;
            }
            Log.Info("待機");
            yield return null;
        }
        App.Current.Scenes.Load(Scene.Title);
    }
}
