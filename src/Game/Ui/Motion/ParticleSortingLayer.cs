using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// Lets an effect be drawn in another layer than the one it was made in, over a dialog for instance, without leaving its place on the canvas.
/// A layer is a node of the scene by its name; the effect then ends with that. Without such a node it stays where it is.
/// </summary>
public sealed class ParticleSortingLayer(string sortingLayerName = "Default") : Component
{
    protected override void Start()
    {
        if (App.Current.Scenes.Root?.Tree().Except(Node.Tree()).FirstOrDefault(node => node.Name == sortingLayerName) is not { } layer) return;
        var place = Node.Position();
        layer.Add(Node).SetPosition(place.X, place.Y);
    }
}
