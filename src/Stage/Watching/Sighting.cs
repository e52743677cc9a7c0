using SkiaSharp;

namespace Shogi.Stage;

/// <summary>A text that a node draws, or the node's name.</summary>
/// <param name="Box">Where it stands on the canvas.</param>
/// <param name="Target">What a click on its middle meets.</param>
/// <param name="Covered">A dialog or another widget lies over it, or it is scrolled out of sight.</param>
/// <param name="State">What is shown there without words, such as "on".</param>
/// <param name="Layout">How the text is set; a name has none.</param>
public readonly record struct Sighting(Node Node, string Text, SKRect Box, Node? Target, bool Covered, string State, TextLayout? Layout = null)
{
    public SKPoint Middle => new(Box.MidX, Box.MidY);

    /// <summary>A click on its middle would be taken.</summary>
    public bool Ready => Target is not null && !Covered && !App.Current.Input.Ignores(Target, Middle)
        && !Sight.Upwards(Node).Concat(Sight.Upwards(Target)).Any(static node => node is { Inert: true } or Widget { Enabled: false });
}
