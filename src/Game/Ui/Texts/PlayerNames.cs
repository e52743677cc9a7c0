using Shogi.Game.Store;

namespace Shogi.Game.Ui;

/// <summary>What those who play are called in the language of now.</summary>
public static class PlayerNames
{
    /// <summary>A game between two persons first, then the computer's levels from the beginner's on.</summary>
    public static string[] Levels => Language.Pick(ShogiSingleton.playerStrings, ShogiSingleton.enplayerStrings, ShogiSingleton.cnplayerStrings);

    /// <summary>The user as others see them.</summary>
    public static string Own => OrGuest(SaveData.UserName);

    public static string Level(int level) => Levels[level + 1];

    /// <summary>The side that moves first or second. With a handicap they have other names.</summary>
    public static string Side(int side, int teai) => Localization.GetText(teai != 0 ? side == 0 ? "664" : "665" : side == 0 ? "29" : "30");

    /// <summary>An online player may have no name, or no account any more.</summary>
    public static string OrGuest(string? name) => string.IsNullOrEmpty(name) ? Localization.GetText("common.guest") : name;
}
