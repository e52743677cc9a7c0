using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A text that a node draws, or the node's name.</summary>
/// <param name="Box">Where it stands on the canvas.</param>
/// <param name="Target">What a click on its middle meets.</param>
/// <param name="Covered">A dialog or another widget lies over it, or it is scrolled out of sight.</param>
public readonly record struct Sighting(Node Node, string Text, SKRect Box, Node? Target, bool Covered);
