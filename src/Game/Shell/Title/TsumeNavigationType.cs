namespace Shogi.Game.Shell;

/// <summary>From where a player came to the mating problems.</summary>
public enum TsumeNavigationType { Home, NormalBattle, BeginnerMission, DailyMission, Divine }
