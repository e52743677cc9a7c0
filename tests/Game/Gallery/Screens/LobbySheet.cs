/*
 * Leads a player through online play up to the start of a game: the lobby, a friend's room, the
 * wait for an opponent and the cards of both sides. Page starts with a dressed member profile,
 * waits for the title, runs the page's action and takes the picture. The helpers build on each
 * other, Result on Waiting and WaitingForFriend on Friend, so a change to one shows on several
 * pages. Most pages prepare the save or the server before they enter the lobby.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Game.Tests.Online;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Online play up to the game: lobby, friends' rooms, the wait, the cards.</summary>
public class LobbySheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("lobby", Crowd),
        Page("lobby-home", static game => game.ToLobby(), home: true),
        Page("lobby-friend", Friend),
        Page("lobby-friend-home", Friend, home: true),
        Page("lobby-barred", static game =>
        {
            // Blocked before the lobby is entered, so that pressing start is refused.
            GameTest.Server.Command("block", SaveData.GenerateId);
            game.ToLobby();
            game.Tap("setup.start");
        }),
        Page("lobby-name", static game =>
        {
            // With the terms not yet accepted, start asks for a name first, and the page goes on
            // to confirm it.
            SaveData.TermsOfServiceCheck = 0;
            game.ToLobby();
            game.Tap("setup.start");
            game.Tap("name.ok");
        }),
        Page("lobby-locked", static game =>
        {
            // Counts on each assignment adding an entry to the log instead of replacing it, so
            // that eight are there when the penalty is worked out.
            for (int i = 0; i < 8; i++) SaveData.OnlineBattleLog = "20_3";
            DisconnectWarning.PenaltySet();
            game.ToLobby();
            game.Tap("setup.start");
        }),
        Page("lobby-waiting", Waiting),
        Page("lobby-waiting-home", static game =>
        {
            game.ToLobby();
            game.Tap("setup.start");
            game.UntilWaiting();
        }, home: true),
        Page("lobby-waiting-friend", WaitingForFriend),
        Page("lobby-waiting-friend-home", WaitingForFriend, home: true),
        Page("lobby-cards", Cards),
        Page("lobby-left", static game =>
        {
            // Resume reads this saved game, so it has to be written first.
            SaveData.GamePauseOnline = "24_1476_0";
            ResumeSequence.Resume();
            game.Wait(2);
        }),
        Page("lobby-counters-debug", static _ =>
        {
            Developer.DebugMode = true;
            new OnlinePlayData().OpenOnce();
        }),
        Page("lobby-waiting-result", Result),
        Page("lobby-waiting-result-lowered", static game =>
        {
            Result(game);
            // Escape lowers the result instead of leaving the wait.
            game.Press(Key.Escape);
            game.Wait(1);
        }),
    ];

    /// <summary>
    /// Ends the practice game played during the wait by resigning it. The cast holds only while the
    /// table runs that waiting game, which Waiting makes sure of.
    /// </summary>
    private static void Result(Headless game)
    {
        Waiting(game);
        var table = game.Component<BoardRunner>();
        ((WaitingGame)table.Game).Resignation();
        game.Wait(4);
    }

    /// <summary>
    /// The row has to be in the table before the lobby is entered and reads its numbers.
    /// </summary>
    private static void Crowd(Headless game)
    {
        GameTest.Server.Execute("insert into hubs values (2, '', 9000000000000000000, 484, '38,22,27,41,46,53,68,74,142,31,19,12,7,3,0')");
        game.ToLobby();
    }

    private static void Friend(Headless game)
    {
        game.ToLobby();
        game.Tap("online.friend");
        game.Enter("friend.host", "さくらもち");
    }

    private static void WaitingForFriend(Headless game)
    {
        Friend(game);
        game.Press(Key.Enter);
        game.UntilWaiting();
    }

    private static void Waiting(Headless game)
    {
        var (me, rival) = (OnlineGames.Me(), OnlineGames.Other("Haru"));
        // Gives one game lost by either side, then one more with the seats swapped, so that the
        // player has a past before the lobby opens.
        for (int loser = 0; loser < 2; loser++) OnlineGames.Keep(me, rival, loser);
        OnlineGames.Keep(rival, me);
        game.ToLobby();
        game.Tap("setup.start");
        game.UntilWaiting();
        // A move is two taps, the piece on 7g and then its goal 7f; the wait leaves time for the
        // reply.
        game.Tap("7g");
        game.Tap("7f");
        game.Wait(3);
    }

    /// <summary>
    /// Clears the scene and sets up the cards by hand, so no real opponent is needed and the
    /// numbers stay the same in every run.
    /// </summary>
    private static void Cards(Headless game)
    {
        var root = game.App.Scenes.Root!;
        root.DestroyChildren();
        root.Add(new UiGround());
        var other = new OnlineDto { name = "Haru", rank = 24, rate = 1476, count_all = 96, count_win = 51, win_consective = 3, tactics = 10, battle_card = 3 };
        other.log_battle = "25_1,23_0,24_1,22_0,24_2,23_0,25_3,24_0,9_0,24_0,";
        root.Add(new OnlineVsProfile(32, 16) { Side = (Localization.Label("30"), true) }).Initialize(other);
        (SaveData.OnlineCountAll, SaveData.OnlineCountWin, SaveData.OnlineWinConsective, SaveData.OnlineBattleLog) = (5, 3, 2, "24_1");
        SaveData.OnlineBattleLog = "26_0";
        // Is handed only two numbers, so the counts and the log are put into SaveData before it.
        root.Add(new ResultMyPage(32, 468)).Initialize(23, 1422);
        root.Add(new UiCard(32, 930, 656, 80)).Add(new OnlineTimer(20, 22)).UpdateTimer(48.2f, running: true);
        // The same opponent serves the second card; the id is added only after the first one is
        // filled.
        other.generate_id = "7K2M-93QX-51RD";
        root.Add(new UserServerIconItem(32, 1030)).Initialize(other);
        game.Wait(2);
    }

    /// <summary>
    /// With home the profile is used as it is, otherwise as a player abroad. PutOn's result is
    /// dropped, so it must dress the given profile itself.
    /// </summary>
    private static ScreenPage Page(string name, Action<Headless> show, bool home = false) => new(name, camera =>
    {
        var profile = Searching.Member(1542);
        camera.Dress.PutOn(profile);
        using var game = GameTest.Start(home ? profile : profile.Abroad());
        // The actions tap and load scenes, which needs the title to be up.
        game.WaitForScene(Scene.Title);
        show(game);
        game.Wait(.6);
        camera.Take(game);
    });
}
