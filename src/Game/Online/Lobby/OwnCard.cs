/*
 * Draws the player's figure, name, rank and rating as one large button that opens my page. The
 * constructor adds the chosen card frame as a child, and DrawOver paints the rest, reading the
 * saved values each time it draws, so the card keeps no copies that could grow stale.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>The player in a few words, in the chosen frame. It leads to my page.</summary>
internal sealed class OwnCard : Button, IPaper
{
    public OwnCard(float x, float y) : base(x, y, 656, 120)
    {
        Clicked = static () => SceneChanger.SceneChangeStart(Scene.MyPage);
        // Drawn larger and made small, so that the frame's band is narrow.
        Add(new CardFrame(-Width / 2, -Height / 2, 2 * Width, 2 * Height) { ScaleX = .5f, ScaleY = .5f }).SetFrame(SaveData.SetteingBattleCardID);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        // Painted first so that the wash lies under the figure and the text; pressing makes it
        // stronger. The inset of 9 keeps it off the card's edge.
        if (Hovered) canvas.FillRound(SKRect.Inflate(Box, -9, -9), 6, Palette.Ai.Fade(Pressed ? .12 : .05));
        PlayerFigure.DrawPlate(canvas, SKRect.Create(18, 18, 84, 84), 10);
        canvas.Write(PlayerNames.Own, 120, 40, 28, Palette.Ink, font: Font.SansBold, max: 340, fit: TextFit.OneLine);
        TextRun[] standing =
        [
            new(OnlineProfile.Rank(SaveData.OnlineRank).Name), new($"　{Localization.GetText("268")} ", Font.Sans, .7f, Palette.InkSoft),
            new(SaveData.OnlineRate.ToString(CultureInfo.InvariantCulture)),
        ];
        // Starting at 120 with at most 340, the text ends by 460, short of the dividing line at
        // 474. Widen one only together with the other.
        new TextLayout(standing, new TextFormat(28, Font.SerifBold, 340, Fit: TextFit.OneLine)).Draw(canvas, 120, 81, Palette.Ink);
        canvas.Line(474, 28, 474, 92, Palette.Line, 1.5f);
        canvas.Write(Localization.GetText("title.mypage"), 548, 60, 22, Palette.Ai, TextAlign.Centre, Font.SansBold, 124);
        Icons.Draw(canvas, Icon.Right, 624, 60, 22, Palette.Ai, 2.4f);
        if (FocusSeen) canvas.FocusRing(Box, 12);
    }
}
