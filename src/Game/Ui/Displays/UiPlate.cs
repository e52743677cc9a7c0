using Shogi.Game.Art;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>The plate of a player beside the board: face, name, level, side and clock.</summary>
public class UiPlate : Node, IPaper
{
    private readonly bool _second;
    private readonly ClockFace _clock;

    public UiPlate(float x, float y, bool second, float width = 268, float height = 116) : base(x, y, width, height)
    {
        _second = second;
        _clock = Add(new ClockFace(this));
    }

    public TextSource Player { get; set => Change(ref field, value); } = TextSource.Empty;
    public TextSource Level { get; set => Change(ref field, value); } = TextSource.Empty;

    /// <summary>先手, 後手 or what the language calls them.</summary>
    public TextSource Side { get; set => Change(ref field, value); } = TextSource.Empty;

    /// <summary>Empty for a game without clocks.</summary>
    public string Clock { get => _clock.Time; set => _clock.Time = value; }

    /// <summary>Fractions of a second, written smaller behind the clock.</summary>
    public string ClockFraction { get => _clock.Fraction; set => _clock.Fraction = value; }

    /// <summary>Seconds left, by which the hand of the clock turns once a minute.</summary>
    public double ClockRest { get => _clock.Rest; set => _clock.Rest = value; }

    /// <summary>It is this player's turn.</summary>
    public bool ToMove { get; set => Change(ref field, value); }

    /// <summary>Time is nearly up.</summary>
    public bool Hurry { get; set => Change(ref field, value); }

    /// <summary>Draws the face into the given box; what reaches beyond is cut off.</summary>
    public Action<SKCanvas, SKRect>? Avatar { get; set => Change(ref field, value); }

    private SKRect Face => SKRect.Create(12, 12, (Height - 24) * .88f, Height - 24);

    protected override float KeptMargin => 20;

    protected override int Look => HashCode.Combine(Player.ToString(), Level.ToString(), Side.ToString());

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, 14);
        if (ToMove && Ground.IsDark) canvas.StrokeRound(SKRect.Inflate(Box, 2, 2), 16, Palette.GoldOnDark, 4);
        else if (ToMove) canvas.StrokeRound(Box, 14, Palette.Ai, 3.5f);
        var face = Face;
        canvas.Save();
        canvas.ClipRound(face, 10);
        canvas.DrawColor(Palette.Rgb(_second ? 0xE9D8CAu : 0xD3DDE7));
        Avatar?.Invoke(canvas, face);
        canvas.Restore();
        string name = Player.ToString(), mark = Side.ToString();
        float left = face.Right + 14, room = Width - left - 12, markWidth = SideMarkArt.WidthOf(mark);
        float besideMark = mark.Length > 0 ? room - markWidth - 10 : room;
        // A long name takes the whole line rather than become unreadable; the mark then lies over the foot of the picture.
        bool isLong = TextLayout.Of(name, new TextFormat(TextLayout.SmallestSize, Font.SansBold)).Width > besideMark;
        if (mark.Length > 0)
        {
            float overFace = Math.Min(markWidth, face.Width);
            var place = isLong ? SKRect.Create(face.MidX - overFace / 2, face.Bottom - 21, overFace, 28) : SKRect.Create(Width - 12 - markWidth, 14, markWidth, 28);
            SideMarkArt.Draw(canvas, place, mark, _second);
        }
        canvas.WriteName(name, left, isLong ? 25 : 28, 24, Palette.Ink, isLong ? room : besideMark, font: Font.SansBold);
        canvas.Write(Level.ToString(), left, 57, 19, Palette.InkSoft, max: room, fit: TextFit.OneLine);
    }

    /// <summary>Apart from the plate, whose picture stays while the time runs.</summary>
    private sealed class ClockFace(UiPlate plate) : Node(0, 0, plate.Width, plate.Height)
    {
        public string Time { get; set => Change(ref field, value); } = "";
        public string Fraction { get; set => Change(ref field, value); } = "";
        public double Rest { get; set => Change(ref field, value); }

        protected override string Shows => Time + Fraction;

        protected override void Draw(SKCanvas canvas)
        {
            if (Time.Length == 0) return;
            bool lit = plate.Hurry || plate.ToMove;
            var colour = plate.Hurry ? Palette.Shu : plate.ToMove ? Palette.Ai : Palette.Ink;
            float left = plate.Face.Right + 14, middle = plate.Height - 26;
            DrawDial(canvas, left + 10, middle, lit ? colour : Palette.InkSoft);
            float width = canvas.Write(Time, left + 27, middle, 28, colour, font: Font.SansBold, max: plate.Width - left - 39, fit: TextFit.OneLine);
            canvas.Write(Fraction, left + 27 + width, middle + 3, 19, colour, font: Font.SansBold);
        }

        private void DrawDial(SKCanvas canvas, float x, float y, SKColor ink)
        {
            var (sin, cos) = double.SinCos(double.DegreesToRadians(-6 * Rest));
            canvas.StrokeCircle(x, y, 8.6f, ink, 2);
            canvas.Line(x, y, x + 6 * (float)sin, y - 6 * (float)cos, ink, 2);
            // Whoever moves presses the knob, and so lets the other's come up.
            float knob = y - (plate.ToMove ? 10.5f : 13.5f);
            canvas.Line(x, y - 9, x, knob, ink, 3);
            canvas.Line(x - 3.8f, knob, x + 3.8f, knob, ink, 3);
        }
    }
}
