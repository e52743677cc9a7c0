/*
 * Shows motions on cards, and a panel that slides in from below, while they are under way.
 * ComponentsStage.Draw calls Build and then lets .55 seconds pass before it paints, and that wait
 * decides which moment of each motion is seen. Card joins a sample to the motion made for it;
 * Sample, Rook and Word supply the samples, and Piece the drawing for them.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The small motions and the sliding panel, caught half a second after they have begun.</summary>
public class MotionSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages => [new("motions", canvas => ComponentsStage.Draw(canvas, Build))];

    private static void Build(Node page)
    {
        page.Add(new UiGround());
        page.Add(new UiHeader("部品 四"));
        var column = page.Add(new UiColumn(32, 130, 656));
        // Three cards of 208 leave two gaps of 16 in the column's 656.
        column.Put(new UiAcross(
            Card("明滅", Rook(), static _ => new EZFlash()),
            Card("伸縮", Rook(), static _ => new EZScale()),
            Card("往復", Rook(), static node => new EZPosition { StartVec = new(node.X, node.Y), EndVec = new(node.X + 30, node.Y) })));
        column.Put(new UiAcross(
            Card("回転", Rook(), static _ => new EZRotate()),
            Card("こま送り", Sample(), static _ => new FrameEffect([Piece(PieceCode.Pawn), Piece(PieceCode.Silver), Piece(PieceCode.Gold)], .2)),
            Card("言語", Sample(), static picture => new LocalizationImage(picture, Piece(PieceCode.King), Piece(PieceCode.King, PieceStyle.English)))));
        column.Put(new UiAcross(
            Card("ぼかし", Word(), static picture => new AlphaGradation(picture)),
            Card("筆", Word(), static picture => new AppearBrush(picture))));
        column.Paragraph(CSALocalizationText.For("/home/aoi/shogi"), tone: Tone.Soft);

        var panel = page.Add(new UiCard(0, 0, 656, 240));
        panel.Add(new UiText(328, 60, "下から出るパネル", 31, align: TextAlign.Centre, font: Font.SerifBold));
        // The panel comes up from the lower edge of the canvas to 1080. Being 240 high, it still
        // keeps its last 40 below the edge when it has arrived.
        panel.Attach(new AnimationDialog(new(32, 1080), new(32, App.CanvasHeight))).Open();
    }

    /// <summary>
    /// The motion is made from the sample because some need the node itself: EZPosition reads where
    /// it stands, and AlphaGradation takes the picture. The type parameter keeps a MaskedPicture
    /// from being handed on as a plain Node.
    /// </summary>
    private static UiCard Card<T>(string name, T sample, Func<T, Component> motion) where T : Node
    {
        var card = new UiCard(0, 0, 208, 230);
        card.Add(new UiText(104, 198, name, 22, Tone.Soft, TextAlign.Centre));
        card.Add(sample).Attach(motion(sample));
        return card;
    }

    /// <summary>
    /// Has no drawing of its own; the motion attached to it brings the pictures. 44 centres its 120
    /// in a card of 208.
    /// </summary>
    private static Picture Sample() => new(44, 30, 120, 130);

    private static Picture Rook() => new(44, 30, 120, 130, Piece(PieceCode.Rook));

    private static MaskedPicture Word() => new(9, 30, 190, 130, static (canvas, box) => BigWord.Draw(canvas, "勝ち", box.MidX, box.MidY, 104, Palette.Ink, 180));

    private static Action<SKCanvas, SKRect> Piece(int code, PieceStyle style = PieceStyle.Japanese) =>
        (canvas, box) => PieceArt.Draw(canvas, style, code, box.MidX, box.MidY, box.Width);
}
