namespace Shogi.Server.Hosting;

/// <summary>A feature that answers calls of the game.</summary>
internal interface IActions
{
    void Map(Routes routes);
}
