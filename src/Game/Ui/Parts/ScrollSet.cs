using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Routines that bring an item to the middle of a scroll view, as far as its ends allow. They wait a frame for the items to take their places.</summary>
public static class ScrollSet
{
    public static IEnumerator AdjusHorizontalWarp(ScrollView view, Node item) => Slide(view, item, float.PositiveInfinity);

    public static IEnumerator AdjusVerticalWarp(ScrollView view, Node item) => Slide(view, item, float.PositiveInfinity);

    /// <param name="scrollSpeed">Units a second.</param>
    public static IEnumerator AdjusHorizontalScroll(ScrollView view, Node item, float scrollSpeed) => Slide(view, item, scrollSpeed);

    /// <param name="scrollSpeed">Hundreds of units a second.</param>
    public static IEnumerator AdjusVerticalScroll(ScrollView view, Node item, float scrollSpeed) => Slide(view, item, 100 * scrollSpeed);

    private static IEnumerator Slide(ScrollView view, Node item, float speed)
    {
        yield return null;
        float from = view.Offset, to = Math.Clamp(view.OffsetToCentre(item), 0, view.Range);
        yield return Tween.Run(view, Math.Abs(to - from) / speed, Ease.Linear, share => view.Offset = float.Lerp(from, to, share));
    }
}
