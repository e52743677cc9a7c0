/*
 * Builds a column from one news item: header picture, pair of avatars, text, checkbox and close
 * button, the first two only where the item has them. The order of the calls in the constructor is
 * the order in the column. Whoever opens the dialog reads NeverAgain once it has closed.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Sprites;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shell;

/// <summary>One item of news. Parts that it doesn't have, or that can't be found, leave no hole.</summary>
public sealed class NewsDialog : ColumnDialog
{
    private const float TallestText = 336;

    private readonly UiCheckbox shownToggle = new(0, 36, Localization.Label("news.never"));

    public NewsDialog(NewsDto news) : base(Localization.Label("news.title"), 640, ResultScrim)
    {
        if (news.type is 1 or 2) AddHeader(news.header_image ?? "", news.type == 1 ? 226 : 232);
        if (news.avatar_active == 1) AddAvatars(news.avatar_id ?? "");
        var text = new UiParagraph(0, 0, Body.Width, Language.Pick(news.message_jp, news.message_en, news.message_cn) ?? "", 25, 42, Tone.Mid);
        float height = text.Height = text.Layout.Height;
        // The view is as tall as its text up to 336; beyond that it scrolls and can take the
        // focus. It is 40 wider than the body, and the text is set in by 20.
        Body.Put(new UiScrollView(0, 0, Body.Width + 40, Math.Min(height, TallestText)) { ThumbStays = true, Focusable = height > TallestText }).Content.Add(text).X = 20;
        Body.Put(new Node(0, 0, 0, 72), 8).Add(shownToggle);
        Body.Put(CloseButton(size: 30, height: 96), 12).Attach<FirstFocus>();
    }

    public bool NeverAgain => shownToggle.On;

    /// <summary>
    /// Runs as far as the await before the constructor goes on, so the header takes its place above
    /// the rest even if its picture is still to be loaded.
    /// </summary>
    private async void AddHeader(string sprite, float height)
    {
        var header = Body.Put(new Picture(0, 0, 0, height, (canvas, box) =>
        {
            using (canvas.Within(box, 14)) FigurePictures.DrawSized(canvas, sprite, box);
            canvas.StrokeRound(box, 14, Palette.Gold, 1.5f);
        })
        { Name = "news.header", Active = SpriteStore.Find(sprite) is not null });
        // Until the picture is there the header stays inactive. The dialog may be gone when
        // loading ends, hence Alive.
        if (!header.Active && await AddressableManager.LoadAssetFromAddress(sprite) is not null && Alive) header.Active = true;
    }

    private void AddAvatars(string ids)
    {
        // "12_40" looks up the avatars 12 and 40; a part that is no number becomes null.
        AvatarMaster?[] parts = [.. ids.Split('_').Select(static id => int.TryParse(id, out int number) ? AvatarManager.AvatarShopSetMaster.GetAvatarMasterFromId(number) : null)];
        // Both of the first two must be found, or no tile is added. Further ones are ignored.
        if (parts is [{ } player, { } opponent, ..]) Body.Put(new UiAcross(Tile(player, FigurePictures.BlueGround), Tile(opponent, FigurePictures.WarmGround)), 20);

        static Node Tile(AvatarMaster part, SkiaSharp.SKColor ground)
        {
            var tile = new Picture(0, 0, 280, 172, (canvas, box) => canvas.FillRound(box, 14, ground));
            tile.Add(new AvatarGachaItem(62, 8, 156, 156).Initialize(part));
            return tile;
        }
    }
}
