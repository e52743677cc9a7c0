using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A place that a node draws without a node of its own, such as a square of a board, under the name by which checks ask for it.</summary>
/// <param name="Box">In the node's own units.</param>
/// <param name="State">What is there, in a word.</param>
public readonly record struct Spot(string Name, SKRect Box, string State = "");
