using System.Collections;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>What is to be seen on a square of the board or in a slot of a hand. <see cref="BoardView"/> draws it.</summary>
public sealed class PanelNode
{
    private const double CheckEffectTime = .9;
    private const double BeforeResultLogo = .5;

    private readonly GameControllerBase _screen;

    internal PanelNode(GameControllerBase screen, int dan, int suji)
    {
        (_screen, this.dan, this.suji) = (screen, dan, suji);
        handPlayerIndex = -1;
    }

    internal PanelNode(GameControllerBase screen, int side, KOMAINF kind)
    {
        _screen = screen;
        (isHand, handPlayerIndex, komaInf) = (true, side, kind);
    }

    /// <summary>The square; (0, 0) for a hand slot.</summary>
    public int dan { get; }
    public int suji { get; }
    public GameProgram.Pos Pos => new(dan, suji);

    public bool isHand { get; }

    /// <summary>The owner of a hand slot, -1 for a square.</summary>
    public int handPlayerIndex { get; }

    /// <summary>The piece shown. A slot keeps its kind without an owner, also while it is empty.</summary>
    public KOMAINF komaInf { get; private set => Set(ref field, value); }

    /// <summary>Pieces in a hand slot.</summary>
    public int Count { get; private set => Set(ref field, value); }

    public bool HasPiece => isHand ? Count > 0 : komaInf != KOMAINF.EMPTY;

    /// <summary>The chosen piece can go here.</summary>
    public bool goAble { get; private set => Set(ref field, value); }

    /// <summary>The piece is lifted.</summary>
    public bool fly { get; private set => Set(ref field, value); }

    /// <summary>The last move began (true) or ended (false) here.</summary>
    public bool? selectImage { get; private set => Set(ref field, value); }

    public bool tutorialMark { get; private set => Set(ref field, value); }
    public bool hintMark { get; private set => Set(ref field, value); }

    /// <summary>The assistant's mark, and whether it is that of a promotion.</summary>
    public bool? zevovuMark { get; private set => Set(ref field, value); }

    /// <summary>Some piece can take this one.</summary>
    public bool isTarget { get; private set => Set(ref field, value); }

    /// <summary>A first tap has marked this target.</summary>
    public bool predictObject { get; private set => Set(ref field, value); }

    /// <summary>A move made in advance ends here.</summary>
    public bool predictAnim { get; private set => Set(ref field, value); }

    /// <summary>The piece whose ways are shown by arrows, and whether it is the player's.</summary>
    public (KOMAINF Koma, bool Own)? moveArrow { get; private set => Set(ref field, value); }

    /// <summary>The course of the check effect, 0 to 1.</summary>
    public float? tumiEffect { get; private set => Set(ref field, value); }

    /// <summary>Marks the king a mating problem is about.</summary>
    public bool tumeEnemyOUEffect { get; private set => Set(ref field, value); }

    public void SetInfo(KOMAINF code) => komaInf = code;

    public void SetNumber(int count) => Count = count;

    public void SelectImageActiceChenge(bool on, bool origin = false) => selectImage = on ? origin : null;

    public void GoAbleImageActiceChenge(bool on) => goAble = on;

    public void FlyAnimation(bool on) => fly = on && HasPiece;

    public void TutorialMarkChenge(bool on) => tutorialMark = on;

    public void HintMarkChenge(bool on) => hintMark = on;

    public void ZevovuMarkChenge(bool on, bool promotes = false) => zevovuMark = on ? promotes : null;

    public void SetTarget(bool on) => isTarget = on;

    /// <summary>Shows where the piece goes; an empty square takes the arrows away.</summary>
    public void SetMoveArrow(KOMAINF code, bool own) => moveArrow = code is KOMAINF.EMPTY or KOMAINF.OUT_BD ? null : (code, own);

    public void SetPredict(bool on) => predictObject = on;

    public void PredictMove(bool on) => predictAnim = on;

    /// <summary>The effect of the last check, then a moment of rest.</summary>
    public IEnumerator PlayOuteAnime()
    {
        for (double time = 0; time < CheckEffectTime; time += _screen.Clock.Delta)
        {
            tumiEffect = (float)(time / CheckEffectTime);
            yield return null;
        }
        tumiEffect = null;
        yield return Wait.Seconds(BeforeResultLogo);
    }

    public IEnumerator SetEnemyOUEffect()
    {
        yield return Wait.Seconds(.5);
        tumeEnemyOUEffect = true;
        // Only for a moment: the same mark means check, and the king will move away.
        yield return Wait.Seconds(.7);
        tumeEnemyOUEffect = false;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value)) return;
        field = value;
        _screen.Touch();
    }
}
