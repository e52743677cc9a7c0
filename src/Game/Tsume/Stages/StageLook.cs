namespace Shogi.Game.Tsume;

internal enum StageLook
{
    Locked,

    /// <summary>The one clear step of the page.</summary>
    Next,

    /// <summary>Not solved, in a list.</summary>
    Plain,

    Cleared,
}
