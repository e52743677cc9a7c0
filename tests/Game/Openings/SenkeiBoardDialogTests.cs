/*
 * Checks the dialog that describes one formation: its texts in three languages, an id it does not
 * know, and a developer's steps through the table. A test brings a game to the title, then Open
 * adds a new dialog to the scene's root and opens it on an id. What the dialog reports to the
 * server is read back from the history.
 */
using Shogi.Game.Openings;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Openings;

public class SenkeiBoardDialogTests : GameTest
{
    [Theory]
    [InlineData(0, 5, "右四間飛車", "4八飛", "20手")]
    [InlineData(1, 5, "Right Fourth File Rook", "R-4h", "20 Moves")]
    [InlineData(1, 48, "Bishop Exchange", "+B-3c", "16 Moves")]
    [InlineData(2, 48, "角交换", "3三马", "16手")]
    [InlineData(2, 201, "金矢仓", "仅局面", "50手")]
    public void ItTellsNameTriggerAndLimit(int language, int id, string name, string trigger, string limit)
    {
        using var game = AtTheTitle(language);
        var dialog = Open(game, id);
        Assert.All([name, $"ID：{id}", trigger, limit], text => Assert.Contains(text, game.Texts()));
        Assert.False(game.Shows("opening.steps"));
        game.Tap("common.close");
        Assert.False(dialog.IsOpen);
    }

    [Fact]
    public void AnUnknownIdOpensNothing()
    {
        // The expected message is registered before the dialog looks up 217 and fails to find it.
        ExpectErrors("該当する戦型が見つかりません：217");
        using var game = AtTheTitle();
        Assert.False(Open(game, 217).IsOpen);
    }

    [Theory]
    [InlineData(201, "opening.previous", "opening.next", 202)]
    [InlineData(66, "opening.next", "opening.previous", 68)]
    public void ADeveloperStepsThroughTheTableAndNotPastItsEnds(int id, string outwards, string inwards, int neighbour)
    {
        using var game = AtTheTitle();
        Developer.DebugMode = true;
        var dialog = Open(game, id);
        // The table keeps an order of its own, not that of the ids: 201 stands first with 202
        // after it, and 66 last with 68 before it. A step outwards therefore leaves the id as it
        // was.
        game.Tap(outwards);
        Assert.True(game.Shows($"ID：{id}"));
        game.Tap(inwards);
        Assert.True(game.Shows($"ID：{neighbour}"));
        // The same button that stands for the steps also puts them away.
        game.Tap("opening.steps");
        Assert.False(game.Shows(inwards));

        // Only what was opened is reported, and that once.
        dialog.Open(id);
        Assert.Equal([$"{id}"], Server.History("InsertCheckSenkeiHistory", "senkei_id"));
    }

    private static Headless AtTheTitle(int language = 0)
    {
        var profile = KnownPlayer();
        profile.SetInt("LanguageKeySave", language);
        var game = Start(profile);
        game.WaitForScene(Scene.Title);
        return game;
    }

    private static SenkeiBoardDialog Open(Headless game, int id)
    {
        var dialog = game.App.Scenes.Root!.Add(new SenkeiBoardDialog());
        dialog.Open(id);
        game.Wait(.3);
        return dialog;
    }
}
