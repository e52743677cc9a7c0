using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Shell;

/// <summary>What follows from asking the server for its general settings. The title waits for the end of it, not for its success.</summary>
public static class GeneralController
{
    public static bool IsLoadEnd { get; private set; }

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
            if (time != default)
            {
                // The server's time and settings count also when the bonus fails.
                try { TitleHooks.BonusLogin?.Invoke(time); }
                catch (Exception exception) { Log.Error("The login bonus failed", exception); }
                TitleState.TitleLogin(time, dailyTsume: true);
            }
            GeneralRows.Apply(rows ?? []);
            Log.Info("【サーバーチェック】成功");
        }
        finally
        {
            IsLoadEnd = true;
        }
    }

    /// <summary>There is no server or it doesn't answer: the game goes on by the machine's clock.</summary>
    public static void Fail()
    {
        TitleState.TitleLogin(DateTimeConverter.DateTimeNow(), dailyTsume: false);
        IsLoadEnd = true;
    }
}
