using System.Collections;
using Shogi.Game.Board;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>What a problem is played for: a stage, the daily run or the tutorial. One is made for each attempt and handed to the next scene.</summary>
public abstract class TsumeMode
{
    /// <summary>Half the usual fade, so that a row of problems doesn't drag.</summary>
    protected const float QuickFade = .1f;

    protected TsumeMode(TumeshogiData data) => Game = new TumeshogiGameController(data, this);

    /// <summary>The attempt that is about to be shown, or was shown last.</summary>
    public static TsumeMode? Current { get; set; }

    public TumeshogiGameController Game { get; }

    public virtual BoardKind Kind => BoardKind.Problem;

    /// <summary>Names the problem in the log.</summary>
    protected abstract int StageNumber { get; }

    /// <summary>Sets the problem up and shows it. One that can't be set up leads to the title.</summary>
    public static void Build(Node root)
    {
        if (Current is not { } mode || mode.Game.IsSetUp)
        {
            root.Run(GoOn(Scene.StageSelect));
            return;
        }
        try { mode.Game.Start(); }
        catch (Exception exception)
        {
            Log.Error(FormattableString.Invariant($"{mode.StageNumber}ステージ読み込み失敗:{exception}"));
            mode.Game.Dispose();
            UiToast.Fail("tsume.unreadable");
            root.Run(GoOn(Scene.Title));
            return;
        }
        root.Add(mode.Begin());
        if (!ImmersiveAdManager.NonAdCheck()) ImmersiveAdManager.RequestImmersiveInGameDisplayAd();
        EscapeManager.Instance!.EscapeAction += () =>
        {
            if (!mode.Game.gameEnd) mode.Game.Back();
        };
        mode.Game.NextTurnStart();

        // A change of scene that is asked for while this one arrives would be dropped.
        static IEnumerator GoOn(string scene)
        {
            yield return null;
            SceneChanger.SceneChangeStart(scene);
        }
    }

    /// <summary>A turn is due; it begins when <paramref name="start"/> is called.</summary>
    public virtual void BeforeTurn(Action start) => start();

    /// <summary>Whether the person may play this check.</summary>
    public virtual bool Allows(GameProgram.Te te) => true;

    /// <summary>Once a frame.</summary>
    public virtual void Step(double seconds)
    {
    }

    public abstract void Ended(bool solved);

    /// <summary>The button at the top left.</summary>
    public abstract void Leave();

    /// <summary>The problem stands on the board: gives the screen around it.</summary>
    protected abstract Node Begin();

    protected void Show(float fade = SceneChanger.FadeTime)
    {
        Current = this;
        if (fade > 0) SceneChanger.SceneChangeStart(Scene.TumeshogiGame, fade);
        else App.Current.Scenes.Load(Scene.TumeshogiGame);
    }

    /// <summary>Whoever has finished a first problem is shown the way to the help.</summary>
    protected static void CountAsPlayed()
    {
        if (SaveData.BeginnerInduction == 0) SaveData.BeginnerInduction = 1;
    }
}
