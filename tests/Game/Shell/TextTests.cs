/*
 * Checks the table of texts and the choice of language. The first test reads the game's real
 * texts, the second feeds made-up lines to provoke faults, and the third sets a saved choice and a
 * system language and looks at what wins.
 */
using System.Text.RegularExpressions;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class TextTests : GameTest
{
    [Fact]
    public void EveryKeyStandsOnceInThreeLanguages()
    {
        var table = TextTable.Load(Assets.PathOf("texts"));
        Assert.Empty(table.Faults);
        // A number that one language leaves out is usually a slip, and one too many fails on the screen.
        Assert.Empty(table.Rows.Where(static row => row.Value.Select(Places).Distinct().Count() > 1).Select(static row => row.Key));

        // Reduces a text to its distinct placeholders in order: "{1} of {0}, {1}" becomes "{0{1",
        // so languages may reorder or repeat them.
        static string Places(string text) => string.Concat(Regex.Matches(text, @"\{\d").Select(static place => place.Value).Distinct().Order(StringComparer.Ordinal));
    }

    [Fact]
    public void TheTableFindsItsFaults()
    {
        var table = new TextTable();
        table.Read("a.tsv", ["# remark", "", "a.one\t一\tone\t一", "a.two\t二\\n行\ttwo"]);
        table.Read("b.tsv", ["a.one\t一\tone\t一"]);
        Assert.Equal(["a.tsv: a.two needs three texts", "b.tsv: a.one stands twice"], table.Faults);
        // The faulty row is still kept for the texts it has, and its written \n has become a line
        // break.
        Assert.Equal("二\n行", table.Find("a.two", Language.LANGUAGE.Japanese));
        Assert.Equal(("", ""), (table.Find("a.two", Language.LANGUAGE.Chinese), table.Find("none", Language.LANGUAGE.English)));
    }

    [Theory]
    [InlineData(-1, "ja", Language.LANGUAGE.Japanese)]
    [InlineData(-1, "zh", Language.LANGUAGE.Chinese)]
    [InlineData(-1, "de", Language.LANGUAGE.English)]
    [InlineData(1, "ja", Language.LANGUAGE.English)]
    [InlineData(7, "ja", Language.LANGUAGE.Japanese)]
    public void TheChoiceComesBeforeTheDesktop(int saved, string system, Language.LANGUAGE expected)
    {
        using var game = new Headless(new SceneRegistry());
        SaveData.Open(game.App.Preferences);
        // Only a saved number that stands for a language wins over the system: 1 does, while -1
        // and 7 fall back to it.
        SaveData.LanguageKey = saved;
        Language.System = system;
        Language.SetLanguage();
        Assert.Equal(expected, Language.NowLanguage);
        Assert.Equal((TextLanguage)expected, Fonts.Language);
    }
}
