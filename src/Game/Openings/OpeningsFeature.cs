using Shogi.Game.Ui;

namespace Shogi.Game.Openings;

/// <summary>Which openings and castles are played, and what they look like.</summary>
public sealed class OpeningsFeature : Feature
{
    public override IEnumerable<Screen> Screens => [new(Scene.SenkeiRanking, static root => root.Add(new SenkeiRankScreen(new SenkeiRankManager())))];
}
