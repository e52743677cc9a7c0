namespace Shogi.Server.Hosting;

/// <summary>A feature that the operator steers with ./serve COMMAND.</summary>
internal interface ICommands
{
    IEnumerable<Command> Commands { get; }
}
