namespace Shogi.Game.Store;

/// <summary>What other screens leave for the title, and the title for them.</summary>
public static class TitleState
{
    /// <summary>The next title starts an online game at once.</summary>
    public static bool OnlineForceStart { get; set; }

    /// <summary>A login that the title has not yet answered to.</summary>
    public static bool OnlineTimerLoginFlg { get; set; }

    /// <summary>The server has known the player since the start. Never taken back. The daily problems don't wait for it.</summary>
    public static bool DailyTsumeFlag { get; private set; }

    /// <summary>The tab with which the set-up of a game opens: 0 against the computer, 1 online.</summary>
    public static int TitleGameModeType { get; set; }

    /// <summary>Called when the general settings have been asked for, whatever came of it.</summary>
    public static void TitleLogin(DateTime loginTime, bool dailyTsume)
    {
        LoginTimer.SetBase(loginTime);
        OnlineTimerLoginFlg = true;
        DailyTsumeFlag |= dailyTsume;
    }

    /// <summary>Called by screens from which players come back: the next title answers to the login once more.</summary>
    public static void TitleLogin()
    {
        bool known = LoginTimer.BaseDateTime != default;
        TitleLogin(known ? LoginTimer.BaseDateTime : DateTimeConverter.DateTimeNow(), dailyTsume: known);
    }
}
