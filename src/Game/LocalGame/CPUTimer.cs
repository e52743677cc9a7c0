using Shogi.Game.Store;

namespace Shogi.Game.LocalGame;

/// <summary>
/// The clocks of a game on this machine: the person's, and between two persons that of the second as well. A move gives its player ten seconds
/// more.
/// </summary>
public sealed class CPUTimer
{
    /// <summary>Seconds that a move gives its player.</summary>
    public const int BonusTime = 10;

    private const int StartCountdown = 5;

    private int _currentTurn;
    private int _countdownNum = StartCountdown;

    /// <param name="seconds">What each player starts with; 0 for a game without clocks.</param>
    public CPUTimer(int seconds, bool betweenPersons)
    {
        isPlayer = seconds != 0;
        isEnemy = isPlayer && betweenPersons;
        playerLimit = enemyLimit = seconds;
    }

    /// <summary>The clock chosen for the next game: 0 none, 1 half a minute, 2 a minute.</summary>
    public static int TimeLimitSetting
    {
        get => SaveData.CPUTimeLimit switch { 30 => 1, 60 => 2, _ => 0 };
        set => SaveData.CPUTimeLimit = value switch { 1 => 30, 2 => 60, _ => 0 };
    }

    /// <summary>The seconds of that choice. What else may be stored is no clock, as the choice shows it.</summary>
    public static int TimeLimit => SaveData.CPUTimeLimit is 30 or 60 ? SaveData.CPUTimeLimit : 0;

    public double playerLimit { get; private set; }
    public double enemyLimit { get; private set; }

    /// <summary>The person has a clock.</summary>
    public bool isPlayer { get; }

    /// <summary>The second person has a clock.</summary>
    public bool isEnemy { get; }

    public bool isPlayerTurn { get; private set; }

    /// <summary>The clocks have been started and not yet stopped.</summary>
    public bool IsTimer { get; private set; }

    /// <summary>The last seconds as they are called out: 5 to 0.</summary>
    public int? Countdown { get; private set; }

    /// <summary>Somebody's time is passing.</summary>
    public bool Runs => IsTimer && (isPlayerTurn ? isPlayer : isEnemy);

    public void GameStart(bool playerTurn)
    {
        isPlayerTurn = playerTurn;
        (Countdown, _countdownNum) = (null, StartCountdown);
        IsTimer = true;
    }

    public void Stop()
    {
        IsTimer = false;
        Countdown = null;
    }

    /// <summary>A turn begins.</summary>
    public void ChangeTurn(bool playerTurn, int moveCount)
    {
        if (moveCount > _currentTurn)
        {
            if (playerTurn) enemyLimit += BonusTime;
            else playerLimit += BonusTime;
        }
        (isPlayerTurn, _currentTurn) = (playerTurn, moveCount);
        (Countdown, _countdownNum) = (null, StartCountdown);
    }

    /// <summary>Lets time pass. True when it has run out by that.</summary>
    public bool UpdateTimer(double seconds)
    {
        if (!Runs) return false;
        double left = Math.Max(0, (isPlayerTurn ? playerLimit : enemyLimit) - seconds);
        if (isPlayerTurn) playerLimit = left;
        else enemyLimit = left;
        if (Math.Floor(left) <= _countdownNum)
        {
            Countdown = (int)left;
            _countdownNum = (int)left;
        }
        if (left > 0) return false;
        Stop();
        return true;
    }

    /// <summary>Minutes and seconds, and the hundredths, which are written smaller.</summary>
    public static (string Time, string Hundredths) FormatTimer(double seconds)
    {
        // As many hundredths as are shown decide the rest, so that the parts always belong together.
        int hundredths = (int)Math.Floor(seconds * 100 + 1e-6);
        return Durations.Clock(hundredths);
    }
}
