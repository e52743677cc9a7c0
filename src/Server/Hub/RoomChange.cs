namespace Shogi.Server.Hub;

/// <summary>What a room needs to have stored. All but progress must be stored before anybody hears of it.</summary>
internal enum RoomChange { None, Progress, NewGame, End, Void }
