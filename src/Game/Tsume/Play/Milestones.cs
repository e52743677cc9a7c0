/*
 * Picks out milestone stages by number and notes an event for them. It does not look at earlier
 * clears: StageMode calls Note before it marks an uncleared stage as cleared.
 */
using Shogi.Game.Backend;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The stages whose first clear is worth an event.</summary>
public static class Milestones
{
    public static bool Is(TsumeShogiStage stage)
    {
        int last = stage.Difficulty switch { Difficulty.Easy => 2100, Difficulty.Normal => 1600, Difficulty.Hard => 1400, _ => 0 };
        // So 275 counts, 325 does not (steps of 50 from 301) and 1100 does; an unlisted difficulty
        // has none.
        int number = stage.StageNumber, step = number <= 300 ? 25 : number <= 1000 ? 50 : 100;
        return number <= last && (number is 1 or 10 || number % step == 0);
    }

    public static void Note(TsumeShogiStage stage)
    {
        if (!Is(stage)) return;
        string name = FormattableString.Invariant($"{stage.Difficulty.Moves()}te_{stage.StageNumber}");
        Log.Info(name);
        EventFile.Note(name);
    }
}
