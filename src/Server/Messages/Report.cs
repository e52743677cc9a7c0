namespace Shogi.Server.Messages;

/// <summary>A section of ./serve reports.</summary>
/// <param name="Query">Selects a stamp "at" and the texts "who" and "what". Order and limit are added to it.</param>
internal sealed record Report(string Heading, string Query);
