using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Keeps what stands beside a board in line with it.</summary>
public static class BoardFollower
{
    /// <summary>
    /// Runs <paramref name="follow"/> now and at the end of every frame in which the board has changed, for as long as the node lives, shown or
    /// not. A move changes much at once; this way it is looked at once.
    /// </summary>
    public static T Follow<T>(this T node, GameControllerBase game, Action follow) where T : Node
    {
        game.Settled += Run;
        follow();
        return node;

        void Run()
        {
            if (node.Alive) follow();
            else game.Settled -= Run;
        }
    }
}
