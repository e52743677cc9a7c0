namespace Shogi.Game.Events;

/// <summary>The numbers are saved and reported.</summary>
public enum BeginnerMissionType { OnlineBattle, DailyTsume, ChangeAvatar, Login, PlayTsume, KomaRule, BasicRule, JosekiLearn, PlayCPU }
