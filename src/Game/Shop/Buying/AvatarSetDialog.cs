/*
 * Keeps the index of the set on show and one timer that Step counts down, 3 seconds at rest and 1
 * second for a turn. It draws nothing: listeners read Current on Changed and take the opacity from
 * Faded.
 */
using Shogi.Stage;
using AvatarSet = Shogi.Game.Avatars.AvatarManager.AvatarShopSetMaster;

namespace Shogi.Game.Shop;

/// <summary>The sets take turns: each rests, fades out, and the next fades in.</summary>
public sealed class AvatarSetDialog(IReadOnlyList<AvatarSet> sets) : Component
{
    private const double nextPageInterval = 3, transitionTime = 1, Half = transitionTime / 2;

    private double _pageTimer = nextPageInterval;
    private int _nextPageIndex;

    public enum PageState { None, Auto, InTransition }

    /// <summary>Another set is shown, or the player owns more of it.</summary>
    public event Action? Changed;

    /// <summary>How clearly the set is to be seen now, 0 to 1.</summary>
    public event Action<float>? Faded;

    public event Action<AvatarSet>? Offered;

    public PageState pageState { get; private set; } = PageState.Auto;
    public int currentPageIndex { get; private set; }
    public AvatarSet Current => sets[currentPageIndex];
    public bool HasPages => sets.Count > 1;

    public void ChangeState(PageState state)
    {
        pageState = state;
        _pageTimer = state == PageState.InTransition ? transitionTime : nextPageInterval;
        Faded?.Invoke(1);
    }

    /// <summary>
    /// Also called from outside when the catalogue changes, so listeners must expect Changed
    /// without a new index.
    /// </summary>
    public void SetUI() => Changed?.Invoke();

    public void NextPage() => Turn(1);

    public void PreviousPage() => Turn(-1);

    public void BuyButton() => Offered?.Invoke(Current);

    protected override void Step()
    {
        if (!HasPages || pageState == PageState.None) return;
        _pageTimer -= App.Current.Clock.Delta;
        if (pageState == PageState.Auto)
        {
            if (_pageTimer <= 0) NextPage();
            return;
        }
        // The set is swapped once, at the midpoint, when it is invisible. A long frame that jumps
        // past the end still swaps here before the state returns to Auto.
        if (_pageTimer <= Half && currentPageIndex != _nextPageIndex)
        {
            currentPageIndex = _nextPageIndex;
            SetUI();
        }
        if (_pageTimer <= 0) ChangeState(PageState.Auto);
        else Faded?.Invoke((float)(Math.Abs(_pageTimer - Half) / Half));
    }

    private void Turn(int by)
    {
        if (pageState == PageState.InTransition) return;
        // Adding the count keeps the sum from going negative: back from 0 of 3 sets is (0 - 1 + 3)
        // % 3 = 2.
        _nextPageIndex = (currentPageIndex + by + sets.Count) % sets.Count;
        ChangeState(PageState.InTransition);
    }
}
