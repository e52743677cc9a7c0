using static Shogi.Game.Store.SaveKeys;

namespace Shogi.Game.Store;

public sealed class TacticsGameSetting
{
    private const string alwaysHintKey = "alwaysHint";
    private const string cpuTacticsKey = "cpuTactics";

    /// <summary>Kept the other way round, so that a new profile has it on.</summary>
    public bool alwaysHint { get => Int(alwaysHintKey) == 0; set => Set(alwaysHintKey, value ? 0 : 1); }

    /// <summary>The computer's opening, an index of <see cref="ShogiSingleton.cpuTacticsStrings"/>.</summary>
    public int cpuTactics { get => Int(cpuTacticsKey); set => Set(cpuTacticsKey, value); }
}
