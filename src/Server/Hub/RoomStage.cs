namespace Shogi.Server.Hub;

internal enum RoomStage
{
    /// <summary>Both are seated, and the game begins when they are ready.</summary>
    Seating,
    Playing,

    /// <summary>The hub has started again, and the clocks stand until both are back.</summary>
    Suspended,

    /// <summary>The game has a result. While both stay there may be another.</summary>
    Over,

    /// <summary>The game never began or was given up: nobody has lost.</summary>
    Void,
}
