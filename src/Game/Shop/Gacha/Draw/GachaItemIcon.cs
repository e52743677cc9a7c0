/*
 * Shows one won part as a card built from two pictures of equal size, the part and, over it, the
 * Zevovu it is worth as a duplicate. Both are painted up front by MotifOf, and
 * StartZevovuAnimation only fades the upper one in. Owners may narrow Face to hide or turn the
 * card, as GachaEffectPiece does. Below scale 1 a simpler layout is used, with a larger picture
 * and no name.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The card of a part that was won, around a point. That of a duplicate turns into its Zevovu.</summary>
public sealed class GachaItemIcon : Node
{
    public const float CardWidth = 200, CardHeight = 228;

    private static readonly SKRect Card = SKRect.Create(-CardWidth / 2, -CardHeight / 2, CardWidth, CardHeight);

    private readonly GachaResult _result;
    private readonly Cutout _zevovu;

    public GachaItemIcon(float x, float y, GachaResult result, float scale) : base(x, y, 0, 0)
    {
        _result = result;
        Face = Add(new Cutout(0, 0, MotifOf(result, scale, turned: false)));
        // A new part is worth no Zevovu, so its upper card is switched off for good.
        _zevovu = Add(new Cutout(0, 0, MotifOf(result, scale, turned: true)) { Opacity = 0, Active = !result.IsNew });
    }

    public Cutout Face { get; }

    protected override string Shows => Face.Breadth < 1 ? "hidden" : _zevovu.Opacity < 1 ? $"part{_result.Part.id}" : $"x{_result.Zevovu}";

    public void StartZevovuAnimation(double after = 0)
    {
        const double fade = .4;
        // One tween covers both the wait and the fade. With after = .8 it runs 1.2 seconds: until
        // t = 2/3 the value is clamped to 0, then it climbs to 1. The 1e-6 makes up for rounding,
        // which could otherwise leave the end just below 1 and Shows still naming the part.
        if (!_result.IsNew) Tween.RunReal(this, after + fade, Ease.Linear, t => _zevovu.Opacity = (float)Math.Clamp((t * (after + fade) - after) / fade + 1e-6, 0, 1));
    }

    private static Motif MotifOf(GachaResult result, float scale, bool turned) =>
        new((result, scale, turned, Language.NowLanguage), SKRect.Create(-124 * scale, -132 * scale, 248 * scale, 276 * scale), canvas =>
        {
            canvas.Scale(scale);
            // The turned one lies on the other, which has the shadow.
            if (!turned) canvas.ShadowRound(Card, 18, 5, 8, scale < 1 ? .25 : .5);
            canvas.MetalRim(result.Class, Card, turned ? Palette.FujiTint : Palette.Paper);
            if (turned) DrawZevovu(canvas, result.Zevovu, small: scale < 1);
            else DrawPart(canvas, result, small: scale < 1);
            if (result.Class is { } metal) canvas.MetalPiece(metal, Card.Left + 18, Card.Top + 18, 46, -12);
            if (!result.IsNew) return;
            // On a small card the badge stays large enough to be read.
            float larger = Math.Max(1, .8f / scale);
            // At scale .54 this is .8 / .54, about 1.48, so the badge ends up at .8 of its full
            // size. From scale .8 upwards it is 1.
            canvas.Translate(Card.Right - 30 * larger, Card.Top + 6 * larger);
            canvas.Scale(larger);
            UiBadge.Draw(canvas, "NEW", 0, 0);
        });

    private static void DrawPart(SKCanvas canvas, GachaResult result, bool small)
    {
        if (result.Class == GachaClass.Rainbow) canvas.GoldDisc(0, small ? 0 : -16, 76);
        AvatarPictures.DrawPart(canvas, result.Part, small ? SKRect.Create(-80, -76, 160, 160) : SKRect.Create(-65, -80, 130, 130));
        if (!small) canvas.Write(result.Part.GetNameInOneLine(), 0, Card.Bottom - 34, 22, Palette.Ink, TextAlign.Centre, Font.SansBold, 170);
    }

    private static void DrawZevovu(SKCanvas canvas, int count, bool small)
    {
        canvas.Item(ItemType.Zevovu, 0, small ? -26 : -16, 112);
        if (small) canvas.Write($"x{count}", 0, Card.Bottom - 44, 42, Palette.Fuji, TextAlign.Centre, Font.SansBold);
        else canvas.Write(Localization.GetText("gacha.zevovu", count), 0, Card.Bottom - 34, 22, Palette.Fuji, TextAlign.Centre, Font.SansBold, 170);
    }
}
