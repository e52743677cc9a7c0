/*
 * A vertical wheel of rank names, with the chosen rank kept as a whole number and the drawn
 * position as a fraction that follows it. Wheel, keys and the release of a press or drag end in
 * Choose, which turns the wheel through Show and raises Changed only if the rank differs. Show
 * called from outside moves the wheel without raising Changed, so an owner can set the rank
 * without hearing its own change.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Chooses a rank: dragged, turned with the mouse's wheel or the arrow keys, or tapped above and below its window.</summary>
internal sealed class RankWheel : Widget, IPaper
{
    /// <summary>
    /// The distance between neighbouring names, both when drawing and when turning a drag or a tap
    /// into ranks.
    /// </summary>
    private const float Step = 49;

    private Routine? _snapping;
    /// <summary>
    /// Both are measured in ranks: a turn of 2.5 stands halfway between ranks 2 and 3.
    /// </summary>
    private float _turn, _grabbedAt;

    public RankWheel(float x, float y, string name) => SetBox(x, y, 208, 144).Name = name;

    /// <summary>A person has chosen another rank.</summary>
    public Action? Changed { get; set; }

    public int rankNumber { get; private set; }

    protected override string Shows => MyPageData.RankMaster[rankNumber].Name;

    private static int Last => MyPageData.RankMaster.Count - 1;

    public void Show(int rank, bool turning)
    {
        // Callers may pass a rank beyond either end, as the Up key does at rank 0; it is held to
        // the list here.
        rankNumber = Math.Clamp(rank, 0, Last);
        _snapping?.Stop();
        float from = _turn;
        if (turning) _snapping = Tween.RunReal(this, .16, Ease.Out, t => Change(ref _turn, from + (rankNumber - from) * t));
        else Change(ref _turn, rankNumber);
    }

    protected override bool TakesDrag(PointerEvent e) => Pressed;

    protected override void OnPointerDown(PointerEvent e)
    {
        _snapping?.Stop();
        (Pressed, _grabbedAt) = (e.Button == PointerButton.Left, rankNumber);
    }

    protected override void OnPointerMove(PointerEvent e)
    {
        // A drag of 49 upwards turns one rank on. The wheel gives way by .3 past each end, little
        // enough that rounding on release still yields a rank of the list.
        if (Pressed) Change(ref _turn, Math.Clamp(_grabbedAt - e.Moved.Y / Step, -.3f, Last + .3f));
    }

    protected override void OnPointerUp(PointerEvent e)
    {
        if (!Pressed) return;
        Pressed = false;
        // Under 8 of movement counts as a tap and picks the name beneath it: with a height of 144,
        // a tap at 121 gives (121 - 72) / 49 = 1, the next rank. Anything longer settles on the
        // nearest rank.
        Choose((int)MathF.Round(Math.Abs(e.Moved.Y) < 8 ? rankNumber + (FromCanvas(e.Position).Y - Height / 2) / Step : _turn));
    }

    protected override void OnPointerCancel()
    {
        Pressed = false;
        Show(rankNumber, turning: true);
    }

    protected override bool OnWheel(PointerEvent e)
    {
        Choose(rankNumber - Math.Sign(e.Wheel));
        return true;
    }

    protected override bool OnKey(KeyEvent e)
    {
        int? rank = e.Key switch { Key.Up => rankNumber - 1, Key.Down => rankNumber + 1, Key.Home => 0, Key.End => Last, _ => null };
        if (rank is { } chosen) Choose(chosen);
        return rank is not null;
    }

    protected override void Draw(SKCanvas canvas)
    {
        var window = SKRect.Create(4, Height / 2 - 28, Width - 8, 56);
        canvas.FillRound(Box, 14, Palette.WashiDeep);
        canvas.StrokeRound(Box, 14, Palette.Rgb(0xCDBFA4), 1.5f);
        canvas.FillRound(window, 11, Palette.White);
        canvas.Save();
        canvas.ClipRound(SKRect.Inflate(Box, -2, -3), 12);
        // The cast drops the fraction, so the range is wider than what shows; names more than 1.7
        // ranks away are skipped inside the loop.
        for (int rank = Math.Max(0, (int)_turn - 2); rank <= Math.Min(Last, (int)_turn + 3); rank++)
        {
            float away = rank - _turn;
            if (Math.Abs(away) > 1.7f) continue;
            bool inWindow = Math.Abs(away) < .5f;
            canvas.Write(MyPageData.RankMaster[rank].Name, Width / 2, Height / 2 + away * Step, inWindow ? 30 : 22, inWindow ? Palette.Ink : Palette.InkSoft, TextAlign.Centre,
                inWindow ? Font.SerifBold : Font.Sans);
        }
        canvas.Restore();
        canvas.StrokeRound(window, 11, Palette.Ai, Hovered ? 3.5f : 2.5f);
        if (FocusSeen) canvas.FocusRing(Box, 14);
    }

    private void Choose(int rank)
    {
        int before = rankNumber;
        Show(rank, turning: true);
        if (rankNumber != before) Raise(Changed);
    }
}
