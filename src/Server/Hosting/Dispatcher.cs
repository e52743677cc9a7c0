/*
 * Takes one HTTP call from its path to its reply. The public Answer finds the route and turns
 * whatever is thrown further in into a response or a dropped connection. The private Answer asks
 * the database once for the maintenance state and the caller, then ends the call with a status or
 * goes on to Run. Run reads the form, checks the caller's rights and carries out the action in a
 * database read or write; Send writes the finished bytes.
 */
using MessagePack;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.Logging;

namespace Shogi.Server.Hosting;

/// <summary>What is the same around every action: maintenance, secret, limits, transaction, errors.</summary>
internal sealed class Dispatcher(Routes routes, Database database, StoredReplies replies, PasswordHashing hashing, ILogger<Dispatcher> log)
{
    public async Task Answer(HttpContext http)
    {
        // An unknown path gives null and is carried on, because maintenance is answered before a
        // 404.
        var route = routes.Find(http.Request.Path.Value![Protocol.Root.Length..]);
        try
        {
            await Answer(http, route);
        }
        catch (Refusal refusal)
        {
            // No status is set, so a refusal leaves as 200 with its text in the error field.
            await Send(http.Response, MessagePackSerializer.Serialize(new MessagePackObjectBase { error = refusal.Message }, Protocol.Packing));
        }
        catch (Exception exception) when (exception is BadHttpRequestException || http.RequestAborted.IsCancellationRequested)
        {
            // Stands before the other handlers so that a failure after the caller hung up isn't
            // logged as the server's own.
            http.Abort();
        }
        catch (Exception exception) when (database.IsOutage(exception))
        {
            log.LogWarning("{Action} found no database: {Reason}", route?.Path, exception.Message);
            http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
        }
        catch (Exception exception)
        {
            log.LogError(exception, "{Action} failed", route?.Path);
            if (!http.Response.HasStarted) http.Response.StatusCode = StatusCodes.Status500InternalServerError;
        }
    }

    private async Task Answer(HttpContext http, Route? route)
    {
        // An unknown path counts as open: nobody is identified for it, and it ends in 404 rather
        // than 401.
        bool open = route?.Access.HasFlag(Access.Open) ?? true;
        // No connection is held while the form arrives or the reply leaves: a slow line would keep it from others.
        var (maintenance, caller, spared) = await database.Read(async sql =>
        {
            var (endTime, who) = (await Maintenance.EndTime(sql), open ? null : await Doorkeeper.Identify(http.Request, sql));
            // route! holds because who is only set when open is false, which needs a route.
            return (endTime, who, endTime is not null && who is not null && route!.Access.HasFlag(Access.WayBack) && await Maintenance.Spares(sql, who));
        });
        // An answer all the same, but not the end of maintenance.
        if (spared) http.Response.Headers[Protocol.MaintenanceHeader] = "true";
        if (maintenance is not null && !spared) await Maintenance.Announce(http.Response, maintenance);
        else if (route is null) http.Response.StatusCode = StatusCodes.Status404NotFound;
        else if (!open && caller is null) http.Response.StatusCode = StatusCodes.Status401Unauthorized;
        else await Send(http.Response, await Run(http, route, caller));
    }

    private async Task<byte[]> Run(HttpContext http, Route route, Caller? caller)
    {
        var form = await Form.Read(http.Request, route.Access.HasFlag(Access.Large) ? Form.LargeBytes : Form.UsualBytes);
        if (caller is not null) Doorkeeper.Admit(caller, route.Access, form);
        // Lives outside the lambda because Serve may run it again after a hash is worked out; the
        // last attempt's call is the one read below.
        Call? call = null;
        byte[] reply = await hashing.Serve(caller, passwords =>
        {
            Task<byte[]> Act(Sql sql) => route.Answer(call = new Call(http, caller, form, sql, passwords));

            return !route.Writes ? database.Read(Act) : database.Write(async sql =>
            {
                if (caller is null) return await Act(sql);
                // Lock first, then check: a secret checked before the wait for the lock could be
                // dead by the time it ends.
                await sql.LockAccount(caller.Id);
                await Doorkeeper.CheckAgain(sql, caller);
                return route.Access.HasFlag(Access.HandsOver) && http.Request.Headers.TryGetValue(Protocol.KeyHeader, out var key)
                    ? await replies.Once(sql, caller, route, key.ToString(), http.Request.Headers.ContainsKey(Protocol.AskHeader), () => Act(sql), () => call!.KeepsReply)
                    : await Act(sql);
            });
        });
        // Set only once the database work has returned, so no secret of an undone attempt goes
        // out. call is null if Act never ran.
        if (call?.NewSecret is { } secret) http.Response.Headers[Protocol.SecretHeader] = secret;
        return reply;
    }

    private static async Task Send(HttpResponse response, byte[] reply)
    {
        response.ContentType = "application/x-msgpack";
        response.ContentLength = reply.Length;
        await response.BodyWriter.WriteAsync(reply);
    }
}
