namespace Shogi.Game.Shell;

/// <summary>The player's account at a server. Of the two actions exactly one is called, on the main thread.</summary>
public interface IAccount
{
    /// <summary>Makes an account for a new player.</summary>
    void Register(Action<UserRecord> success, Action failure);

    /// <summary>Tells the server that a player it knows is back.</summary>
    void Login(Action<UserRecord> success, Action failure);
}
