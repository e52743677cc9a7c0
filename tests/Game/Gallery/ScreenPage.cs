namespace Shogi.Game.Tests.Gallery;

/// <summary>A screen or a dialog: plays the game up to it, in the camera's dress, and lets the camera take it.</summary>
public sealed record ScreenPage(string Name, Action<Camera> Play);
