/*
 * Tests the proofreader that looks over a captured screen, and the spelling check for the texts of
 * a language. The first test puts one card on an otherwise plain page, plants a single slip from a
 * table and expects exactly one finding that contains the slip's key. The other two tests call the
 * spelling check directly, once with chosen strings and once with every row of the localization
 * table.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

public class ProofreaderTests : GameTest
{
    /// <summary>
    /// The key is both the test case and the wording looked for in the finding. An action gets the
    /// card, 400 by 200 with "Title" at 20, 100, and must cause one fault and no second one.
    /// </summary>
    private static readonly Dictionary<string, Action<Node>> Slips = new()
    {
        ["is only"] = static card => card.Add(new UiButton(20, 20, 110, 72, "Unpronounceable")),
        ["is broken inside a word"] = static card => card.Add(new UiParagraph(200, 20, 120, "Unpronounceable")),
        ["has Japanese in it: 対局"] = static card => card.Add(new UiText(20, 40, "対局 1")),
        ["has no glyph for U+10FFFD"] = static card => card.Add(new UiText(20, 40, "a\U0010FFFD")),
        ["is not filled in"] = static card => card.Add(new UiText(20, 40, "{0} wins")),
        ["runs over the edge of UiCard"] = static card => card.Add(new UiParagraph(20, 150, 300, "One\nTwo\nThree")),
        ["runs over the edge of Node"] = static card => card.Parent!.Add(new UiText(660, 600, "Far right")),
        ["runs into \"Title\""] = static card => card.Add(new UiText(60, 100, "Value")),
        ["is faint"] = static card => card.Add(new UiText(20, 40, "Pale", tone: Palette.Washi)),
    };

    public static TheoryData<string> Faults => [.. Slips.Keys];

    [Theory]
    [MemberData(nameof(Faults))]
    public void FindsEachKindOfSlipAndNothingElse(string fault)
    {
        using var game = new Headless(new SceneRegistry());
        SaveData.Open(Dress.All[1].PutOn(new Profile()));
        Language.SetLanguage();
        game.App.Persistent.Add(new UiGround());
        var card = game.App.Persistent.Add(new UiCard(32, 100, 400, 200));
        // The "runs into" slip lands on this text, at 60, 100; the other slips have to stay clear
        // of it.
        card.Add(new UiText(20, 100, "Title"));
        Slips[fault](card);
        using var picture = game.App.Capture();
        // Single fails on a missed slip as well as on a false alarm beside it.
        Assert.Contains(fault, Assert.Single(Proofreader.Read(game.App, picture)), StringComparison.Ordinal);
    }

    [Fact]
    public void JapaneseFormsAreNoChinese()
    {
        Assert.Null(Spelling.Fault("对局", Language.LANGUAGE.Chinese));
        // Only 対 and の are named: 局 is skipped, as it is written the same in Chinese.
        Assert.Equal("has Japanese in it: 対の", Spelling.Fault("対局の", Language.LANGUAGE.Chinese));
    }

    /// <summary>Also those that no page happens to show.</summary>
    [Fact]
    public void EveryTextOfTheTableIsInItsLanguage()
    {
        // The number of the language picks the column of the row. Faults are gathered first, so
        // one run lists them all.
        string[] faults =
        [
            .. from row in Localization.Table.Rows
               from language in Enum.GetValues<Language.LANGUAGE>()
               let fault = Spelling.Fault(row.Value[(int)language], language)
               where fault is not null
               select $"{row.Key} in {language} {fault}",
        ];
        if (faults.Length > 0) Assert.Fail(string.Join('\n', faults));
    }
}
