namespace Shogi.Game.Ui;

/// <summary>A sheet that keeps its own colour on every ground, so what lies on it keeps ink and indigo.</summary>
public interface IPaper
{
    /// <summary>False while nothing of it covers the ground.</summary>
    bool CoversGround => true;
}
