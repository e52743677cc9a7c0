namespace Shogi.Game.Store;

/// <summary>The server's catalogues, in the order of their versions in its reply.</summary>
public enum MasterTable { Avatar, AvatarSet, UserEventReward, BattleCard }
