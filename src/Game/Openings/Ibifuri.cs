using Shogi.Game.Backend;
using Shogi.Wire;

namespace Shogi.Game.Openings;

/// <summary>Static and ranging rooks among all players. The first row holds the totals.</summary>
public static class Ibifuri
{
    public static void GetIbifuriList(Action<IbifuriJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Ibifuri("GetIbifuriList"), [], success, failure);

    public static void GetCpuIbifuriList(Action<IbifuriJson>? success = null, Action? failure = null) =>
        WebRequestExtensions.SendWebRequest(Url.Ibifuri("GetCpuIbifuriList"), [], success, failure);
}
