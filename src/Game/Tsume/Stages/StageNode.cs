using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>One stage of the page.</summary>
public sealed class StageNode : Button
{
    /// <summary>A press that strays further than this starts nothing.</summary>
    private const float Tolerance = 30;

    private StageLook _look;

    public StageNode(float x, float y) : base(x, y, 72, 73) => Clicked = () => StageSelectManager.StageStart(Shown);

    public TsumeShogiStage Shown { get; private set; }

    public bool IsNext => _look == StageLook.Next;

    protected override float KeptMargin => IsNext ? 14 : 4;

    protected override int Look => Ground.IsDark ? 1 : 0;

    protected override string Shows => _look.ToString();

    public void SetInfo(TsumeShogiStage stage)
    {
        Shown = stage;
        Name = FormattableString.Invariant($"stage.{stage.StageNumber}");
        _look = stage.IsCleared ? StageLook.Cleared : stage.IsOpen ? StageLook.Next : StageLook.Locked;
        (Active, Enabled) = (stage.Exists, stage.IsOpen);
        Invalidate();
    }

    protected override void OnPointerMove(PointerEvent e)
    {
        if (e.Moved.Length > Tolerance) OnPointerCancel();
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        OnPointerMove(e);
        // Within the tolerance it counts wherever the pointer has slipped to.
        base.OnPointerUp(e with { Position = e.Start });
    }

    protected override void Draw(SKCanvas canvas)
    {
        StageTile.Draw(canvas, Width / 2, Height / 2 + (Pressed ? 2 : 0), Shown.StageNumber, _look, light: Enabled && Hovered && !Pressed, onDark: Ground.IsDark);
        if (FocusSeen) canvas.StrokeRound(SKRect.Inflate(Box, 0, 1), 12, Palette.Gold, 3);
    }
}
