using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Server.Tests;
using Shogi.Stage;

namespace Shogi.Game.Tests.Online;

/// <summary>The way from the title to an opponent.</summary>
internal static class Searching
{
    /// <summary>Has a name, has accepted the terms, and is rated as given.</summary>
    public static Profile Member(int rate = 250, int language = 0)
    {
        var profile = GameTest.KnownPlayer();
        profile.SetText("RankingUserNameSave", "あおい");
        profile.SetInt("TermsOfServiceCheckSave", 1);
        profile.SetInt("OnlineRateSave", rate);
        profile.SetInt("OnlineRankSave", MyPageData.RateToRankIndex(rate));
        profile.SetInt("LanguageKeySave", language);
        return profile;
    }

    /// <summary>The check's server as one that others can come to.</summary>
    public static Profile Abroad(this Profile profile)
    {
        profile.SetText("ServerSave", GameTest.Server.Running.Address.ToString().TrimEnd('/'));
        return profile;
    }

    public static Headless InLobby(Profile? profile = null)
    {
        var game = GameTest.Start(profile ?? Member());
        game.ToLobby();
        return game;
    }

    public static void ToLobby(this Headless game)
    {
        game.WaitForScene(Scene.Title);
        game.Tap("title.online");
        game.WaitForScene(Scene.NormalTikyokuSetup);
        game.Settle();
    }

    public static void Enter(this Headless game, string field, string text)
    {
        game.Tap(field);
        game.Type(text);
    }

    public static ScriptedPlayer Other(string name = "Haru", int rate = 250) =>
        GameTest.Server.Do(server => ScriptedPlayer.Register(server.Address, name, MyPageData.RateToRankIndex(rate), rate));

    /// <summary>Lets frames pass, no faster than a hub can follow, until something is true.</summary>
    public static void Until(this Headless game, Func<bool> holds)
    {
        for (long end = Environment.TickCount64 + 30_000; !holds(); game.Step())
        {
            if (Environment.TickCount64 > end) Assert.Fail($"Waited in vain; the match is {OnlineManager.Match?.State}, on the screen: {string.Join(" | ", game.Texts())}");
            Thread.Sleep(2);
        }
    }

    /// <summary>The other player does something while the game goes on.</summary>
    public static void Meanwhile(this Headless game, Func<Task> other)
    {
        var task = Task.Run(other);
        game.Until(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    public static void Until(this Headless game, MatchState state) => game.Until(() => OnlineManager.Match?.State == state);

    public static void UntilWaiting(this Headless game)
    {
        game.Until(() => game.App.Scenes.Active == Scene.OnlineGame);
        game.WaitForScene(Scene.OnlineGame);
        Assert.Equal((MatchState.Waiting, ""), (OnlineManager.Match!.State, SaveData.RoomIdSave));
    }
}
