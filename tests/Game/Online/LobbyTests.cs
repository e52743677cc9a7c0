/*
 * Runs the whole game without hands against a test server and follows a player from the title or
 * the lobby to a search. Each check puts saved values or server settings in place, taps and types
 * as a player would, and then looks at the dialogs shown, the saved data or the match. The order
 * matters: what is set before the game starts is met at the title, what is set after InLobby only
 * at the search.
 */
using Shogi.Game.Account;
using Shogi.Game.Backend;
using Shogi.Game.Online;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;
using static Shogi.Game.Tests.Online.Searching;

namespace Shogi.Game.Tests.Online;

/// <summary>The choices of the lobby, and the gates before a search.</summary>
public class LobbyTests : GameTest
{
    /// <summary>What stands in the way, in the order of the gates, and the dialog that says so. The title doesn't ask for the terms.</summary>
    [Theory]
    [InlineData(true, "locked closed old nameless", "title.penalty")]
    [InlineData(true, "closed old nameless", "title.maintenance")]
    [InlineData(true, "unknown nameless", "title.maintenance")]
    [InlineData(true, "old nameless", "title.update")]
    [InlineData(true, "nameless", "name.title")]
    [InlineData(true, "terms", "online.noline")]
    [InlineData(false, "locked closed", "title.penalty")]
    [InlineData(false, "terms", "online.terms")]
    [InlineData(false, "", "online.noline")]
    public void TheFirstGateThatIsShutSaysWhy(bool fromTitle, string hurdles, string dialog)
    {
        // Looks for the word anywhere in the text, so no hurdle's name may be part of another's.
        bool Has(string hurdle) => hurdles.Contains(hurdle, StringComparison.Ordinal);
        var profile = KnownPlayer();
        profile.SetInt("TitleGameButtonTypeSave", fromTitle ? 0 : 1);
        profile.SetInt("OnlineMaintenanceSave", Has("closed") ? 1 : 0);
        // The game counts as old when the server's version is one above its own.
        profile.SetInt("OnlineServerVersionSave", SaveData.OnlineLocalVersion + (Has("old") ? 1 : 0));
        // The lock is set in every case and only its end differs: "abc" is no date and must not
        // lock anyone out.
        profile.SetInt("OnlineDisconnectLockSave", 1);
        profile.SetText("OnlineDisconnectUnLockDateSave", Has("locked") ? "2999/01/01 00:00:00" : "abc");
        profile.SetText("VK.User.GenerateId.Key", Has("unknown") ? "" : "me");
        profile.SetText("RankingUserNameSave", Has("nameless") ? "" : "あおい");
        profile.SetInt("TermsOfServiceCheckSave", Has("terms") ? 0 : 1);
        TitleState.OnlineForceStart = true;
        // With the server away, a player who passes all the gates ends at "online.noline", which
        // proves that none of them held him up.
        Server.Away = true;
        using var game = Start(profile);
        // From the title the forced start leads on by itself; from the lobby the player has to
        // press start.
        if (!fromTitle) game.Tap("setup.start");
        game.WaitFor(() => game.Shows(dialog), 3, dialog);
        // Only a wrong clock can have set such an end, and no lock is longer than 300 hours.
        Assert.Equal((false, Has("locked")), (TitleState.OnlineForceStart, game.Shows("12:12:00:00")));
    }

    [Fact]
    public void ARefusedNameSaysWhyAndAGoodOneGoesOnToTheFriendsRoom()
    {
        using var game = InLobby(KnownPlayer());
        game.Tap("online.friend");
        game.Enter("friend.guest", "abc");
        // Three characters are too few: the hint shows and the button is off until the fourth is
        // typed.
        Assert.True(game.Shows("355") && !game.Find<UiButton>("online.friend.enter").Enabled);
        game.Type("d");
        game.Tap("online.friend.enter");
        game.Tap("name.ok");
        // Both complaints show at once, the empty name and the terms not yet accepted.
        Assert.True(game.Shows("name.empty") && game.Shows("online.terms.needed"));
        game.Tap("online.terms");
        game.Tap(game.Find<NameDialog>().Tree().OfType<UiTextField>().Single());
        game.Type("a#");
        game.Tap("name.ok");
        Assert.True(game.Shows("name.forbidden"));
        // The terms are ticked by now, but nothing is saved as long as the name is refused.
        Assert.Equal(("", 0), (SaveData.UserName, SaveData.TermsOfServiceCheck));
        // End puts the cursor behind the "#", so that Backspace takes just this character and
        // leaves "a".
        game.Press(Key.End);
        game.Press(Key.Backspace);
        game.Tap("name.ok");
        game.UntilWaiting();
        Assert.Equal(("a", 1, "abcd"), (SaveData.UserName, SaveData.TermsOfServiceCheck, OnlineManager.Match!.FriendPassword));
        // At home the friend can't come.
        game.WaitFor(() => game.Shows("online.home"), 3, "the way to others");
    }

