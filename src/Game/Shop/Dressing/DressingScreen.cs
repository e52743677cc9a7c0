/*
 * Builds the dressing room's screen and ties its parts to one manager. Taps go to the manager,
 * which raises Changed, and figure, buttons, name and catalogue then read their state back from
 * it. The handlers are therefore attached before the constructor's closing AvatarCatalogRefresh,
 * which fills the screen for the first time. FittingScreen reuses all of this with its own manager
 * and header.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>The figure between its body types and what it wears, over the catalogue.</summary>
internal class DressingScreen : Node
{
    private const float Middle = 338;

    private readonly AvatarChangeManager _manager;

    public DressingScreen(AvatarChangeManager manager) : this(manager, new UiHeader(Localization.Label("dressing.title"), Icon.Cart) { Action = AvatarChangeManager.ShopButton })
    {
    }

    protected DressingScreen(AvatarChangeManager manager, UiHeader header) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _manager = manager;
        Add(new UiGround());
        if (!Ground.IsDark) Add(new Picture(0, 90, Width, 450, DrawGlow) { KeepPicture = true });
        Add(header).Back = manager.TapBackButton;
        (header.BackButton.Name, header.ActionButton.Name) = ("back", "to.shop");
        // Escape and the header's back button share TapBackButton; it is virtual, so in the
        // fitting room both lead to the check for unpaid parts.
        EscapeManager.Instance!.EscapeAction += manager.TapBackButton;

        var figure = Add(new FigureOnDisc(Middle, 304, 168, 1.18f));
        var name = Add(new Picture(146, 486, 2 * (Middle - 146), 40, DrawName));
        BodyTypeButton[] types = [.. ((int[])[AvatarSex.Male, AvatarSex.Female, AvatarSex.WholeBody])
            .Select(type => Add(new BodyTypeButton(24, 52 + type * 100, type) { Clicked = () => manager.AvatarSexTypeChangeButton(type) }))];
        var catalogue = new CatalogView(manager, 540, Height, 190);
        Add(new WornParts(542, 128, manager, AutofocusSelectedParts));
        Add(catalogue);
        if (Developer.DebugMode) Add(new UiText(8, 116, new TextSource(() => manager.Avatar.ToText()), 16, Tone.Soft));

        var (bodies, effects) = (Add(MessageDialog.NoticeOf("dressing.noBody")), Add(MessageDialog.NoticeOf("dressing.noEffect")));
        manager.NoneOwned += tab => (tab == CatalogTab.Effect ? effects : bodies).Open();
        manager.Changed += () =>
        {
            figure.Avatar.Initialize(manager.Avatar);
            foreach (var button in types) button.Chosen = button.BodyType == AvatarChangeManager.BodyType;
            name.Invalidate();
        };
        manager.AvatarCatalogRefresh();

        void AutofocusSelectedParts(AvatarCategory category)
        {
            // The tab change raises Changed at once, so the catalogue already holds the new tab's
            // parts when it is asked to scroll. If the effects tab is refused, the old list stays,
            // no worn part of the category is found and nothing slides.
            manager.CatalogTabChangeButton(category.Tab());
            catalogue.ScrollToWorn(category);
        }
    }

    private static void DrawGlow(SKCanvas canvas, SKRect box)
    {
        var sand = Palette.Rgb(0xE7D8BA);
        using var shader = Art.Draw.Gradient(0, 0, 0, box.Height, sand, sand.Fade(0));
        using var paint = new SKPaint { Shader = shader };
        canvas.DrawRect(box, paint);
    }

    /// <summary>With its price while it isn't paid for.</summary>
    private void DrawName(SKCanvas canvas, SKRect box)
    {
        if (_manager.Named is not { } part) return;
        float price = _manager.IsTriedNotBought(part) ? 72 : 0;
        var text = TextLayout.Of(part.IsRemove ? Localization.GetText("avatar.remove") : part.GetNameInOneLine(),
            new TextFormat(22, Font.SansBold, box.Width - 32 - price, TextAlign.Left, TextFit.OneLine));
        // The box is 384 wide. A text of 100 with a price of 72 needs 100 + 32 + 72 = 204, so each
        // side shrinks by 90. The text's own limit, here 384 - 32 - 72 = 280, keeps the pill from
        // outgrowing the box.
        var pill = SKRect.Inflate(box, (text.Width + 32 + price - box.Width) / 2, 0);
        canvas.FillRound(pill, box.Height / 2, Palette.Paper);
        text.Draw(canvas, pill.Left + 16, box.MidY, Palette.Ink);
        if (price > 0) canvas.Price(ItemType.Diamond, part.price, pill.Right - 10 - price / 2, box.MidY, 22, Palette.Ink);
    }
}
