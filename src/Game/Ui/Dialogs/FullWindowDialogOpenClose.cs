namespace Shogi.Game.Ui;

/// <summary>A dialog that takes the whole window, with its own ground. It fades in and out and is gone as soon as it can't be seen.</summary>
public class FullWindowDialogOpenClose : DialogOpenClose
{
    public FullWindowDialogOpenClose() : base(0) => Frame.Add(new UiGround());

    protected override double Rest => 0;

    protected override void Pose(float part) => Frame.Alpha = part;
}
