using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Hides its node when the clip has played. For the start of a game it also sets off the effects of the two figures, one after the other.</summary>
public sealed class AnimationActiveFalseToObject(Animator anim) : Component
{
    private const double EnemyDelay = .9;

    /// <summary>What starts the effects of the player's figure and of the opponent's.</summary>
    public (Action Player, Action Enemy)? RefreshEffects { get; init; }

    protected override void Start()
    {
        if (RefreshEffects is not var (player, enemy)) return;
        player();
        After(EnemyDelay, () =>
        {
            if (Running) enemy();
        });
    }

    protected override void Step()
    {
        if (anim.Finished) Node.Active = false;
    }
}
