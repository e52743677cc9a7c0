using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace Shogi.Server.Hosting;

internal static class FeatureRegistration
{
    /// <summary>Makes one object of a class, which others may ask for by constructor, and gives it every role whose interface it has.</summary>
    public static void Feature<T>(this IServiceCollection services) where T : class
    {
        services.AddSingleton<T>();
        foreach (var role in typeof(T).GetInterfaces().Where(static role => role.Assembly == typeof(T).Assembly || role == typeof(IHostedService)))
            services.AddSingleton(role, static provider => provider.GetRequiredService<T>());
    }
}
