/*
 * A button for one stage that is given a new stage with each page instead of being made again.
 * SetInfo derives the look from the stage's state, and Draw puts the number over a blank tile
 * picture shared through a cache. Pointer handling is loosened so that a small slip of the finger
 * still counts as a press.
 */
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

    /// <summary>The hundred tiles of a page differ in little but their numbers.</summary>
    private static readonly PictureCache<Blank> Blanks = new(limitMegabytes: 2);

    private StageLook _look;

    /// <summary>
    /// Shown is read at the click, not here, so the tile starts whichever stage SetInfo gave it
    /// last.
    /// </summary>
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
        // Cleared is asked first, so an open stage gets the Next look only while it is unsolved.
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
        // The release is measured too, since it may lie beyond the tolerance without a move before
        // it.
        OnPointerMove(e);
        // Within the tolerance it counts wherever the pointer has slipped to.
        base.OnPointerUp(e with { Position = e.Start });
    }

    protected override void Draw(SKCanvas canvas)
    {
        // The tile rests 1 above the middle and sinks to 1 below it while pressed: 35.5 and 37.5
        // for a height of 73.
        var (area, middle) = (SKRect.Inflate(Box, KeptMargin, KeptMargin), new SKPoint(Width / 2, Height / 2 + (Pressed ? 1 : -1)));
        var blank = new Blank(_look, Enabled && Hovered && !Pressed, Ground.IsDark, middle - area.Location, canvas.PixelsPerUnit());
        // The picture is drawn from the key alone, which the static function enforces. Whatever
        // else is to change the blank must become a field of Blank, or tiles would share a wrong
        // picture.
        var picture = Blanks.Get(blank, (int)MathF.Ceiling(area.Width * blank.Scale), (int)MathF.Ceiling(area.Height * blank.Scale), blank, static (canvas, blank) =>
        {
            canvas.Scale(blank.Scale);
            canvas.Translate(blank.Middle);
            StageTile.DrawBlank(canvas, blank.Look, blank.Light, blank.OnDark);
        });
        canvas.DrawPicture(picture, area.Left, area.Top, blank.Scale);
        // The number and the focus ring stay out of the cached picture, because they differ from
        // tile to tile.
        using (canvas.At(middle.X, middle.Y)) StageTile.WriteNumber(canvas, Shown.StageNumber, _look);
        if (FocusSeen) canvas.StrokeRound(SKRect.Inflate(Box, 0, 1), 12, Palette.Gold, 3);
    }

    /// <summary>
    /// Compared by value, so tiles with the same look, light, ground, offset and scale find the
    /// same picture.
    /// </summary>
    private readonly record struct Blank(StageLook Look, bool Light, bool OnDark, SKPoint Middle, float Scale);
}
