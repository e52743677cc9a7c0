using Microsoft.Extensions.DependencyInjection;

namespace Shogi.Server.Hosting;

/// <summary>Carries out the operator's commands. They work through the database, so no server has to run and all that do run obey.</summary>
internal static class Operator
{
    public static IEnumerable<Command> Commands(IServiceProvider services) => services.GetServices<ICommands>().SelectMany(static feature => feature.Commands);

    /// <exception cref="Refusal">There is no such command, or it cannot be done.</exception>
    public static Task<string> Run(IServiceProvider services, IReadOnlyList<string> words)
    {
        var command = Commands(services).FirstOrDefault(command => command.Matches(words)) ?? throw new Refusal("There is no such command: see ./serve --help.");
        return services.GetRequiredService<Database>().Write(sql => command.Run(sql, [.. words.Skip(1)]));
    }
}
