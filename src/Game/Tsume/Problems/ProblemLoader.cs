/*
 * Puts a modal cover on the current scene, waits there for a stage to be read, then calls exactly
 * one of the two callbacks and removes itself.
 */
using System.Collections;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>Covers a screen while a problem is read. Nothing changes until the problem is there, and the cover always goes.</summary>
internal sealed class ProblemLoader : ModalLayer
{
    private const double Unnoticed = .2, TimeOut = 10;

    /// <summary>
    /// Going back does nothing here, so the wait can't be dismissed halfway.
    /// </summary>
    private ProblemLoader() => Back = static () => { };

    public static void Load(TsumeShogiStage stage, Action<TumeshogiData> ready, Action failed)
    {
        var cover = App.Current.Scenes.Root!.Add(new ProblemLoader());
        cover.Run(cover.Await(TsumeshogiDataManager.LoadAsync(stage), ready, failed));
    }

    private IEnumerator Await(Task<TumeshogiData?> problem, Action<TumeshogiData> ready, Action failed)
    {
        var sign = Add(new UiLoading(257, 517, 206, 246, Localization.Label("common.loading")) { Active = false });
        // Counts real seconds, frame by frame. The sign appears only after 0.2, so a quick load
        // doesn't flash it, and after 10 the wait is given up.
        for (double waited = 0; !problem.IsCompleted && waited < TimeOut; waited += App.Current.Clock.RealDelta)
        {
            sign.Active = waited > Unnoticed;
            yield return null;
        }
        Active = false;
        // A timeout, an error and a null result all count as failure; a problem that arrives after
        // the timeout is ignored.
        if (problem is { IsCompletedSuccessfully: true, Result: { } data }) ready(data);
        else failed();
        Destroy();
    }
}
