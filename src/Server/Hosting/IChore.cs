namespace Shogi.Server.Hosting;

/// <summary>Tidying that is done soon after the start and then every hour, perhaps by several processes at once.</summary>
internal interface IChore
{
    Task Tidy(Database database);
}
