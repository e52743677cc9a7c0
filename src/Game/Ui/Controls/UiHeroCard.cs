/*
 * Draws a large sinking card with title, note and a turned shogi piece. Draw works from back to
 * front: shadow, edge, face, then the piece clipped to the face, the press shade, outline and
 * texts. Sunk from SinkingButton moves the face, and everything placed by the face goes down with
 * it. NoteRoom decides whether the note may run above the piece or must stop beside it.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A large card to press, with a piece leaning out of its corner.</summary>
public class UiHeroCard(float x, float y, float width, float height, TextSource title, TextSource note, int piece, HeroColour colour = HeroColour.Paper)
    : SinkingButton(x, y, width, height), IPaper
{
    private const float Radius = 20;
    private const float Thickness = 6;

    /// <summary>Degrees by which the piece is turned.</summary>
    public float Turn { get; set; } = 10;

    public float PieceSize { get; set; } = 126;

    /// <summary>The piece's centre, from the right and from the bottom of the face.</summary>
    public SKPoint PiecePlace { get; set; } = new(70, 52);

    public float TitleSize { get; set; } = 30;
    public float TitleMiddle { get; set; } = 40;
    public float NoteMiddle { get; set; } = 80;
    public float NoteSize { get; set; } = 20;
    public TextFit NoteFit { get; set; } = TextFit.Shrink;
    public float TextLeft { get; set; } = 22;

    /// <summary>The one clear next step, which needs a golden outline to stand out from a dark ground.</summary>
    public bool IsNext { get; set; }

    /// <summary>
    /// Goes through Change, unlike the other settable properties of the card.
    /// </summary>
    public PieceStyle Style { get; set => Change(ref field, value); } = PieceStyle.Japanese;

    protected override float KeptMargin => 26;

    protected override int Look => HashCode.Combine(title.ToString(), note.ToString());

    protected override void Draw(SKCanvas canvas)
    {
        var (base_, edge) = colour switch
        {
            HeroColour.Ai => (Palette.Ai, Palette.Rgb(0x13213A)),
            HeroColour.Urushi => (Palette.Urushi, Palette.UrushiEdge),
            _ => (Palette.Paper, Surfaces.SheetLine),
        };
        bool dark = colour != HeroColour.Paper;
        // Sinks by 4 of the 6 that the edge shows, so 2 remain when pressed: at height 200 the
        // face ends at 194, then at 198.
        var face = SKRect.Create(0, 4 * Sunk, Width, Height - Thickness);
        if (Sunk < 1) canvas.ShadowRound(Box, Radius, 4, 7, .25 * (1 - Sunk));
        // Begins at 20, well behind the face, so the edge doesn't peep out at the top when the
        // face goes down.
        canvas.FillRound(new SKRect(0, 20, Width, Height), Radius, edge);
        // Under the pointer Paper becomes fully white, while a dark card is lightened by only .08.
        canvas.FillRound(face, Radius, Hovered ? Palette.Mix(base_, Palette.White, dark ? .08 : 1) : base_);
        canvas.Save();
        // Keeps the sheen and the piece inside the rounded face. With the default place the piece
        // reaches 63 below a centre that is 52 above the bottom, so it is cut there.
        canvas.ClipRound(face, Radius);
        if (dark)
        {
            using var shader = Art.Draw.Gradient(0, face.Top, 0, face.Bottom, Palette.White.Fade(.10), Palette.White.Fade(0));
            using var light = Art.Draw.Fill(Palette.White);
            light.Shader = shader;
            canvas.DrawRect(face, light);
        }
        // Moves the origin to the piece's centre before turning; the other way round the piece
        // would swing about the card's corner.
        canvas.Translate(face.Right - PiecePlace.X, face.Bottom - PiecePlace.Y);
        canvas.RotateDegrees(Turn);
        PieceArt.Draw(canvas, Style, piece, 0, 0, PieceSize);
        canvas.Restore();
        // Comes after the piece, to darken it with the face, and before the texts, which keep
        // their colour.
        if (Sunk > 0) canvas.FillRound(face, Radius, SKColors.Black.Fade((dark ? .16 : .05) * Sunk));
        if (IsNext && Ground.IsDarkUnder(this)) canvas.StrokeRound(face, Radius, Palette.GoldOnDark, 2.5f);
        else canvas.StrokeRound(face, Radius, dark ? Palette.White.Fade(.16) : Surfaces.SheetLine, 1.5f);
        canvas.Write(title.ToString(), TextLeft, face.Top + TitleMiddle, TitleSize, dark ? Palette.White : Palette.Ink, font: Font.SerifBold, max: Width - 2 * TextLeft);
        // With the defaults, a card 320 wide and 200 high has 194 - 52 - 63 = 79 above the piece,
        // less than the 94 needed, so the note gets 170, or 148 when it wraps. At height 240 there
        // is 119, and it gets the full 276.
        canvas.Write(note.ToString(), TextLeft, face.Top + NoteMiddle, NoteSize, dark ? Palette.Rgb(0xF3EBDC) : Palette.InkSoft, max: NoteRoom(face), fit: NoteFit);
        if (FocusSeen) canvas.FocusRing(Box, Radius);
    }

    /// <summary>The note ends at the piece unless it stands above it.</summary>
    private float NoteRoom(SKRect face) => face.Height - PiecePlace.Y - PieceSize / 2 > NoteMiddle + 14 ? Width - 2 * TextLeft : Width - TextLeft - (NoteFit == TextFit.Wrap ? 24 : 2) - PieceSize;
}
