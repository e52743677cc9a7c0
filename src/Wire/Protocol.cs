namespace Shogi.Wire;

/// <summary>What game and server agree on around the records.</summary>
public static class Protocol
{
    /// <summary>Every action's address begins with it.</summary>
    public const string Root = "/Shogi";

    /// <summary>In a reply: the secret that proves an account from now on.</summary>
    public const string SecretHeader = "X-Shogi-Secret";

    /// <summary>In a call that hands something over: the same key gets the same reply again.</summary>
    public const string KeyHeader = "X-Shogi-Key";

    /// <summary>Beside the key, from the second try on: what became of the call? It must not be carried out any more.</summary>
    public const string AskHeader = "X-Shogi-Ask";

    /// <summary>The error that answers it for a call that never arrived. The same key gets it from then on.</summary>
    public const string Void = "void";

    /// <summary>In every reply: how far the server's wall time is ahead of UTC, such as +09:00.</summary>
    public const string ZoneHeader = "X-Shogi-Zone";

    /// <summary>Beside it: the name of that zone, by whose rules a time before or after a change to summer time is read.</summary>
    public const string ZoneNameHeader = "X-Shogi-Zone-Name";

    /// <summary>
    /// "true" in every reply during maintenance. With status 503 the body tells when it ends; any other status answers a player on the way back
    /// into a running game.
    /// </summary>
    public const string MaintenanceHeader = "X-Maintenance-Mode";

    /// <summary>An error that begins with it says that the form itself was wrong, not what it asked for.</summary>
    public const string BadForm = "form: ";

    /// <summary>The error with which a blocked player is refused.</summary>
    public const string Blocked = "the account is blocked";

    /// <summary>Characters of one text in the play history; the longest game fits.</summary>
    public const int LongestReport = 7000;

    public const string TimePattern = "yyyy/MM/dd HH:mm:ss";

    /// <summary>Whatever is read came from another machine.</summary>
    public static MessagePackSerializerOptions Packing { get; } = MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);
}
