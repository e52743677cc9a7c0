/*
 * Checks how card frames are earned by rank, announced and chosen. Owned and pending frames are
 * texts of ids joined by underscores; the tests set them, then call the code or tap through the
 * game and look at what is in use.
 */
using Shogi.Game.Avatars;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shop;

public class FrameTests : GameTest
{
    [Theory]
    [InlineData(4, "1", "", "1")]
    [InlineData(14, "1", "2", "1_2")]
    [InlineData(33, "1", "2 3 4 5", "1_2_3_4_5")]
    [InlineData(33, "1_4", "2 3 5", "1_4_2_3_5")]
    public void RanksEarnFrames(int rank, string before, string earned, string after)
    {
        using var game = Start(KnownPlayer());
        // Frame 6 is not earned by rank and must stay out of the results, even at rank 33.
        BattleCardMaster.CardMasterDataList = [.. BattleCardMaster.CardMasterDataList, new(6, 0, "present", "", "", 1)];
        (SaveData.OnlineRank, SaveData.HaveBattleCards) = (rank, before);
        // The call stands first in the tuple because it also writes HaveBattleCards. New ids are
        // appended without sorting: 1_4 with 2, 3 and 5 gives 1_4_2_3_5.
        Assert.Equal((earned, after), (string.Join(' ', BattleCardFrameGetDialog.GetNewGetFrameID()), SaveData.HaveBattleCards));
    }

    [Fact]
    public void AnyFrameThatIsOwnedCanBeChosenAlsoTheFirst()
    {
        using var game = Start(KnownPlayer());
        (SaveData.HaveBattleCards, SaveData.SetteingBattleCardID) = ("1_3", 3);
        game.Go("title.mypage", Scene.MyPage);
        // Found before the dialog opens, so the last check proves that the card already on the
        // page changes.
        var card = game.Find<CardFrame>();
        game.Taps("frames.open");
        game.Tap(game.Find<Button>("frame2"));
        Assert.True(game.Shows("20級で解放"));
        Assert.False(game.Find<UiButton>("frames.change").Enabled);
        game.Taps("frame1", "frames.change");
        Assert.Equal((1, 1), (SaveData.SetteingBattleCardID, card.FrameId));
    }

    [Theory]
    [InlineData("2_3", 1, true, 2)]
    [InlineData("2", 2, true, 1)]
    [InlineData("3", 1, true, 1)]
    [InlineData("6", 0, true, 1)]
    [InlineData("99", 0, false, 1)]
    [InlineData("", 0, false, 1)]
    [InlineData("2_x", 1, false, 1)]
    public void TheAnnouncementAlwaysEndsOnce(string pending, int autoChange, bool shown, int inUse)
    {
        // One broken id spoils the whole text: even the valid 2 is neither shown nor put in use.
        if (pending == "2_x") ExpectErrors("対局カード報酬情報が不正");
        using var game = Start(KnownPlayer());
        game.Wait(.5);
        // The pending ids follow only after the title has run, as it would announce them itself.
        BattleCardMaster.CardMasterDataList = [.. BattleCardMaster.CardMasterDataList, new(6, 0, "not_fetched", "", "", 1)];
        (BattleCardFrameGetDialog.BattleCardRewardID, ServerSave.BattleCardAutoChange) = (pending, autoChange);
        int ended = 0;
        game.App.Persistent.Add(new BattleCardFrameGetDialog()).Open(null, () => ended++);
        game.Wait(.3);
        // With nothing to show the callback has already run; otherwise it waits for Escape. The
        // last wait leaves time for a second call to be counted.
        Assert.Equal((shown, shown ? 0 : 1), (game.Shows("frames.got.text"), ended));
        if (shown) game.Press(Key.Escape);
        game.Wait(1);
        Assert.Equal((1, false, inUse), (ended, BattleCardFrameGetDialog.IsShowBattleCard, SaveData.SetteingBattleCardID));
    }

    [Fact]
    public void TheTitleAnnouncesWhatIsPending()
    {
        var profile = KnownPlayer();
        profile.SetText("3jc5jiEy9Xgx", "4");
        using var game = Start(profile);
        game.Wait(.5);
        Assert.True(game.Shows("1段"));
    }
}
