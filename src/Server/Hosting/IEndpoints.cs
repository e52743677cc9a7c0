using Microsoft.AspNetCore.Routing;

namespace Shogi.Server.Hosting;

/// <summary>A feature that answers something else than forms, such as files or streams. It asks the <see cref="Doorkeeper"/> itself.</summary>
internal interface IEndpoints
{
    void Map(IEndpointRouteBuilder endpoints);
}
