using Microsoft.AspNetCore.Http;

namespace Shogi.Server.Hosting;

/// <summary>What an action is given: who calls, what was sent, and the database.</summary>
internal sealed class Call(HttpContext http, Caller? caller, Form form, Sql sql, Passwords passwords)
{
    public Caller Caller => caller ?? throw new InvalidOperationException("An open action has no caller");
    public Form Form => form;
    public Sql Sql => sql;
    public HttpContext Http => http;
    public Passwords Passwords => passwords;

    /// <summary>The game can ask for this reply again, so something may be handed over in it.</summary>
    public bool HasKey => http.Request.Headers.ContainsKey(Protocol.KeyHeader);

    /// <summary>An action that has handed nothing over may clear it: the same key then runs it again.</summary>
    public bool KeepsReply { get; set; } = true;

    /// <summary>Goes out as a header, if the action succeeds.</summary>
    public string? NewSecret { get; set; }
}
