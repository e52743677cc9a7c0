namespace Shogi.Server.Hosting;

/// <summary>A mistake in a content file.</summary>
public sealed class ContentException(string file, string entry, string mistake) : Exception($"{file}, {entry}: {mistake}");
