namespace Shogi.Server.Hosting;

/// <summary>Ends a call with this text as its error and undoes what it wrote. The game logs the text: it never quotes what was sent.</summary>
internal sealed class Refusal(string reason) : Exception(reason);
