namespace Veskaron;

/// <summary>A failure of the assistant's engine, as it is reported.</summary>
public sealed class VeskaronException(string message) : Exception(message);
