using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>
/// Places and turns a node by the canvas instead of by its parent, and sets both axes at once. An axis that is left out keeps its value.
/// Angles are degrees, clockwise.
/// </summary>
public static class TransformExtensions
{
    /// <summary>Where on the canvas the node's X and Y are.</summary>
    public static SKPoint Position(this Node node) => node.Parent?.ToCanvas(new SKPoint(node.X, node.Y)) ?? new SKPoint(node.X, node.Y);

    public static void SetPosition(this Node node, float? x = null, float? y = null)
    {
        var now = node.Position();
        var wanted = new SKPoint(x ?? now.X, y ?? now.Y);
        var local = node.Parent?.FromCanvas(wanted) ?? wanted;
        // A parent that is scaled to nothing has no place for any point.
        if (!float.IsNaN(local.X)) node.SetLocalPosition(local.X, local.Y);
    }

    public static void AddPosition(this Node node, float x = 0, float y = 0) => node.SetPosition(node.Position().X + x, node.Position().Y + y);

    public static void SetLocalPosition(this Node node, float x, float y) => (node.X, node.Y) = (x, y);

    public static void AddLocalPosition(this Node node, float x, float y) => node.SetLocalPosition(node.X + x, node.Y + y);

    public static void SetLocalScale(this Node node, float x, float y) => (node.ScaleX, node.ScaleY) = (x, y);

    public static void AddLocalScale(this Node node, float x, float y) => node.SetLocalScale(node.ScaleX + x, node.ScaleY + y);

    /// <summary>How the node is turned on the canvas.</summary>
    public static float EulerAngles(this Node node) => node.Rotation + (node.Parent?.EulerAngles() ?? 0);

    public static void SetEulerAngles(this Node node, float degrees) => node.Rotation += degrees - node.EulerAngles();

    /// <summary>Turns a node towards a point of the canvas.</summary>
    /// <param name="facesUp">Unturned, its picture faces up instead of to the right.</param>
    public static void LookAt2D(this Node node, SKPoint target, bool facesUp = false)
    {
        var way = target - Pivot(node);
        node.SetEulerAngles(float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)) + (facesUp ? 90 : 0));
    }

    public static void LookAt2D(this Node node, Node target, bool facesUp = false) => node.LookAt2D(Pivot(target), facesUp);

    private static SKPoint Pivot(Node node) => node.ToCanvas(new SKPoint(node.PivotX * node.Width, node.PivotY * node.Height));
}
