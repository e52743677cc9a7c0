using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Openings;

/// <summary>Which openings and castles are played, and what they look like.</summary>
public sealed class OpeningsFeature : Feature
{
    public override IEnumerable<Screen> Screens => [new(Scene.SenkeiRanking, static root => root.Add(new SenkeiRankScreen(new SenkeiRankManager())))];

    /// <summary>Reads the table beside the start, so that the first move of a game doesn't wait for it.</summary>
    public override void Start(App app) => Task.Run(static () => SenkeiData.All);
}
