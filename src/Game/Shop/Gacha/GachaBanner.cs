using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The way from the title to the gacha, with its best prize and the time that is left. It is there while one is held.</summary>
public sealed class GachaBanner : UiBanner
{
    private readonly TimerText _rest;

    public GachaBanner(GachaEventManager manager) : base(0x7C2A1E, 0x5A1A10, DrawPrize)
    {
        (Name, Active) = ("gacha.banner", false);
        _rest = Add(new TimerText(22, 88, 21, Palette.GoldOnDark, font: Stage.Font.SansBold, max: 246));
        manager.Changed += () => Show(manager.Rest);
    }

    private static void DrawPrize(SKCanvas canvas)
    {
        canvas.GoldDisc(-76, 66, 94);
        if (GachaEventManager.Held?.PickUps.FirstOrDefault() is { } part) AvatarPictures.DrawPart(canvas, part, SKRect.Create(-134, 7, 116, 116));
    }

    private void Show(TimeSpan rest)
    {
        (Active, Title) = (GachaEventManager.Held is not null, GachaEventManager.Held?.Name ?? "");
        _rest.Initialize(rest);
    }
}
