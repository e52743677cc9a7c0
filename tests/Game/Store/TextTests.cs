/*
 * Checks the conversions between values and text that saved data depends on: dates, joined lists,
 * serialized records, version numbers, the installation id and text files. The stress lies on
 * results that don't change with the desktop's culture and on input that is empty, null or
 * damaged. Tests that change static state, such as the culture or the base folder, put it back in
 * a finally block.
 */
using System.Globalization;
using MessagePack;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Store;

public class TextTests : GameTest
{
    [Theory]
    [InlineData("de-DE")]
    [InlineData("fr-FR")]
    [InlineData("ar-SA")]
    [InlineData("ja-JP")]
    public void DatesAreTheSameOnEveryDesktop(string culture)
    {
        var before = CultureInfo.CurrentCulture;
        // These cultures differ in calendar, date separator, decimal sign or minus sign, each of
        // which could leak into saved text.
        CultureInfo.CurrentCulture = new CultureInfo(culture);
        try
        {
            var date = new DateTime(2024, 3, 5, 9, 7, 2);
            Assert.Equal("2024/03/05 09:07:02", date.ToPattern());
            Assert.Equal("2024年3月5日 09:07:02", date.ToFullDateTimePattern());
            // Joined dates have no leading zero in the hour, unlike ToPattern, so reading has to
            // accept both forms.
            Assert.Equal("2024/03/05 9:07:02_3_0.5", StringHandler.JoinDatasToUnderBar<object>([date, 3, .5]));
            foreach (var text in new[] { "2024/03/05 09:07:02", "2024/03/05 9:07:02" }) Assert.Equal(date, DateTimeConverter.StringToDateTime(text));
            foreach (var text in new[] { "0001/01/01 0:00:00", "letters", "", null }) Assert.Equal(default, DateTimeConverter.StringToDateTime(text));
            SaveData.UserKifuRecord(-3, "odd");
            // The key needs a plain minus sign, or the record couldn't be found under another
            // culture.
            Assert.True(SaveData.Store.Has("UserKifuSave-3"));
        }
        finally
        {
            CultureInfo.CurrentCulture = before;
        }
    }

    [Fact]
    public void ListsComeApartAndTogether()
    {
        // The empty piece between the two underscores becomes 0 and keeps the later numbers in
        // place.
        Assert.Equal([1, 0, 2], StringHandler.ConvertStringArrayIntoIntArray(StringHandler.SplitDatasByUnderBar("1__2")));
        Assert.Equal([""], StringHandler.SplitDatasByUnderBar(""));
        Assert.Equal([1, 2, 3], TypeConverter.ParseStringToIntList("1,2,3", ','));
        // One bad piece empties the whole list: "1,2,x" doesn't give 1 and 2.
        foreach (var text in new[] { "1,2,x", "1,,2", "", null }) Assert.Empty(TypeConverter.ParseStringToIntList(text, ','));
        Assert.Equal(("1,2,3", "", ""), (TypeConverter.ParseIntListToString([1, 2, 3], ','), TypeConverter.ParseIntListToString([], ','), TypeConverter.ParseIntListToString(null, ',')));
        Assert.Equal(["abc", "def", "g"], "abcdefg".SubstringAtCount(3));
        Assert.Empty("".SubstringAtCount(3));
    }

    [Fact]
    public void RecordsFitIntoTexts()
    {
        int?[] record = [1, null, 70000];
        Assert.Equal(record, StringFormat.Deserialize<int?[]>(StringFormat.Serialize(record)));
        Assert.Empty(StringFormat.StringToBytes(StringFormat.BytesToString([])));

        DataConverter.Save("k", new int?[] { 1, null, 5 });
        // The text lists the MessagePack bytes in decimal: 147 opens an array of three, 192 is
        // null, and 1 and 5 stand for themselves.
        Assert.Equal("147,1,192,5", SaveData.Store.GetCache("k"));
        Assert.Equal([1, null, 5], DataConverter.Load<int?[]>("k")!);
        // Damage shows at two stages. The x fails while the text is turned into bytes, whereas 147
        // alone is a valid byte that promises three elements and delivers none.
        SaveData.Store.SetCache("k", "147,x");
        Assert.Throws<FormatException>(() => DataConverter.Load<int?[]>("k"));
        SaveData.Store.SetCache("k", "147");
        Assert.Throws<MessagePackSerializationException>(() => DataConverter.Load<int?[]>("k"));
        DataConverter.Reset("k");
        Assert.Null(DataConverter.Load<int?[]>("k"));
    }

    /// <summary>
    /// Parts compare as numbers, so 1.10 is above 1.9, and with equal parts the longer version is
    /// higher. A letter against a number gives -2, yet "a" against an empty text gives 1.
    /// </summary>
    [Theory]
    [InlineData("1.10", "1.9", 1)]
    [InlineData("2.0", "2.0", 0)]
    [InlineData("1.2", "1.2.0", -1)]
    [InlineData("1.2.1", "1.2", 1)]
    [InlineData("", "1.0", -1)]
    [InlineData("1.a", "1.0", -2)]
    [InlineData("a", "", 1)]
    [InlineData(null, "", 0)]
    public void VersionsCompareByTheirNumbers(string? target, string compare, int expected) =>
        Assert.Equal(expected, VK.ApplicationExtensions.CompareVersion(target, compare));

    [Fact]
    public void InstallationKeepsItsId()
    {
        var id = DeviceIdentifierCustom.DeviceIdentifier;
        Assert.NotEmpty(id);
        // The second read must return the stored id instead of making a new one.
        Assert.Equal((id, id), (DeviceIdentifierCustom.DeviceIdentifier, SaveData.Store.GetText("AnalyticsDeviceIdentifierSave")));
    }

    [Fact]
    public void TextFilesAreReplacedAsAWhole()
    {
        ExpectErrors("フォルダ作成失敗");
        var (before, folder) = (VK.FileExtensions.BasePath, Directory.CreateTempSubdirectory("texts"));
        try
        {
            VK.FileExtensions.BasePath = folder.FullName;
            VK.FileExtensions.WriteTextFile("sub/log", "a longer text");
            // Both names mean the same file, with or without the extension.
            VK.FileExtensions.WriteTextFile("sub/log.txt", "駒");
            Assert.Equal(("駒", ""), (VK.FileExtensions.ReadTextFile("sub/log"), VK.FileExtensions.ReadTextFile("none")));
            // The character takes three bytes in UTF-8, so this rules out a byte order mark as
            // well as a rest of the longer text.
            Assert.Equal(3, new FileInfo(Path.Combine(folder.FullName, "sub", "log.txt")).Length);
            // A folder can't be made below a file, and the result is null instead of an exception.
            Assert.Null(VK.FileExtensions.CreateFile(Path.Combine(folder.FullName, "sub", "log.txt", "below a file")));
        }
        finally
        {
            VK.FileExtensions.BasePath = before;
            folder.Delete(recursive: true);
        }
    }
}
