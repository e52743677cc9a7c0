/*
 * Draws the player's certificate in layers. Draw lays the shadow and the paper, the child nodes
 * bring the frame, the gold leaf and the avatar, and DrawOver writes the name, rank, rating and
 * seal. Frame and avatar are read once in the constructor, while the texts are read at each
 * drawing, so a changed name shows after Invalidate.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The player's rank as a sheet in the chosen frame, with gold leaf along its edges.</summary>
internal sealed class Certificate : Node, IPaper
{
    private static readonly SKColor Frame = Palette.Rgb(0xB58C36);

    public Certificate() : base(32, 126, 656, 434)
    {
        cardFrame = Add(new CardFrame(0, 0, Width, Height));
        cardFrame.SetFrame(SaveData.SetteingBattleCardID);
        Add(new Picture(0, 0, Width, Height, static (canvas, box) => DrawLeaf(canvas, box)) { KeepPicture = true });
        Add(new AvatarItem(62, 62, 259, 302)).Initialize(AvatarManager.AvatarLoad());
    }

    public CardFrame cardFrame { get; }

    protected override float KeptMargin => 34;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.ShadowRound(Box, 20, 4, 8, .25);
        canvas.FillRound(Box, 20, Palette.Rgb(0xFDF6E4));
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        const float middle = 488;

        // A beginner's mark takes 30 from the name's room and moves its centre right by 15. A name
        // that fills the remaining 226 is centred on 503 and starts at 390; the mark is then drawn
        // at 370.
        float mark = MyPageManager.IsBeginner ? 30 : 0;
        float width = canvas.Write(PlayerNames.Own, middle + mark / 2, 64, 32, Palette.Ink, TextAlign.Centre, Font.SansBold, 256 - mark, fit: TextFit.OneLine);
        if (mark > 0) BeginnerMark.Draw(canvas, middle - width / 2 - 5, 64, 28);
        canvas.Line(middle - 100, 94, middle + 100, 94, Frame, 1.5f);

        BigWord.Draw(canvas, MyPageManager.Rank.Name, middle, 176, 110, Palette.Rgb(0x241A10), 236);
        canvas.Write(Localization.GetText("mypage.rating"), middle, 276, 20, Palette.InkSoft, TextAlign.Centre, max: 200);
        canvas.Write(SaveData.OnlineRate.ToString(CultureInfo.InvariantCulture), middle, 320, 50, Palette.Ink, TextAlign.Centre, Font.SerifBold);
        canvas.Seal("印", 596, 350);
    }

    /// <summary>Squares of leaf, dense along the upper and the lower edge and none behind the writing.</summary>
    private static void DrawLeaf(SKCanvas canvas, SKRect box)
    {
        // The fixed seed repeats the same leaf whenever it is drawn.
        var random = new Random(12);
        canvas.Save();
        canvas.ClipRound(SKRect.Inflate(box, -CardFrame.Band, -CardFrame.Band), 8);
        for (int i = 0; i < 170; i++)
        {
            // The power crowds squares towards the edges: a draw of .5 gives about 25 of the
            // possible 130.
            float x = (float)random.NextDouble() * box.Width, away = (float)Math.Pow(random.NextDouble(), 2.4) * 130;
            float y = random.Next(2) == 0 ? away : box.Height - away, size = 2 + (float)random.NextDouble() * 7;
            double strength = .22 + .35 * random.NextDouble();
            int turn = random.Next(360);
            // Skipped only after all the random draws, so that changing this blank area leaves the
            // other squares where they are.
            if (x is > 363 and < 628 && y > 24 && y < box.Height - 26) continue;
            canvas.Save();
            canvas.Translate(x, y);
            canvas.RotateDegrees(turn);
            canvas.FillRound(SKRect.Create(0, 0, size, size * .7f), 0, Palette.Rgb(i % 3 == 0 ? 0xE9CC7Au : 0xD2A648, strength));
            canvas.Restore();
        }
        canvas.Restore();
    }
}
