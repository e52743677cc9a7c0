namespace Shogi.Stage;

/// <summary>
/// A list of any length of which only the rows in view exist. A row is made by the factory when it comes near and is destroyed when it leaves,
/// so rows may differ in kind and keep nothing that isn't in the data.
/// </summary>
public class RecyclingList(float x, float y, float width, float height) : ScrollView(x, y, width, height)
{
    /// <summary>Rows kept beyond either edge, so that the keyboard can walk on.</summary>
    private const int Spare = 2;

    private readonly SortedDictionary<int, Node> _rows = [];
    private Func<int, Node>? _make;
    private float[] _tops = [0];

    public int Count => _tops.Length - 1;

    public override float ContentLength => _tops[^1] + Margin;

    /// <summary>Shows <paramref name="count"/> rows of one height from the top.</summary>
    public void Show(int count, float rowHeight, Func<int, Node> make) => Show(count, _ => rowHeight, make);

    /// <summary>Shows rows of their own heights from the top.</summary>
    public void Show(int count, Func<int, float> rowHeight, Func<int, Node> make)
    {
        _make = make;
        _tops = new float[count + 1];
        for (int i = 0; i < count; i++) _tops[i + 1] = _tops[i] + rowHeight(i);
        Offset = 0;
        Renew();
    }

    /// <summary>Makes the rows in view again, after their data has changed.</summary>
    public void Renew()
    {
        foreach (var row in _rows.Values) row.Destroy();
        _rows.Clear();
        Offset = Offset;
        Place();
    }

    /// <summary>The row while it exists.</summary>
    public Node? Row(int index) => _rows.GetValueOrDefault(index);

    /// <summary>Has a row in the middle of the view. A number that no row has leaves the view where it is.</summary>
    public void CentreRow(int index, bool slide = false)
    {
        if (index < 0 || index >= Count) return;
        float offset = (_tops[index] + _tops[index + 1] - Height) / 2;
        if (slide) ScrollTo(offset);
        else Offset = offset;
    }

    protected override void OnScrolled() => Place();

    // At once, so that the next row is there when the next key comes.
    protected internal override void OnFocusBelow(Node focused) => BringIntoView(focused, slide: false);

    protected override void OnResized()
    {
        base.OnResized();
        Place();
    }

    private void Place()
    {
        if (_make is null) return;
        int first = Math.Max(0, RowAt(Offset) - Spare), last = Math.Min(Count - 1, RowAt(Offset + Height) + Spare);
        foreach (int gone in _rows.Keys.Where(index => index < first || index > last).ToArray())
        {
            _rows[gone].Destroy();
            _rows.Remove(gone);
        }
        for (int i = first; i <= last; i++)
        {
            if (_rows.ContainsKey(i)) continue;
            var row = _make(i);
            row.Y = _tops[i];
            _rows[i] = row;
            // Kept in order, so that Tab goes from row to row.
            Content.Insert(_rows.Keys.TakeWhile(index => index < i).Count(), row);
        }
    }

    private int RowAt(float offset)
    {
        int found = Array.BinarySearch(_tops, offset);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Math.Max(0, Count - 1));
    }
}
