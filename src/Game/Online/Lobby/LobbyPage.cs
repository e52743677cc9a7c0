/*
 * Builds the lobby, where a player picks a room type and the ranks to accept before searching for
 * a stranger, or goes on to friends and the ranking. The saved choices are shown through the same
 * methods that serve later taps, TapRoomType and ShowRange, so opening the page also hands them to
 * Matching. The status card reports later whether handicap rooms are open, and OnlineManager is
 * initialised a frame after the page is built.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Events;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The online tab of the set-up, from below the tabs to above the start button. Every choice is saved at once.</summary>
public sealed class LobbyPage : Node
{
    /// <summary>So many ranks above and below their own a player accepts at first.</summary>
    private const int Reach = 8;

    private readonly RoomCard[] _rooms;
    private readonly RankWheel _left, _right;

    public LobbyPage() : base(0, 0, App.CanvasWidth, 1120)
    {
        Add(new OwnCard(32, 206));
        Add(new UiSection(32, 620, Localization.Label("online.room")));
        // The place in the array is the room type that TapRoomType takes, and the status card's
        // callback below uses place 1, so the order matters and the array must be filled first.
        _rooms = [Add(new RoomCard(32, 646, handicap: false) { Clicked = () => TapRoomType(0) }), Add(new RoomCard(368, 646, handicap: true) { Clicked = () => TapRoomType(1) })];
        Add(new OnlineStatusManager(32, 342, open => _rooms[1].Enabled = open));
        // Any saved value other than 0 counts as 1, and the call writes the result back.
        TapRoomType(SaveData.OnlineRoomTypeSave == 0 ? 0 : 1);
        Add(new Picture(32, 766, 28, 28, (canvas, box) => Icons.Draw(canvas, Icon.Clock, box.MidX, box.MidY, 24, Tone.Soft.On(this))));
        Add(new UiText(68, 780, new TextSource(static () => Localization.GetText("766", ServerSave.FisherDefaultTime, ServerSave.FisherAddTime)), 21, Tone.Soft, max: 620));

        var ownRank = new TextSource(static () => Localization.GetText("online.range.own", OnlineProfile.Rank(SaveData.OnlineRank).Name));
        Add(new UiSection(32, 832, Localization.Label("online.range"), ownRank));
        _left = Add(new RankWheel(32, 858, "rank.from") { Changed = CheckRankSetting });
        Add(new UiText(264, 930, "〜", 28, Tone.Soft, TextAlign.Centre));
        _right = Add(new RankWheel(288, 858, "rank.to") { Changed = CheckRankSetting });
        Add(new UiButton(520, 892, 168, 80, Localization.Label("online.range.reset"), size: 24) { Clicked = () => ReInitilaize(turning: true) });
        // A negative bound means that no range is stored yet, so the default around the player's
        // rank is shown. Neither case turns the wheels, as the page is only opening.
        if (SaveData.MatchingRankMin < 0 || SaveData.MatchingRankMax < 0) ReInitilaize(turning: false);
        else ShowRange(SaveData.MatchingRankMin, SaveData.MatchingRankMax, turning: false);

        Add(new UiAcross(
            new UiButton(Localization.Label("online.friend"), icon: Icon.Friends) { Clicked = static () => new FriendDialog().OpenOnce() },
            new UiButton(Localization.Label("online.ranking"), icon: Icon.Trophy)
            {
                Clicked = TapRanking,
                Active = Developer.DebugMode || ServerSave.RankingUseSetting == 1,
            })).SetBox(32, 1026, 656, 84);
        UserEventManager.FetchIfUnknown();
        Run(Resume());

        // Not while the scene is being built: its arrival ends whatever match there is.
        static System.Collections.IEnumerator Resume()
        {
            yield return null;
            OnlineManager.Initialize();
        }
    }

    private static void TapRanking()
    {
        if (MaintenanceChecker.CanOpen(MaintenanceChecker.CheckType.Ranking)) SceneChanger.SceneChangeStart(Scene.OnlineRanking);
    }

    private void TapRoomType(int type)
    {
        Matching.MatchingRoomType = SaveData.OnlineRoomTypeSave = type;
        (_rooms[0].Chosen, _rooms[1].Chosen) = (type == 0, type == 1);
    }

    /// <summary>
    /// With rank 20 and a reach of 8 this asks the wheels for 12 and 28.
    /// </summary>
    private void ReInitilaize(bool turning) => ShowRange(SaveData.OnlineRank - Reach, SaveData.OnlineRank + Reach, turning);

    /// <summary>
    /// Sets both wheels and only then stores the range. The explicit check gives Matching its range
    /// even if the player never touches a wheel.
    /// </summary>
    private void ShowRange(int from, int to, bool turning)
    {
        _left.Show(from, turning);
        _right.Show(to, turning);
        CheckRankSetting();
    }

    /// <summary>
    /// Serves either wheel but always takes both numbers, as the wheels hold them and not as they
    /// were asked for, so the save and Matching get the same pair.
    /// </summary>
    private void CheckRankSetting()
    {
        (SaveData.MatchingRankMin, SaveData.MatchingRankMax) = (_left.rankNumber, _right.rankNumber);
        SaveData.Store.FlushSoon();
        Matching.SetMatchingRankRange(_left.rankNumber, _right.rankNumber);
    }
}
