using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>The dialog for whatever the player has got: a column under a fall of gold leaf.</summary>
public class RewardDialog : ColumnDialog
{
    private const float LeafDepth = 210;

    public RewardDialog(TextSource title) : base(title, 640, ResultScrim) =>
        Sheet.Add(new Picture(0, 0, Sheet.Width, LeafDepth + 30, static (canvas, box) => canvas.GoldLeaf(box, depth: LeafDepth)) { KeepPicture = true }).SendToBack();
}
