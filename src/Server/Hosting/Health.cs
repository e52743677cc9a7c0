using System.Data.Common;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Routing;

namespace Shogi.Server.Hosting;

/// <summary>For a load balancer: 200 as long as the database answers, during maintenance too.</summary>
internal sealed class Health(Database database) : IEndpoints
{
    public void Map(IEndpointRouteBuilder endpoints) => endpoints.MapGet("/health", Answer);

    private async Task Answer(HttpContext http)
    {
        try { await database.Read(Maintenance.EndTime); }
        catch (DbException) { http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable; }
    }
}
