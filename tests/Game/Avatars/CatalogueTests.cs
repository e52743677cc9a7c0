/*
 * Checks the tables of avatar parts and shop sets, and the text form in which an avatar is saved.
 * The first tests pin down the built-in tables: prices, numbers, names and what sets and default
 * avatars are made of. The next ones read texts with AvatarLoad and write them back with ToText.
 * The last ones look for a reward not yet owned, which depends on the saved purchases, and swap
 * the tables with Replace.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using static Shogi.Game.Avatars.AvatarManager;

namespace Shogi.Game.Tests.Avatars;

public class CatalogueTests : GameTest
{
    /// <summary>
    /// Written as price:count, in order of price; a price without parts does not appear. The counts
    /// of these categories add up to 732, the size of the whole table, so a new part changes a
    /// number here and in the tests that name 732.
    /// </summary>
    [Theory]
    [InlineData(AvatarCategory.Hair, "-1:49 0:4 5:21 6:54 7:64 8:68 9:8")]
    [InlineData(AvatarCategory.Face, "-1:8 0:2 5:22 6:12")]
    [InlineData(AvatarCategory.Head, "0:2 5:6 7:2 8:2")]
    [InlineData(AvatarCategory.Body, "-1:63 0:4 15:6 16:12 17:8 18:16 19:2 20:10 21:2 22:6 24:6")]
    [InlineData(AvatarCategory.Accessory1, "0:2 5:4 6:2 7:3 8:1 10:1")]
    [InlineData(AvatarCategory.Accessory2, "-1:18 0:2 5:24 6:6 7:4 8:1")]
    [InlineData(AvatarCategory.Decoration, "-1:34 0:2 3:2 5:2 7:2 10:3 12:3 13:4 14:1 15:8")]
    [InlineData(AvatarCategory.Food, "-1:37 0:2 5:12 10:22")]
    [InlineData(AvatarCategory.Cushion, "-1:11 0:2 5:7 6:5 7:15 8:6")]
    [InlineData(AvatarCategory.WholeBody, "-1:24")]
    [InlineData(AvatarCategory.Effect, "-1:1")]
    public void SoManyPartsHaveEachPrice(AvatarCategory category, string counts) =>
        Assert.Equal(counts, string.Join(' ', AvatarMasterList.Where(row => row.Category == category).CountBy(static row => row.price).OrderBy(static pair => pair.Key)
            .Select(static pair => $"{pair.Key}:{pair.Value}")));

    [Fact]
    public void EveryPartHasItsOwnNumbersAndThreeLanguages()
    {
        // A row that repeats an id or a pair of category and number drops out, and the count falls
        // below 732.
        Assert.Equal(732, AvatarMasterList.DistinctBy(static row => row.id).DistinctBy(static row => (row.category, row.categoryID)).Count());
        Assert.All(AvatarMasterList, static row =>
        {
            // Only printable ASCII and line breaks.
            Assert.Matches(@"^[ -~\n]+$", row.nameEN);
            Assert.Matches(@"[\p{IsHiragana}\p{IsKatakana}\p{IsCJKUnifiedIdeographs}]", row.name);
            // At least one ideograph, and neither kana nor small Latin letters, which would hint
            // at a name left in Japanese or English. Capitals and digits may stand.
            Assert.Matches(@"^[^\p{IsHiragana}\p{IsKatakana}a-z]*\p{IsCJKUnifiedIdeographs}[^\p{IsHiragana}\p{IsKatakana}a-z]*$", row.nameCN);
        });
    }

    [Theory]
    [InlineData("Hair_12", "Hair 12")]
    [InlineData("armor_Blie", "Armor Blue")]
    [InlineData("Acc2_1", "Accessory 1")]
    [InlineData("FacePaint2", "Face paint 2")]
    [InlineData("Hanten\n_Yellow", "Hanten Yellow")]
    [InlineData("Spring kimono(Red)", "Spring kimono (Red)")]
    [InlineData("Hairstyle with 7-3 parting", "Hairstyle with 7-3 parting")]
    public void AWorkingNameIsShownAsWords(string stored, string shown)
    {
        var player = KnownPlayer();
        // Set before the start, so that the game comes up in English and GetNameInOneLine takes
        // the English name.
        player.SetInt("LanguageKeySave", 1);
        using var game = Start(player);
        Assert.Equal(shown, AvatarMasterList.First(row => row.nameEN == stored).GetNameInOneLine());
    }

    [Fact]
    public void SetsCanBeBoughtAndWornAndSoCanTheDefaults()
    {
        Assert.Equal([22, 23, 21, 19, 20, 17, 18, 15], AvatarShopSetMasterList.Select(static set => set.id));
        // A part that is not in the table would be null here and fail the test with an exception.
        Assert.All(AvatarShopSetMasterList, static set => Assert.All(set.avatarMasterList, part => Assert.True(part!.price >= 0 && (part.sex == 0 || part.sex == set.sex))));
        foreach (var avatar in AvatarDataDefaultList.Take(2))
            Assert.Equal(9, AvatarMasterList.Count(row => row.price == 0 && avatar.GetAvatarCategoryID(row.Category) == row.categoryID));
    }

    /// <summary>
    /// The text holds eleven numbers, each followed by an underscore. Whatever comes after the
    /// eleventh is dropped, even if it is no number. The last two may be missing or empty and then
    /// become -1 and 0: nine numbers for sex type 3 come back with "-1_0_" added.
    /// </summary>
    [Theory]
    [InlineData("", 0, "11_2_6_5_0_0_1_1_1_-1_0_")]
    [InlineData(null, 1, "11_2_6_5_0_0_1_1_1_-1_0_")]
    [InlineData("", 2, "1_1_1_1_0_0_1_1_1_-1_0_")]
    [InlineData("", 7, "11_2_6_5_0_0_1_1_1_1_0_")]
    [InlineData("1_2_3_4_5_6_7_8_9_10_11_12_x", 1, "1_2_3_4_5_6_7_8_9_10_11_")]
    [InlineData("11_2_6_5_0_0_1_1_1_", 3, "11_2_6_5_0_0_1_1_1_-1_0_")]
    [InlineData("11_2_6_5_0_0_1_1_1_3", 1, "11_2_6_5_0_0_1_1_1_3_0_")]
    [InlineData("11_2_6_5_0_0_1_1_1__2_", 1, "11_2_6_5_0_0_1_1_1_-1_2_")]
    public void TextsAreRead(string? text, int sexType, string read)
    {
        // Changes what the first call returned. The second call must not see the 99, so a load may
        // not hand out a shared default.
        AvatarLoad(text, sexType).hair = 99;
        Assert.Equal(read, AvatarLoad(text, sexType).ToText());
    }

    /// <summary>
    /// Too few numbers, a letter among them, and a number one above the largest int. One bad field
    /// gives up the whole text, not just that field.
    /// </summary>
    [Theory]
    [InlineData("11_2_6_5")]
    [InlineData("11_x_6_5_0_0_1_1_1_-1_0_")]
    [InlineData("11_2_6_5_0_0_1_1_2147483648_")]
    public void AnUnreadableTextGivesTheDefault(string text)
    {
        ExpectErrors("An avatar can't be read");
        Assert.Equal(AvatarDataDefaultList[1], AvatarLoad(text, AvatarSex.Female));
    }

    [Fact]
    public void EveryCategoryHasItsOwnField()
    {
        var avatar = AvatarLoad("", 1);
        // The full index is the id of the part's row in the table. Effect 0 and HairSub have no
        // row and give 0.
        Assert.Equal((50, 0, 0), (avatar.GetAvatarFullIndex(AvatarCategory.Accessory1), avatar.GetAvatarFullIndex(AvatarCategory.Effect), avatar.GetAvatarFullIndex(AvatarCategory.HairSub)));
        // Different values show a mix-up between two fields. HairSub, second in the enum, takes
        // nothing: its 21 is missing from the text and it reads back as -1.
        foreach (var category in Enum.GetValues<AvatarCategory>()) avatar.SetAvatarCategoryID(category, 20 + (int)category);
        Assert.Equal("20_22_23_24_25_26_27_28_29_30_31_", avatar.ToText());
        Assert.Equal([20, -1, 22, 23, 24, 25, 26, 27, 28, 29, 30, 31], Enum.GetValues<AvatarCategory>().Select(avatar.GetAvatarCategoryID));
    }

    [Fact]
    public void TheFirstRewardThatIsNotOwnedIsFound()
    {
        using var game = Start(KnownPlayer());
        // 999 is in no row and is passed over, both here and when nothing else is left.
        Assert.Equal(653, GetShishiodoshiAvatarCheck([999, 653, 654])?.id);
        SaveData.OnlineIconBuyRecord(10, 1, 1);
        Assert.Equal(654, GetShishiodoshiAvatarCheck([999, 653, 654])?.id);
        Assert.Null(GetShishiodoshiAvatarCheck([999, 653]));
    }

    [Fact]
    public void TheServersTablesReplaceTheOwnUnlessTheyAreEmpty()
    {
        Replace([], []);
        Assert.Equal((732, 8), (AvatarMasterList.Count, AvatarShopSetMasterList.Count));

        // Both new rows keep category and number of this one and differ in id, so it can be seen
        // which of the two a lookup returns.
        var hair = GetAvatarMaster(AvatarCategory.Hair, 11)!;
        Replace([hair with { id = 900 }, hair with { id = 901, sex = 2 }], new[] { 901 }.Select(static id => new AvatarShopSetMaster(1, id, 11, 0, 0, 0, 0, "", "", "", 1, 10)));
        // A part of the set without a row in the new table stays in its place as null.
        Assert.Equal([901, null, null, null, null, null], AvatarShopSetMasterList.Single().avatarMasterList.Select(static part => part?.id));
        // Of two rows for one part, drawing takes the first and the avatar's own questions the last.
        Assert.Equal((900, 901, 2),
            (GetAvatarMaster(AvatarCategory.Hair, 11)!.id, AvatarLoad("", 1).GetAvatarFullIndex(AvatarCategory.Hair), AvatarData.GetAvatarSexType(AvatarCategory.Hair, 11)));
    }
}
