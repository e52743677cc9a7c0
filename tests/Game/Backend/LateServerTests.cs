/*
 * Starts games whose server is away or slow to answer, and checks that the account is made later,
 * once, and that what depends on it still works. In one test the server comes back before the
 * player does something that needs the account; in the other the answer to the registration is
 * held back until the title is showing. Both end by comparing the game's own identifier with the
 * accounts on the server.
 */
using Shogi.Game.Backend;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Game.Tests.Account;
using Shogi.Game.Tests.Online;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Backend;

/// <summary>New players whose server is up, or answers, only after they have come to the title.</summary>
public sealed class LateServerTests : GameTest
{
    [Theory]
    [InlineData("title")]
    [InlineData("start")]
    [InlineData("presents")]
    [InlineData("transfer")]
    [InlineData("deletion")]
    public void WhateverNeedsTheAccountGetsOneAsSoonAsTheServerIsUp(string need)
    {
        Server.Away = true;
        using var game = Start(Searching.Member());
        // The screen is reached while the server is still away, so it opens without an account and
        // the step that follows has to get one.
        if (need == "start") game.ToLobby();
        else if (need is "transfer" or "deletion") game.App.Scenes.Load(Scene.Setting);
        game.Wait(.5);
        // An empty identifier proves that no account was made before the server came up.
        Assert.Equal("", SaveData.GenerateId);
        Server.Away = false;
        switch (need)
        {
            case "title":
                game.App.Scenes.Load(Scene.Title);
                game.Settle();
                Assert.NotEmpty(DailyMissionManager.dailyMissionDtos);
                break;
            case "start":
                game.Tap("setup.start");
                game.UntilWaiting();
                break;
            case "presents":
                game.Tap("present.title");
                game.WaitFor(() => game.Shows("present.get"), 3, "the welcome present");
                break;
            case "transfer":
                game.Register();
                Assert.True(game.Shows("transfer.registered.home"));
                break;
            default:
                game.OpenInSettings("deletion.ask");
                game.Tap("deletion.ok");
                game.WaitFor(() => game.Shows("deletion.requested"), 3, "the answer");
                break;
        }
        game.Settle();
        // Comparing the whole list also catches a second account, which would appear if two parts
        // of the game each registered the player.
        Assert.Equal([SaveData.GenerateId], Server.Query<string>("select generate_id from accounts"));
    }

    /// <summary>The title doesn't wait that long.</summary>
    [Fact]
    public void ASlowRegistrationCostsTheFirstTitleNeitherEventsNorMissions()
    {
        TaskCompletionSource answers = new();
        // This is asked for each connection: one that leaves before the title hangs until
        // SetResult, while one made on the title goes straight through.
        Connection.Departure = () => App.Current.Scenes.Active == Scene.Title ? Task.CompletedTask : answers.Task;
        using var game = Launch(KnownPlayer());
        // The driver's own steps would wait for the answer.
        while (game.App.Clock.RealTime < 13) game.App.Step(.05);
        // The title is reached within 13 seconds although the registration is still unanswered.
        Assert.Equal((Scene.Title, ""), (game.App.Scenes.Active, SaveData.GenerateId));
        answers.SetResult();
        game.Settle();
        game.Wait(1);
        // The missions must be there without the title being loaded again.
        Assert.NotEmpty(DailyMissionManager.dailyMissionDtos);
        Assert.Equal([SaveData.GenerateId], Server.Query<string>("select generate_id from accounts"));
    }
}
