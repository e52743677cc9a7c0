/*
 * Shows a leading player as a card with frame, avatar, name, rank and medal, and draws dashed
 * outlines where a card is missing. Both take their positions from the Stands table, so a card
 * covers exactly the stand it belongs to. The stand says where a card is, the place which medal it
 * carries; they differ when players share a place.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>One of the first three, in the frame that the player has chosen.</summary>
internal sealed class RankingCard : Button, IPaper
{
    /// <summary>
    /// First in the middle, second on the left, third on the right. The first is taller, but all
    /// end at the same height: 208 + 300 and 232 + 276 both give 508.
    /// </summary>
    private static readonly (float X, float Y, float Height, float Scale)[] Stands = [(256, 208, 300, .58f), (32, 232, 276, .52f), (480, 232, 276, .52f)];

    private readonly int _place;
    private readonly OnlineDto _profile;

    public RankingCard(int stand, int place, OnlineDto profile) : base(Stands[stand].X, Stands[stand].Y, 208, Stands[stand].Height)
    {
        (_place, _profile) = (place, profile);
        // The resting height is kept before the tween below begins to move Y.
        float scale = Stands[stand].Scale, top = Y;
        Add(new CardFrame(0, 0, Width, Height)).SetFrame(profile.battle_card);
        // Scaled about its foot: the avatar's lower edge stays about 98 above the card's at either
        // scale, clear of the name.
        Add(new AvatarItem(Width / 2 - 120 * scale, Height - 100 - 276 * scale, 240 * scale, 280 * scale)).Initialize(AvatarManager.AvatarLoad(profile.icon, 1), true, true);
        // The card rises into place while it fades in, the middle one from 224 to 208.
        Tween.RunReal(this, .26, Ease.Out, t => (Y, Alpha) = (top + 16 * (1 - t), t));
    }

    /// <summary>The places that nobody has taken yet, each with its medal.</summary>
    public static void DrawStands(SKCanvas canvas, int taken)
    {
        using var dashes = SKPathEffect.CreateDash([10, 8], 0);
        using var outline = Art.Draw.Stroke(Ground.Soft.Fade(.6), 2.5f);
        outline.PathEffect = dashes;
        // Stands fill from the first on, so one taken leaves the second and third; three or more
        // leave none.
        foreach (var (stand, (x, y, height, _)) in Stands.Index().Skip(taken))
        {
            canvas.DrawRoundRect(SKRect.Create(x + 2, y + 2, 204, height - 4), 16, 16, outline);
            // An empty stand has no player to share a place with, so its medal follows from the
            // stand alone.
            RankArt.Medal(canvas, stand + 1, x + 104, y + height / 2, 2);
        }
    }

    protected override void Draw(SKCanvas canvas) => canvas.ShadowRound(Box, 16, Hovered ? 6 : 4, 6, Hovered ? .4 : .25);

    protected override void DrawOver(SKCanvas canvas)
    {
        canvas.Write(_profile.name ?? "", Width / 2, Height - 78, 23, Palette.Ink, TextAlign.Centre, Font.SansBold, 150, fit: TextFit.OneLine);
        string standing = $"{OnlineProfile.Rank(_profile.rank).Name} · {_profile.rate}";
        canvas.Write(standing, Width / 2 + 8, Height - 50, 18, Palette.InkSoft, TextAlign.Centre, max: 136, fit: TextFit.OneLine);
        if (FocusSeen) canvas.FocusRing(Box, 16);
        RankArt.Medal(canvas, _place, 22, 20, 1.1f);
    }
}