    [Fact]
    public void AServerThatWantsASignInAsksOnceAndTurnsABlockedPlayerAway()
    {
        Server.Setting(24, "int5", 1);
        using var game = InLobby();
        // Keeps the key of the sign-in in the check's own data folder. It has to be set before the
        // start that asks for it.
        UserKey.Place = Path.Combine(game.DataFolder, "user.key");
        game.Tap("setup.start");
        game.Wait(.3);
        game.Tap(game.Find<MessageDialog>().Buttons[1]);
        game.UntilWaiting();
        game.Tap("common.cancel");
        game.ToLobby();
        // The player is blocked only after a first search went through. The second start goes to
        // the refusal with no question to answer, so the sign-in was remembered.
        Server.Command("block", SaveData.GenerateId);
        game.Tap("setup.start");
        game.Until(() => game.Shows("online.barred"));
    }

    [Fact]
    public void ABlockedPlayerReadsSoWithoutASignInToo()
    {
        using var game = InLobby();
        Server.Command("block", SaveData.GenerateId);
        game.Tap("setup.start");
        game.Until(() => game.Shows("online.barred.text"));
    }

    [Fact]
    public void AFriendsPasswordDoesNotOutliveARefusal()
    {
        using var game = InLobby();
        // Maintenance shuts the gate in front of the friend's room. Were the friend mode left on,
        // the next ordinary search would still be one for a friend.
        SaveData.OnlineMaintenance = 1;
        OnlineEntry.Friend("abcd", null);
        Assert.False(Matching.FriendMode);
    }

    [Theory]
    [InlineData("int1", 25, 0, "title.update")]
    [InlineData("int2", 1, 0, "title.maintenance")]
    [InlineData("int3", 0, 1, "online.closed")]
    public void WhatTheServerHasClosedSinceTheTitleIsRefusedAtTheSearch(string column, int value, int roomType, string dialog)
    {
        using var game = InLobby();
        // Changed only once the lobby is open, so the title has let the player pass and the search
        // itself has to notice.
        Server.Setting(8, column, value);
        Matching.MatchingRoomType = roomType;
        game.Tap("setup.start");
        game.WaitFor(() => game.Shows(dialog), 3, dialog);
        // The refusal comes before any match is made, so there is none to close.
        Assert.Null(OnlineManager.Match);
    }

    [Theory]
    [InlineData(400, 0, 11)]
    [InlineData(2200, 22, 33)]
    public void TheRangeBeginsAroundTheOwnRankAndFollowsTheWheels(int rate, int low, int high)
    {
        using var game = InLobby(Member(rate));
        Assert.Equal((low, high), (SaveData.MatchingRankMin, SaveData.MatchingRankMax));
        game.Tap(136, 980);
        game.Drag(new SKPoint(392, 870), new SKPoint(392, 870 + 98));
        // The tap and the drag of 98 points together narrow 0 to 11 into 1 to 9, and 22 to 33 into
        // 23 to 31.
        Assert.Equal((low + 1, high - 2), Matching.MatchingRankRange);
        game.App.Input.SetFocus(game.Find<Widget>("rank.to"));
        game.Press(Key.Home);
        // Home sets the upper end to 0, below the lower one. It is saved as chosen, 1 and 0, but
        // the search gets it in order, as "0_1".
        Assert.Equal(((low + 1, 0), $"0_{low + 1}"), ((SaveData.MatchingRankMin, SaveData.MatchingRankMax), Matching.GetMatchingRankRange(0)));
        game.Tap("online.range.reset");
        Assert.Equal((low, high), Matching.MatchingRankRange);
    }

