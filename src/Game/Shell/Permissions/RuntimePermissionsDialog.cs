namespace Shogi.Game.Shell;

/// <summary>What the platform is to explain before it asks, for one language of the system by its English name.</summary>
public sealed record RuntimePermissionsDialog(string SystemLanguage, string Title, string Messsge, string Button);
