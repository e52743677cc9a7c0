using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>The dialog for whatever the player has got: a column under a fall of gold leaf.</summary>
public class RewardDialog : ColumnDialog
{
    private const float LeafDepth = 210;

    /// <param name="gained">Without a gain there is nothing to celebrate, and no leaf falls.</param>
    public RewardDialog(TextSource title, bool gained = true) : base(title, 640, ResultScrim)
    {
        if (!gained) return;
        Sheet.Add(new Picture(0, 0, Sheet.Width, LeafDepth + 30, static (canvas, box) => canvas.GoldLeaf(box, depth: LeafDepth)) { Name = "leaf", KeepPicture = true }).SendToBack();
    }
}
