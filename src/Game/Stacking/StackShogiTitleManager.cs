using System.Globalization;
using Shogi.Game.Backend;
using Shogi.Game.Missions;
using Shogi.Game.Store;
using Shogi.Wire;
using static Shogi.Game.Stacking.StackShogiEventManager;

namespace Shogi.Game.Stacking;

/// <summary>What lies around a game: who may start one, what it costs to go on, and what is kept of it.</summary>
public sealed class StackShogiTitleManager
{
    public StackShogiTitleManager(StackShogiGameController game)
    {
        Game = game;
        game.Changed += () =>
        {
            if (game.currentState == StackShogiState.IsInitializing) SaveData.PlayCountStackShogi++;
            if (game.currentState == StackShogiState.GameOver) BookGame();
        };
    }

    public StackShogiGameController Game { get; }

    /// <summary>The game that is over has beaten the best score.</summary>
    public bool IsRecord { get; private set; }

    /// <summary>The wait for the next game, with its hours where it has any; a second that has begun counts.</summary>
    public static string RestText => TimeSpan.FromSeconds(Math.Ceiling(RestTime.TotalSeconds)) is var rest && rest.TotalHours >= 1
        ? string.Create(CultureInfo.InvariantCulture, $"{(int)rest.TotalHours}:{rest:mm\\:ss}")
        : rest.ToString(@"mm\:ss", CultureInfo.InvariantCulture);

    public Offer Continue => new(DiamondPriceOnContinue, GameHistory.DiamondUseType.ContinueInStackShogi, GameHistory.VideoType.ContinueInStackShogi, Game.ContinueGame);

    public Offer SkipCoolTime => new(DiamondPriceToShortenCoolTime, GameHistory.DiamondUseType.PlayStackShogi, GameHistory.VideoType.PlayStackShogi, Game.InitializeState);

    /// <summary>A game that is given up counts for nothing, but the wait follows it all the same.</summary>
    public void Interrupt()
    {
        if (Game.IsRunning) SetCoolTime();
        Game.BackTitle();
    }

    private void BookGame()
    {
        IsRecord = Game.score > SaveData.BestScoreOnStackShogi;
        if (IsRecord) SaveData.BestScoreOnStackShogi = Game.score;
        SetCoolTime();
        GameHistory.InsertPlayStackShogiHistory(Game.score, Game.Tower!.Played.Count, Game.HasContinued ? 1 : 0, Game.PlaySeconds);
        DailyMissionManager.AddProgress(DailyMissionDto.MissionType.PlayStackShogi, 1);
    }

    /// <summary>Something to be had for diamonds or for a clip.</summary>
    /// <param name="Deliver">False when it can't be had any more.</param>
    public sealed record Offer(int Price, GameHistory.DiamondUseType Use, GameHistory.VideoType Video, Func<bool> Deliver);
}
