/*
 * Supplies the move texts and the ready slot that the record tests share; Save puts that one slot
 * through KifuSave under each title, so it needs a free place for each.
 */
using Shogi.Game.Records;
using Shogi.Rules;

namespace Shogi.Game.Tests.Records;

/// <summary>Games for slots and reviews.</summary>
internal static class SampleGames
{
    /// <summary>Five moves with a promotion, a capture and a drop.</summary>
    public const string Bishops = "7776FU3334FU8822UM3122GI0045KA";

    public const string SidePawn =
        "7776FU3334FU2726FU8384FU2625FU8485FU6978KI4132KI2524FU2324FU2824HI8586FU8786FU8286HI2434HI2233KA3436HI3122GI8833UM2133KE0087FU8685HI"
        + "3626HI0025FU2628HI5152OU3948GI7162GI5958OU6151KI";

    /// <summary>
    /// The count follows from the text: Bishops has 30 characters at six a move, so 5.
    /// </summary>
    public static KifuLocalUserData Slot(string moves = Bishops) => new()
    {
        kifu = moves,
        count = moves.Length / KifuUtility.MoveLength,
        level = 3,
        time = 754,
        unique = 1,
        insertDatetime = "2026/12/24 21:03:44",
    };

    public static void Save(params ReadOnlySpan<string> titles)
    {
        foreach (string title in titles) Assert.True(KifuLocalUserDataManager.KifuSave(Slot(), title));
    }
}
