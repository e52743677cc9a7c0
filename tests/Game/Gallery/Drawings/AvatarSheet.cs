/*
 * Draws contact sheets of the avatar parts and of random outfits, and one page for each language
 * with the game's own avatar widgets in their various states. Sheets cuts any list of things into
 * pages and turns each into a cell with the function it is given. The state pages need a running
 * game instead, so States builds one, sets its language and adds the widgets to it.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Tests.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Every part as a tile and on the figure, 200 random outfits, and the tile in all its states.</summary>
public class AvatarSheet : IGallerySheet
{
    private const int Columns = 6;
    private const int Rows = 9;

    /// <summary>
    /// Sorting comes before grouping, and grouping keeps that order, so the parts within a category
    /// run by categoryID. Each category gives its tile pages first, then the pages with the parts
    /// worn.
    /// </summary>
    public IEnumerable<GalleryPage> Pages =>
    [
        .. from parts in AvatarManager.AvatarMasterList.OrderBy(static part => part.categoryID).GroupBy(static part => part.Category)
           let name = $"avatars-{parts.Key}".ToLowerInvariant()
           from page in Sheets($"{name}-tiles", parts, ContactSheet.Tile)
               .Concat(Sheets($"{name}-worn", parts, static part => ContactSheet.Whole(ContactSheet.Title(part), ContactSheet.Wearing(part))))
           select page,
        .. Sheets("avatars-random", Enumerable.Range(1, 200), static number => ContactSheet.Whole($"{number}", ContactSheet.RandomOutfit(number))),
        .. Enum.GetValues<Language.LANGUAGE>().Select(static language => new GalleryPage($"avatars-states-{language}".ToLowerInvariant(), canvas => States(canvas, language))),
    ];

    /// <summary>
    /// A page holds 54 cells, so the 200 outfits take four pages, the last with 38. The cells are
    /// made inside the drawing function, so listing the pages builds none of them.
    /// </summary>
    private static IEnumerable<GalleryPage> Sheets<T>(string name, IEnumerable<T> things, Func<T, ContactSheet.Cell> show) =>
        things.Chunk(Columns * Rows).Select((some, page) =>
            new GalleryPage($"{name}-{page + 1}", canvas => ContactSheet.Draw(canvas, [.. some.Select(show)], Columns, new SKSize(720f / Columns, 1280f / Rows))));

    private static void States(SKCanvas canvas, Language.LANGUAGE language)
    {
        using var game = new Headless(new SceneRegistry());
        SaveData.LanguageKey = (int)language;
        Language.SetLanguage();
        Ground.Style = language == Language.LANGUAGE.Chinese ? GroundStyle.Ai : GroundStyle.Washi;
        var page = game.App.Persistent;
        page.Add(new UiGround());
        var screen = new Wearer();
        static AvatarMaster Part(int id) => AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(id)!;
        // Four tiles to a row: index 5 stands at x 200 and y 228. Indices 1 and 5, parts 41 and
        // 588, are shown as tried on but not bought.
        foreach (var (i, id) in new[] { 1, 41, 50, 624, 662, 588, 712, 748, 731, 629, 83, 63 }.Index())
            page.Add(new AvatarCatalogItem(32 + i % 4 * 168, 24 + i / 4 * 204, 152, 190, screen)).Initialize(Part(id), isTryNotBought: i is 1 or 5);
        foreach (var (i, id) in new[] { 12, 124, 53, 80 }.Index())
            page.Add(new AvatarCatalogItem(32 + i * 168, 640, 152, 142, screen)).Initialize(Part(id), shop: true, soldFlg: i == 3);
        var card = page.Add(new UiCard(32, 800, 656, 440));
        // Each language shows a different set, two places apart in the list: value 1 takes index
        // 2. The list must reach that far for the highest language.
        var set = AvatarManager.AvatarShopSetMasterList[(int)language * 2];
        // The set's parts are put on one after another, each call starting from the avatar the
        // last one returned.
        var dressed = set.avatarMasterList.Aggregate(AvatarManager.AvatarLoad("", set.sex), static (avatar, part) => avatar.Wearing(part!));
        card.Add(new AvatarItem(44, 90, 240, 280)).Initialize(dressed);
        foreach (var (i, part) in set.avatarMasterList.Index())
            card.Add(new AvatarCatalogItem(330 + i % 3 * 102, 30 + i / 3 * 98, 94, 90) { Flat = true }).Initialize(part!, buttonOff: true, soldFlg: i == 1);
        card.Add(new AvatarGachaItem(330, 250, 140, 160)).Initialize(Part(234));
        card.Add(new AvatarGachaItem(490, 250, 140, 160)).Initialize(Part(717));
        game.Wait(1);
        game.App.Draw(canvas, 720, 1280);
    }

    /// <summary>
    /// Stands in for the screen that the catalogue tiles report to, so they can be built without a
    /// real avatar scene.
    /// </summary>
    private sealed class Wearer : IAvatarScreen
    {
        public AvatarData Avatar { get; } = AvatarManager.AvatarLoad("", AvatarSex.Female);

        public void Choose(AvatarMaster part, bool shop) => Avatar.SetAvatarCategoryID(part.Category, part.categoryID);

        public void ShowName(AvatarMaster part) => Log.Info(part.GetName());
    }
}
