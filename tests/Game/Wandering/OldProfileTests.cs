using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Wandering;

/// <summary>The profile was written by the game when it had only the local game: five games are over, and it was closed in the sixth.</summary>
public sealed class OldProfileTests : GameTest
{
    [Fact]
    public void ItOpensWithAllItHeld()
    {
        using var old = Read();
        var profile = new Profile();
        profile.Replace(old.All);
        using var game = Start(profile);
        Assert.Equal([ProfileTrouble.ReadOnly], old.Troubles);
        Assert.Equal(("あおい", 37, 6, Language.LANGUAGE.English), (SaveData.UserName, SaveData.Diamond, SaveData.Sakin, Language.NowLanguage));
        Assert.Equal((2, 1, 0), (SaveData.LooksOfKoma, SaveData.LooksOfBoard, SaveData.BGConf));
        // The game that was left counts as lost, here and in the log.
        Assert.Equal((6, 2, 2, 362), (SaveData.CpuCountAll, SaveData.CpuCountWin, SaveData.CpuBestWinConsective, SaveData.CpuTotleTe));
        foreach (string scene in (string[])[Scene.MyPage, Scene.Record, Scene.KifuplaySetUp, Scene.Setting, Scene.NormalTikyokuSetup])
        {
            game.App.Scenes.Load(scene);
            game.Wait(.5);
            game.Texts();
        }
        Assert.Equal(6, TaikyokuLogManager.GetKyokumenLogData().Count);
        Assert.StartsWith(old.GetText("LogDataNew"), SaveData.LogDataNewOriginal, StringComparison.Ordinal);
        // And the title has shown the way to the help.
        Assert.Equal(["LogDataNew", "abJz453u6bDH", "cLpE7knNgqNw", "GamePauseSave"], old.All.Where(pair => !pair.Value.Equals(profile.All.GetValueOrDefault(pair.Key))).Select(static pair => pair.Key));
    }

    internal static FilePreferences Read() => FilePreferences.ReadOnly(Path.Combine(AppContext.BaseDirectory, "Wandering", "OldProfile"));
}
