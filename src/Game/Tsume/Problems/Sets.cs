using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>What goes with a set of problems.</summary>
public static class Sets
{
    public static IReadOnlyList<Difficulty> All { get; } = [Difficulty.Easy, Difficulty.Normal, Difficulty.Hard];

    /// <summary>The moves to mate.</summary>
    public static int Moves(this Difficulty set) => set is >= Difficulty.Normal and <= Difficulty.Master ? 2 * (int)set + 1 : 1;

    /// <summary>The highest stage solved.</summary>
    public static int Cleared(this Difficulty set) => Math.Max(0, SaveData.GetStageClear((int)set));

    public static TextSource Title(this Difficulty set) => new(() => Localization.GetText("1307", set.Moves()));
}
