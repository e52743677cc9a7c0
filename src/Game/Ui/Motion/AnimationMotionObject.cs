using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Repeats the clip that an animator plays, and lets a tap change to a second one.</summary>
public sealed class AnimationMotionObject(Animator firstAnime, string secondAnime = "") : Component
{
    private int _tapCount;

    public enum LoopType
    {
        None,
        Loop,
    }

    /// <summary>Whether only the first tap counts or many, and whether the second clip goes on repeating.</summary>
    public enum ActionType
    {
        None,
        TapSecond,
        TapSecondLoop,
        TapSecondMany,
        TapSecondManyLoop,
    }

    public double AnimationSpeed { get; set; } = 1;

    /// <summary>The share of the clip after which it begins again.</summary>
    public double LoopPositon { get; set; } = 1;

    public LoopType loopType { get; set; }
    public ActionType actionType { get; set; }

    public void Tap()
    {
        if (actionType == ActionType.None || (_tapCount > 0 && actionType is ActionType.TapSecond or ActionType.TapSecondLoop)) return;
        _tapCount++;
        firstAnime.Play(secondAnime);
        if (actionType is ActionType.TapSecond or ActionType.TapSecondMany) loopType = LoopType.None;
    }

    protected override void Step()
    {
        firstAnime.Speed = AnimationSpeed;
        if (loopType == LoopType.Loop && firstAnime.State.Length > 0 && firstAnime.NormalisedTime >= LoopPositon) firstAnime.Play(firstAnime.State);
    }
}