    /// <summary>Ranks 13 and 14 are in band 2; the bands 0 to 3 hold 3, 4, 2 and 6 players.</summary>
    [Theory]
    [InlineData(13, 14, 0, "13_14")]
    [InlineData(14, 13, 1, "0_15")]
    [InlineData(17, 17, 1, "15_33")]
    [InlineData(17, 33, 2, "11_33")]
    [InlineData(0, 99, 1, "0_99")]
    public void ANewSearchTakesInFiveMorePlayersOnEitherSide(int left, int right, int again, string range)
    {
        // From 17 to 33 at the second repeat, ten more are wanted below: band 3 gives 6, band 2
        // makes it 8 and band 1 makes it 12, so the range begins at 11, the lowest rank of band 1.
        // Above there is nobody, and the range runs to its end at 33. At repeat 0 nothing is
        // added.
        Matching.onlineStatusList = [3, 4, 2, 6, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0];
        Matching.SetMatchingRankRange(left, right);
        Assert.Equal(range, Matching.GetMatchingRankRange(again));
    }

    [Fact]
    public void AtHomeTheLobbyNamesTheWayToOthersAndElsewhereWhoIsThere()
    {
        // The first game has to be disposed of before the second starts, hence a block of its own.
        using (var home = InLobby())
        {
            Assert.True(Connection.IsHome && home.Shows("online.home"));
            home.Tap("setup.computer");
            Assert.True(home.Shows("setup.side") && !home.Shows("online.home"));
        }
        Forget();
        using var game = Start(Member(1542).Abroad());
        Server.Execute("insert into hubs values (2, '', 9000000000000000000, 0, '9,0,0,0,0,5,68,74,142,31,0,0,0,0,0')");
        game.ToLobby();
        // 284 is 68 + 74 + 142, three neighbouring bands in the row above. All bands together hold
        // 329, so the lobby counts only a part of them.
        Assert.Contains(Localization.GetText("692", 284), game.Texts());
    }

    [Fact]
    public void AFriendsRoomCanBeEnteredWithTheKeyboardAlone()
    {
        using var game = InLobby();
        TabTo(game.Find<UiButton>("online.friend"));
        game.Press(Key.Enter);
        game.Wait(.3);
        TabTo(game.Find<UiTextField>("friend.guest"));
        game.Type("abcd");
        game.Press(Key.Enter);
        game.UntilWaiting();
        game.Press(Key.Escape);
        game.WaitForScene(Scene.Title);
        game.Step();
        Assert.False(Matching.FriendMode);

        void TabTo(Node node)
        {
            // Twenty presses are the limit, so a node that Tab can't reach fails at the assertion
            // instead of looping for ever.
            for (int presses = 0; presses < 20 && game.App.Input.Focus != node; presses++) game.Press(Key.Tab);
            Assert.Same(node, game.App.Input.Focus);
        }
    }

    [Fact]
    public void ANewTimeRuleSavesItsOwnDefault()
    {
        using var game = InLobby();
        game.Tap("online.friend");
        game.Tap("friend.rule");
        game.Tap("625");
        Assert.Equal(("2_4", 30), (SaveData.Store.GetText("TimeLimitSaveKey"), FriendModeRuleSetting.Rule.TimeNum));
        // Written straight to the store, past the dialog: the rule has to follow the saved text
        // and not a copy of it.
        SaveData.Store.SetText("TimeLimitSaveKey", "0_7");
        Assert.Equal((TimeLimitType.PerOneMovePlus, 10), (FriendModeRuleSetting.Rule.TimeType, FriendModeRuleSetting.Rule.TimeNum));
    }

    [Theory]
    [InlineData(7, 1, true, true)]
    [InlineData(7, 5, true, true)]
    [InlineData(7, 2, true, false)]
    [InlineData(7, 1, false, false)]
    [InlineData(8, 1, true, false)]
    public void CertainWinsInviteToTheLobby(int level, int wins, bool won, bool invited)
    {
        using var game = Start(Member());
        // The wins are logged before the question is put, so their number includes the game just
        // won.
        for (int i = 0; i < wins; i++) TaikyokuLogManager.SetKyokumenLogData(new(Noon, (PlayerType)level, 0, TaikyokuLogData.WIN));
        Assert.Equal(invited, OnlineInductionDialog.Initialize(level, won, static () => true));
        if (!invited) return;
        game.Tap("online.invite.yes");
        game.WaitForScene(Scene.NormalTikyokuSetup);
        Assert.True(game.Shows("online.room"));
        // Saying yes leaves exactly one entry with the server.
        Assert.Equal(["0"], Server.History("InsertOnlineInductionHistory", "pushed_online"));
    }
}
