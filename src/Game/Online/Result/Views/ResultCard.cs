/*
 * Puts one player's result on a single panel, built once in the constructor from the values handed
 * in. The frame goes in first and one kept picture over it, which paints the plate, the seal of
 * the outcome, the rank and the two lines of figures. The own flag chooses the face, the ground
 * behind it and the node's name. The drawing helpers are static and work in the card's
 * coordinates, 304 by 272.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>A player after the game: face, the seal of the result, rank, rating and record.</summary>
internal sealed class ResultCard : Node, IPaper
{
    public const float CardWidth = 304, CardHeight = 272;

    /// <summary>The frame is drawn larger and made small, so that its band is narrow.</summary>
    private const float FrameScale = .5f;

    private static readonly SKRect Portrait = SKRect.Create(18, 18, 268, 148);

    /// <summary>
    /// The outcome is read from the side of the player on this card, so an enemy's card must be
    /// given the mirrored result.
    /// </summary>
    public ResultCard(float x, float y, OnlineDto player, int rank, Outcome outcome, bool own) : base(x, y, CardWidth, CardHeight)
    {
        Name = own ? "result.own" : "result.enemy";
        Rate = player.rate;
        // At a scale of .5 the frame is laid out at 608 by 544 and shrinks back to 304 by 272. The
        // pivot at 0,0 keeps its top left corner on the card's.
        Add(new CardFrame(0, 0, Width / FrameScale, Height / FrameScale) { PivotX = 0, PivotY = 0, ScaleX = FrameScale, ScaleY = FrameScale }).SetFrame(player.battle_card);
        var figure = own ? PlayerFigure.Now() : AvatarManager.AvatarLoad(player.icon, 1).ToFigure();
        var ground = own ? FigurePictures.BlueGround : FigurePictures.WarmGround;
        Add(new Picture(0, 0, Width, Height, (canvas, _) =>
        {
            FigurePictures.DrawPlate(canvas, figure, Portrait, ground, 10, spot: SKRect.Create(Portrait.Left + 14, Portrait.Top, 160, Portrait.Height));
            DrawSeal(canvas, outcome, 240, 66);
            CustomRank.Draw(canvas, 210, 122, OnlineProfile.Rank(rank));
            DrawRecord(canvas, player);
        })
        { KeepPicture = true });
    }

    public int Rate { get; }

    protected override string Shows => $"{Rate}";

    private static void DrawSeal(SKCanvas canvas, Outcome outcome, float x, float y)
    {
        string sign = Localization.GetText(outcome switch { Outcome.Won => "match.seal.won", Outcome.Lost => "match.seal.lost", _ => "match.seal.drawn" });
        if (outcome == Outcome.Won)
        {
            canvas.Seal(sign, x, y, 60);
            return;
        }
        // A loss and a draw share this plain box, centred on x and y and tilted by 4 degrees about
        // that centre.
        var box = SKRect.Create(x - 30, y - 30, 60, 60);
        canvas.Save();
        canvas.RotateDegrees(-4, x, y);
        canvas.FillRound(box, 9, Palette.Paper);
        canvas.StrokeRound(box, 9, Palette.InkSoft, 2);
        canvas.Write(sign, x, y, 34, Palette.InkSoft, TextAlign.Centre, Font.SerifBold);
        canvas.Restore();
    }

    private static void DrawRecord(SKCanvas canvas, OnlineDto player)
    {
        const float left = 24, right = CardWidth - 24;
        // Written before the name, because the width it returns decides how much of the 256
        // between the margins is left for the name.
        float rate = canvas.Write($"{player.rate}", right, 197, 30, Palette.Ink, TextAlign.Right, Font.SerifBold, 110, fit: TextFit.OneLine);
        canvas.Write(player.name ?? "", left, 197, 26, Palette.Ink, font: Font.SansBold, max: right - left - rate - 10, fit: TextFit.OneLine);
        // The long factor keeps the product from overflowing, and whole division drops the
        // fraction: 2 wins in 3 games give 66. Without games the share is 0.
        long percent = player.count_all > 0 ? Math.Clamp(player.count_win * 100L / player.count_all, 0, 100) : 0;
        float share = canvas.Write(Localization.GetText("match.share", percent), right, 235, 19, Palette.InkSoft, TextAlign.Right);
        canvas.Write(Localization.GetText("match.record", player.count_all, player.count_win), left, 235, 19, Palette.InkSoft, max: right - left - share - 8, fit: TextFit.OneLine);
    }
}
