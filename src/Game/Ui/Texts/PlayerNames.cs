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

    /// <summary>An online player may have no name, or no account any more.</summary>
    public static string OrGuest(string? name) => string.IsNullOrEmpty(name) ? Localization.GetText("common.guest") : name;
}
