using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Shell;

/// <summary>What follows from asking the server for its general settings. The title waits for the end of it, not for its success.</summary>
public static class GeneralController
{
    public static bool IsLoadEnd { get; private set; }

    /// <summary>Each visit of the title asks.</summary>
    public static void GeneralGet()
    {
        IsLoadEnd = false;
        General.GetGeneralList(static reply => Succeed(reply.serverDateTime, reply.generalList?.OfType<GeneralDto>().Select(Row)), Fail);
    }

    /// <summary>The server has answered. Called once a request, also when an earlier one had failed.</summary>
    /// <param name="serverDateTime">An answer without it changes nothing.</param>
    public static void Succeed(string? serverDateTime, IEnumerable<GeneralRow>? rows)
    {
        try
        {
            if (string.IsNullOrEmpty(serverDateTime))
            {
                Log.Error("json.serverDateTimeが空");
                return;
            }
            var time = DateTimeConverter.StringToDateTime(serverDateTime);
            if (time.Year is >= 2 and <= 2999)
            {
                LoginBonusManager.BonusLogin(time);
                TitleState.TitleLogin(time);
            }
            GeneralRows.Apply(rows ?? []);
            Log.Info("【サーバーチェック】成功");
        }
        finally
        {
            IsLoadEnd = true;
        }
    }

    /// <summary>There is no server or it doesn't answer: the game goes on by the machine's clock, in the zone that it had.</summary>
    private static void Fail()
    {
        Log.Info("【サーバーチェック】失敗");
        TitleState.TitleLogin(ServerZone.Now);
        IsLoadEnd = true;
    }

    public static GeneralRow Row(GeneralDto row) =>
        new(row.id, [row.int1, row.int2, row.int3, row.int4, row.int5], [row.string1, row.string2, row.string3, row.string4, row.string5]);
}
