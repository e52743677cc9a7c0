using Shogi.Game.Store;

namespace Shogi.Game.Shell;

/// <summary>Whether the server's general settings have been asked for. The title waits for the end of it, not for its success.</summary>
public static class GeneralController
{
    public static bool IsLoadEnd { get; private set; }

    /// <summary>The server gave its settings and its time.</summary>
    public static void Succeed(DateTime serverTime)
    {
        if (!IsLoadEnd && serverTime != default) TitleManager.TitleLogin(serverTime, dailyTsume: true);
        IsLoadEnd = true;
    }

    /// <summary>There is no server or it doesn't answer: the game goes on by the machine's clock.</summary>
    public static void Fail()
    {
        TitleManager.TitleLogin(DateTimeConverter.DateTimeNow(), dailyTsume: false);
        IsLoadEnd = true;
    }
}
