/*
 * Runs the developer tools of the title screen one by one in a headless game, then follows a
 * stored game through the problem set-up until it is solved. Both tests begin with AsDeveloper,
 * which sends the debug command for the player's account and restarts the game.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Tests.Tsume;
using Shogi.Game.Tsume;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class DeveloperTests : GameTest
{
    [Fact]
    public void EveryToolOfTheTitleRunsWithoutAnError()
    {
        using var game = AsDeveloper();
        // The search for mates takes minutes, and has a check of its own.
        foreach (var tool in DeveloperTools.All.Where(static tool => tool.Text() is not ("Crash" or "CPUvsCPU OFF" or "Find the mates of the collection's games")))
        {
            string name = tool.Text();
            tool.Run();
            game.Wait(1);
            if (name == "Own every part of an avatar") Assert.All(AvatarManager.AvatarMasterList, static part => Assert.True(part.IsOwned));
            if (name == "Review a built-in game") Assert.Equal(Scene.KansouGame, game.App.Scenes.Active);
            // A tool may lead to another scene, as the review does with KansouGame, so the title
            // is loaded again before the next one runs.
            game.App.Scenes.Load(Scene.Title);
            game.Wait(.3);
        }
        Assert.False(Developer.DebugMode);
    }

    [Fact]
    public void APlayedGameBecomesAProblemThatCountsForNothing()
    {
        using var game = AsDeveloper();
        // The row takes its account id from the accounts table and gets the fixed id 9000, the
        // number typed in below.
        Server.Execute("insert into history (id, account_id, action, at, fields) select 9000, id, 'InsertKifu2', 0, @fields from accounts",
            new { fields = $$"""{"kifu":"{{StageManager.GetTutorialTumeshogiData().kifu}}"}""" });
        SceneChanger.SceneChangeStart(Scene.TumeshogiSetUp);
        game.WaitForScene(Scene.TumeshogiSetUp);
        Ask("9000", "200", "3");
        game.Wait(1);
        Assert.Equal(Scene.TumeshogiSetUp, game.App.Scenes.Active);
        // The same press that stayed on the set-up with 200 in the second field brings a board
        // with 104.
        game.NextBoard(() => Ask("9000", "104", "3"));
        game.Solve();
        Assert.Equal((true, 0), (Solving.Problem.Solved, SaveData.TsumeClearCount));

        void Ask(params string[] numbers)
        {
            // Zip pairs fields and numbers in tree order and stops at the shorter of the two.
            foreach (var (field, number) in game.All<UiTextField>().Zip(numbers)) field.Text = number;
            game.Tap("Play");
        }
    }

    private static Headless AsDeveloper()
    {
        var game = Start(KnownPlayer());
        Server.Command("debug", SaveData.GenerateId, "on");
        return Restart(game);
    }
}
