/*
 * Ties the tower's scene to its screen; each time the scene is built, it gets a new game of its
 * own.
 */
using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Stacking;

/// <summary>The tower of pieces.</summary>
public sealed class StackingFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.StackShogi, static root => root.Add(new StackShogiScreen(new StackShogiGameController(RandomProvider.GetThreadRandom()))), SoundName.Bgm.BGM_StackShogiTitle),
    ];
}
