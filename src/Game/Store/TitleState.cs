namespace Shogi.Game.Store;

/// <summary>What other screens leave for the title, and the title for them.</summary>
public static class TitleState
{
    /// <summary>The next title starts an online game at once.</summary>
    public static bool OnlineForceStart { get; set; }

    /// <summary>A login that the title has not yet answered to.</summary>
    public static bool OnlineTimerLoginFlg { get; set; }

    /// <summary>The tab with which the set-up of a game opens: 0 against the computer, 1 online.</summary>
    public static int TitleGameModeType { get; set; }

    /// <summary>Called when the general settings have been asked for, whatever came of it.</summary>
    public static void TitleLogin(DateTime loginTime)
    {
        LoginTimer.SetBase(loginTime);
        OnlineTimerLoginFlg = true;
    }

    /// <summary>Called by screens from which players come back: the next title answers to the login once more.</summary>
    public static void TitleLogin() => OnlineTimerLoginFlg = true;
}
