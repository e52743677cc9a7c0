using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>The big word at the end of a problem; a solved one has gold leaf and a seal.</summary>
internal sealed class EndWord(float width, bool solved) : Node(0, 0, width, 200)
{
    protected override float KeptMargin => 1;

    protected override void Draw(SKCanvas canvas)
    {
        if (solved) canvas.GoldLeaf(Box, depth: 140);
        BigWord.Draw(canvas, Localization.GetText(solved ? "tsume.solved" : "tsume.failed"), Width / 2, 98, 118, Palette.Ink, 280);
        if (solved) canvas.Seal(Language.Pick("詰", "詰", "诘"), Width / 2 + 188, 120, 56);
    }
}
