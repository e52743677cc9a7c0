namespace Shogi.Game.Store;

/// <summary>Who plays a side.</summary>
public enum PlayerType
{
    /// <summary>A person at this machine.</summary>
    Player = -1,
    Cpu0, Cpu1, Cpu2, Cpu3, Cpu4, Cpu5, Cpu6, Cpu7, Cpu8, Cpu9, Cpu10, Cpu11, Cpu12, Cpu13, Cpu14, Cpu15,

    /// <summary>The defender of a mating problem.</summary>
    CheckmateCpu,
    Cpu16,
}
