/*
 * Checks three things apart from each other: settings that pass through GameSetting to SaveData
 * and its store and back, label tables that must fit the enum values indexing them, and the
 * opening book that a stepped loader gathers.
 */
using Shogi.Game.AI;
using Shogi.Game.Store;

namespace Shogi.Game.Tests.Store;

public class GameSettingTests : GameTest
{
    private readonly GameSetting _setting = new();

    [Fact]
    public void DamagedPlayersAreReplaced()
    {
        (SaveData.firstPlayerGS, SaveData.laterPlayerGS) = (99, -2);
        // Neither 99 nor -2 names a player, so each side falls back to a different one, Cpu0 for
        // the first and Cpu1 for the later.
        Assert.Equal((PlayerType.Cpu0, PlayerType.Cpu1), (_setting.firstPlayer, _setting.laterPlayer));
    }

    [Fact]
    public void SwitchesGoToTheStore()
    {
        Assert.True(_setting.soundBGM && _setting.notSleep && _setting.tacticsGameSetting.alwaysHint);
        (_setting.soundBGM, _setting.tacticsGameSetting.alwaysHint) = (false, false);
        Assert.Equal((0, 1), (SaveData.soundBGMGS, SaveData.Store.GetInt("alwaysHint")));
        // A stored 2 reads as off, so the switch doesn't treat every nonzero number as on.
        SaveData.notSleepGS = 2;
        Assert.False(_setting.notSleep);
    }

    [Fact]
    public void LabelsCoverEveryLevel()
    {
        foreach (var labels in new[] { ShogiSingleton.playerStrings, ShogiSingleton.enplayerStrings, ShogiSingleton.cnplayerStrings })
            Assert.Equal(ShogiSingleton.CpuLevelMax, labels.Length);
        // Labels sit one place after the number of their level, hence the + 1.
        Assert.Equal("レベル15", ShogiSingleton.playerStrings[(int)PlayerType.Cpu15 + 1]);
        Assert.Equal((9, 18, 26), ((int)ShogiSingleton.SceneName.TumeshogiGame, (int)ShogiSingleton.SceneName.OnlineSenkeiKifu, (int)ShogiSingleton.SceneName.JosekiLearn));
    }

    [Fact]
    public void OpeningBookGathersTheMovesOfAPosition()
    {
        // Moves join the position named last, even across books: 1 from the first and 401 from the
        // second make 402.
        string[][] books = [["sfen a b -", "7g7f 3c3d", "sfen c w -", "sfen a b -"], ["2g2f 8c8d", .. Enumerable.Repeat("1g1f 1c1d", 400)]];
        int frames = 1;
        for (var steps = OpeningBookManager.JousekiDataLoad(books); steps.MoveNext();) frames++;
        var book = OpeningBookManager.bookDbDictionary;
        Assert.Equal(["a b -", "c w -"], book.Keys);
        Assert.Equal(["7g7f 3c3d", "2g2f 8c8d", "1g1f 1c1d"], book["a b -"].Take(3));
        Assert.Empty(book["c w -"]);
        Assert.Equal((402, 3, true), (book["a b -"].Count, frames, OpeningBookManager.jousekiLoaded));
    }
}
