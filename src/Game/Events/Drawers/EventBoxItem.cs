/*
 * Draws one drawer of the chest according to its status and plays its opening. EventBox sets the
 * status from the stored slots, and PlayOpen sets it to Open and starts a tween that moves _time
 * from 0 to .85 seconds. Draw derives the whole picture from _time: first the front slides out,
 * then the prize rises behind it. The drawer stays Open after the tween until a new status is set.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>One drawer. An empty one draws nothing: the hollow belongs to the chest.</summary>
public sealed class EventBoxItem : Button
{
    private const float SlideTime = .35f, RiseTime = .5f, Out = 36;

    private Prize? _prize;
    private float _time;

    public EventBoxItem(int id) : base(ChestArt.PlaceOf(id).X, ChestArt.PlaceOf(id).Y, ChestArt.DrawerWidth, ChestArt.DrawerHeight) =>
        (Id, Name) = (id, $"drawer.{id + 1}");

    public enum StatusType
    {
        Normal,
        Open,
        Empty,
        Title,
    }

    public int Id { get; }

    public StatusType statusType
    {
        get;
        set
        {
            Change(ref field, value);
            // Only a Normal drawer takes presses; a Title drawer looks closed as well but is there
            // to be seen, and its front is drawn without brass.
            Enabled = Touchable = value == StatusType.Normal;
        }
    }

    protected override string Shows => $"{statusType}";

    protected override float KeptMargin => statusType == StatusType.Open ? 0 : 14;

    /// <summary>Slides out, and what it holds rises from it.</summary>
    public void PlayOpen(Prize prize)
    {
        (statusType, _prize, _time) = (StatusType.Open, prize, 0);
        Tween.Run(this, SlideTime + RiseTime, Ease.Linear, t => Change(ref _time, t * (SlideTime + RiseTime)));
    }

    protected override void Draw(SKCanvas canvas)
    {
        if (statusType == StatusType.Empty) return;
        bool opening = statusType == StatusType.Open;
        // How far the drawer is out, from 0 to 1. Under the pointer or the focus it is 4 / 36,
        // about .11, which lowers the front by 4; fully open it is 36 lower, 8 wider on either
        // side and 8 taller.
        float pulled = opening ? Ease.Out(Math.Min(1, _time / SlideTime)) : Enabled && (Hovered || FocusSeen) ? 4 / Out : 0;
        var front = SKRect.Create(-8 * pulled, Out * pulled, Width + 16 * pulled, Height + 8 * pulled);
        // Drawn before the front, which then covers the lower part of the inside and the prize as
        // it starts to rise.
        if (opening) DrawInside(canvas, front.Top, pulled);
        if (pulled > 0) canvas.ShadowRound(front, 5, 10 * pulled, 2 + 5 * pulled, .55);
        ChestArt.Front(canvas, front, Id, brass: statusType != StatusType.Title);
        if (FocusSeen && Enabled) canvas.StrokeRound(front, 4, Palette.Paper, 4);
    }

    private void DrawInside(SKCanvas canvas, float edge, float pulled)
    {
        using (canvas.At(Width / 2, edge))
        {
            canvas.Scale(.85f + .15f * pulled, pulled);
            canvas.Shape("M-42-28h84l12 34h-108Z", 0xF0D29A);
            canvas.Shape("M-36-24h72l9 30h-90Z", 0xFFF8E0);
        }
        // Stays 0 until the slide is done: at .6 seconds it is (.6 - .35) / .5 = .5 before easing.
        // The prize climbs from 30 below the edge to 28 above it.
        float risen = Ease.Out(Math.Clamp((_time - SlideTime) / RiseTime, 0, 1));
        if (risen <= 0) return;
        // It begins hidden behind the front.
        _prize?.Draw(canvas, Width / 2, edge + 30 - 58 * risen, 50);
        canvas.Spark(8, -4, 13 * risen);
        canvas.Spark(86, 2, 10 * risen);
    }
}
