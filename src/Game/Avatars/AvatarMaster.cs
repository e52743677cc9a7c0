using Shogi.Game.Store;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>One part of the catalogue.</summary>
/// <param name="id">Unique over the whole table: what rewards, sets and the gacha name.</param>
/// <param name="categoryID">Unique in its category: what an avatar and the mark of ownership hold.</param>
/// <param name="sex">One of <see cref="AvatarSex"/>.</param>
/// <param name="subHair">1 when <paramref name="spriteName2"/> is hair behind the head.</param>
/// <param name="price">0 is free, -1 is not for sale.</param>
/// <param name="sub_value">The id of the effect that comes with a whole body.</param>
public sealed record AvatarMaster(
    int id, int category, int categoryID, int sex, int subHair, int price, string name, string nameEN, string nameCN,
    string spriteName1, string spriteName2, int sub_value, int face_pos_x, int face_pos_y)
{
    /// <summary>Where a whole body stands before the offset of its face is taken off, with y up.</summary>
    public static readonly SKPoint DefaultWholeBodyPos = new(0, -95);

    /// <summary>Tickets counted against the price in a purchase that is under way: <c>row with { ticket = 3 }</c>.</summary>
    public int ticket { get; init; }

    public AvatarCategory Category => (AvatarCategory)category;

    /// <summary>The row that takes an accessory or the effect off.</summary>
    public bool IsRemove => categoryID == 0 && Category is AvatarCategory.Accessory1 or AvatarCategory.Accessory2 or AvatarCategory.Effect;

    /// <summary>Bought or won.</summary>
    public bool IsOwned => SaveData.OnlineIconBuyLoad(category, categoryID) != 0;

    public bool MayBeWorn => price == 0 || IsOwned;

    /// <summary>It has a price and isn't owned yet.</summary>
    public bool CanBeBought => price >= 1 && !IsOwned;

    /// <summary>Makes it the player's.</summary>
    public void Own() => SaveData.OnlineIconBuyRecord(category, categoryID, 1);

    /// <summary>The name in the language of now; it may hold a line break.</summary>
    public string GetName() => Language.IsEnglish ? EnglishName.Readable(nameEN) : Language.Pick(name, nameEN, nameCN);

    /// <summary>The name for running text, without its line break.</summary>
    public string GetNameInOneLine() =>
        string.Join(Language.IsEnglish ? " " : "", GetName().Split('\n', StringSplitOptions.TrimEntries));
}
