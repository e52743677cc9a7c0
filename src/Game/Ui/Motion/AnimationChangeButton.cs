using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>What a button does that plays two clips in turn. A click while one of them plays is lost.</summary>
public sealed class AnimationChangeButton(Animator animator, string anim1, string anim2)
{
    private const double AsGoodAsOver = .99;

    private bool _second;

    public void OnClick()
    {
        if (animator.State.Length > 0 && animator.NormalisedTime <= AsGoodAsOver) return;
        animator.Play(_second ? anim2 : anim1);
        _second = !_second;
    }
}
