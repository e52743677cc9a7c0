using Shogi.Stage;

namespace Shogi.Game.Store;

/// <summary>For developers: fills the store with a few hundred long texts and reads them again.</summary>
public sealed class PlayerPlefsDataTest : Component
{
    public int dataCount { get; set; } = 500;
    public string key { get; set; } = "TESTDATA";
    public string dataS { get; set; } = string.Concat(Enumerable.Repeat("7776FU3334FU2726FU4344FU2625FU2233KA3948GI8242HI5968OU5162OU", 12));

    public void TestDataSave()
    {
        for (int i = 0; i < dataCount; i++) SaveData.Store.SetText(SaveKeys.Key(key, i), dataS);
        SaveData.Store.Flush();
    }

    public void TestDataLoad() =>
        Log.Info($"aa{Enumerable.Range(0, dataCount).Sum(i => SaveData.Store.GetText(SaveKeys.Key(key, i), ToString()!).Length)}");
}
