using Shogi.Game.Store;

namespace Shogi.Game.Ui;

/// <summary>The ground that every screen lies on.</summary>
public static class BackGroundManager
{
    /// <summary>In the order in which the choice is stored.</summary>
    public enum BGType
    {
        /// <summary>藍の夜</summary>
        BG1,

        /// <summary>和紙, for everyone who hasn't chosen yet.</summary>
        BG2,

        /// <summary>漆と金</summary>
        BG3,
    }

    /// <summary>In the order in which they are offered.</summary>
    public static BGType[] Offered { get; } = [BGType.BG2, BGType.BG1, BGType.BG3];

    public static BGType Chosen => (BGType)SaveData.BGConf is var type && Enum.IsDefined(type) ? type : BGType.BG2;

    public static GroundStyle StyleOf(BGType type) => type switch
    {
        BGType.BG1 => GroundStyle.Ai,
        BGType.BG3 => GroundStyle.Urushi,
        _ => GroundStyle.Washi,
    };

    /// <summary>Brings the screen in line with the choice.</summary>
    public static void Apply() => Ground.Style = StyleOf(Chosen);
}
