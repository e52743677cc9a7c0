using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>Makes nodes from templates and takes them away. A template is a function that builds its node anew each time.</summary>
public static class SceneObjectExtensions
{
    private const string Marker = "Destroyed";

    /// <summary>Another of a node's kind with its name, place, scale and turn, beside it unless a parent is given. None for none.</summary>
    public static T? Clone<T>(this T? source, Func<T> template, bool? active = null, Node? parent = null) where T : Node
    {
        if (source is not { Alive: true }) return null;
        var copy = template();
        (copy.Name, copy.Rotation, copy.Active) = (source.Name, source.Rotation, active ?? source.Active);
        copy.SetLocalPosition(source.X, source.Y);
        copy.SetLocalScale(source.ScaleX, source.ScaleY);
        (parent ?? source.Parent)?.Add(copy);
        return copy;
    }

    /// <summary>Takes a node out of sight and out of its parent at once, and ends it with its routines after some seconds.</summary>
    public static void Destroy(this Node? node, double delay)
    {
        if (node is not { Alive: true } || !App.Exists) return;
        (node.Active, node.Name) = (false, Marker);
        node.SetLocalPosition(0, 0);
        node.SetLocalScale(0, 0);
        App.Current.Persistent.Add(node);
        Tween.Run(node, delay, Ease.Linear, static _ => { }, node.Destroy);
    }
}
