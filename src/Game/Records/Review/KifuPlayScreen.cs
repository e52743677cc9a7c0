/*
 * Builds the replay scene around the record that KifuPlay keeps in static state, or goes to the
 * set-up scene if there is none. The game steps through the record; restarting hands the chosen
 * opponent and the current position to the review scene.
 */
using System.Globalization;
using Shogi.Game.AI;
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>The replay of a stored record.</summary>
public sealed class KifuPlayScreen : RecordScreen
{
    private KifuPlayScreen(KifuPlay game, KifuData record) : base(game, record, Localization.Label("replay.title"), () => game.GraphPoints)
    {
        Game = game;
        var restart = Add(new RestartSettingDialog());
        Desk.Add(new MoveCard(game, Left, CardTop, "ID : " + KifuPlay.id.ToString(CultureInfo.InvariantCulture)));
        Desk.Add(Row(GraphTool(), new Tool("replay.restart", Icon.Play, () => restart.Open(record, game.StartGameFromHere)) { Span = 2, When = () => game.CanRestart }));
    }

    public KifuPlay Game { get; }

    public static void Build(Node root)
    {
        if (KifuPlay.kifuData is not { } record)
        {
            App.Current.Scenes.Load(Scene.KifuplaySetUp);
            return;
        }
        var game = new KifuPlay(record, root.Attach<KifuSituationAnalyzer>());
        // Started before the screen is made, which therefore finds the record loaded and standing
        // at the requested turn.
        game.Start();
        root.Add(new KifuPlayScreen(game, record));
    }

    protected override void Leave() => Game.BackScene();
}
