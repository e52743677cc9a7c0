using Shogi.Game.Backend;
using Shogi.Wire;

namespace Shogi.Game.Openings;

/// <summary>The formations of single online games.</summary>
public static class Senkei
{
    /// <param name="result">0 won, 1 lost, 2 drawn.</param>
    /// <param name="ids">All that the player built, oldest first; the first three openings and the first three castles are sent.</param>
    /// <param name="ibifuri">The player's rook ranged.</param>
    public static void SendSenkei(
        string generate_id_enemy, int rate, int rate_enemy, string play_id, int result, IReadOnlyList<int> ids, bool ibifuri, bool ibifuri_enemy,
        Action<SenkeiJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Senkei("Send"),
        [
            Field.GenerateId, ("generate_id_enemy", generate_id_enemy), ("rate", rate), ("rate_enemy", rate_enemy), ("play_id", play_id), ("result", result),
            .. FirstThree("senkei_id", ids.Where(static id => id < 200)), .. FirstThree("kakoi_id", ids.Where(static id => id >= 200)),
            ("ibifuri", ibifuri), ("ibifuri_enemy", ibifuri_enemy), ("ibifuri_type", (ibifuri ? 1 : 0) + (ibifuri_enemy ? 1 : 0)),
        ], success, failure);

    /// <summary>The latest games in which a formation was played.</summary>
    public static void GetSenkeiIdList(int senkei_id, Action<SenkeiJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Senkei("GetSenkeiIdList"), [("senkei_id", senkei_id)], success, failure);

    private static IEnumerable<Field> FirstThree(string name, IEnumerable<int> ids) =>
        Enumerable.Range(0, 3).Select(i => (Field)($"{name}_{i + 1}", ids.ElementAtOrDefault(i)));
}
