using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Events;

/// <summary>The chest in its room, 608 wide. With <see cref="Chosen"/> one drawer of it may be pulled; without, it is only shown.</summary>
public sealed class EventBox : Node
{
    /// <summary>Seconds from the pull until the find is announced.</summary>
    public const double OpeningTime = 1.8;

    private readonly EventBoxItem[] _drawers;

    /// <param name="top">Room above the chest.</param>
    public EventBox(float x, float y, float top = 134, Action<int>? chosen = null) : base(x, y, 608, top + 530)
    {
        Chosen = chosen;
        Add(new Picture(0, 0, Width, Height, (canvas, box) => ChestArt.Room(canvas, box, top)) { KeepPicture = true });
        var chest = Add(new Node(44, top, 520, 500));
        _drawers = [.. Enumerable.Range(0, DrawerBox.Drawers).Select(id => chest.Add(new EventBoxItem(id) { Clicked = () => Pull(id) }))];
        chest.Add(new Picture(0, 0, 520, 500, static (canvas, _) => ChestArt.Corners(canvas)));
        Refresh();
    }

    private Action<int>? Chosen { get; set; }

    /// <summary>Shows the drawers as they are stored.</summary>
    public void Refresh()
    {
        foreach (var drawer in _drawers)
        {
            drawer.statusType = DrawerBox.SlotDataArray[drawer.Id] != 0 ? EventBoxItem.StatusType.Empty
                : Chosen is null ? EventBoxItem.StatusType.Title : EventBoxItem.StatusType.Normal;
        }
    }

    public void PlayOpenAnimation(DrawerFind find)
    {
        // An open drawer hangs over the one below it.
        foreach (var (drawer, prize) in find.Drawers.Zip(find.Prizes).OrderByDescending(static pair => pair.First))
        {
            _drawers[drawer].BringToFront();
            _drawers[drawer].PlayOpen(prize);
        }
        SoundManager.PlaySE(SoundName.Se.SE_Event_Drawer);
    }

    private void Pull(int drawer)
    {
        var chosen = Chosen;
        Chosen = null;
        foreach (var other in _drawers) other.Enabled = false;
        chosen?.Invoke(drawer);
    }
}
