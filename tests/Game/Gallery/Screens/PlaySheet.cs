using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The table on which games are played.</summary>
public class PlaySheet : IScreenSheet
{
    private const string Middle = "lnsgk3l/6gs1/p1ppppn1p/9/1r7/2P3R2/PP1PPPP1P/2G6/LNS1KGSNL b B2Pb2p";
    private const string Checked = "lnsgkg1nl/1r4s2/p2ppp1pp/6p2/1p7/9/PP1PPPPPP/2K4R1/LNSG1GSNL w BPbp";
    private const string Silver = "ln5nl/1rs1gkg2/2ppppsp1/p5pSp/9/2P5P/PP1PPPP2/1SG4R1/LN2KG1NL b BPbp";

    public IEnumerable<ScreenPage> Pages =>
    [
        Page("play", Middle, game => game.SelectNode(game.At("36"))),
        Page("play-hint", Checked, game =>
        {
            game.Tap("82 72");
            game.OnShowHint();
            game.Pass(1);
        }),
        Page("play-hint-capture", Middle, game => Hint(game, "3633RY")),
        Page("play-hint-near", Silver, game => Hint(game, "2433NG")),
        Page("play-hint-drop", Middle, game => Hint(game, "0055KA")),
        Page("play-promotion-far", "4k4/1p7/9/9/9/9/9/1R7/4K4 b - 1", game =>
        {
            game.SelectNode(game.At("88"));
            game.SelectNode(game.At("82"));
        }),
        Page("play-promotion", Silver, game =>
        {
            game.SelectNode(game.At("24"));
            game.SelectNode(game.At("23"));
        }),
        Page("play-promotion-low", "4k4/9/9/9/9/9/1R7/9/4K3r w - 1", game =>
        {
            game.SelectNode(game.At("19"));
            game.SelectNode(game.At("17"));
        }, turned: true),
        Page("play-drop", Middle, game => game.InsertKoma(game.handPanels[0][6])),
        Page("play-turned", Middle, game => game.SelectNode(game.At("36")), turned: true),
        Page("play-help", Middle, game =>
        {
            (SaveData.BegConf1Target, SaveData.BegConf2MoveArrow, SaveData.goAbleMarkGS, SaveData.PredictConf) = (1, 1, 1, 1);
            game.CheckTarget();
            game.SelectNode(game.At("36"));
            game.SelectNode(game.At("33"));
        }),
        Page("play-assistant", Middle, game =>
        {
            game.ZevovuMarkSet(new GameProgram.Te(KyokumenUtil.ConvertPos("36"), KyokumenUtil.ConvertPos("33"), KOMAINF.HI, true));
            game.At("59").TutorialMarkChenge(true);
        }),
    ];

    private static void Hint(TestGame game, string move)
    {
        ((FakePlayers)game.Players).Answer = (_, _) => new GameProgram.Te(move, 0);
        game.OnShowHint();
    }

    private static ScreenPage Page(string name, string sfen, Action<TestGame> act, bool turned = false) => new(name, camera =>
    {
        using var stage = new Headless(new SceneRegistry());
        SaveData.Open(camera.Player());
        Language.SetLanguage();
        BackGroundManager.Apply();
        Show(stage, sfen, act, turned);
        camera.Take(stage);
    });

    private static void Show(Headless stage, string sfen, Action<TestGame> act, bool turned)
    {
        var players = new FakePlayers
        {
            Value = 240,
            Answer = static (position, side) => position.LegalMoves(side).FirstOrDefault(te => te._to == KyokumenUtil.ConvertPos("76")),
        };
        var game = new TestGame(sfen: sfen, players: players);
        var table = game.Sit(stage.App.Persistent);
        (table.Plates[0].Player, table.Plates[0].Level, table.Plates[0].Clock) = ("あおい", Language.Pick("初段", "1 Dan", "初段"), "09:41");
        (table.Plates[1].Player, table.Plates[1].Level) = ("CPU", Language.Pick("レベル7", "Level 7", "等级7"));
        if (turned) game.Flip();
        act(game);
        stage.Wait(2);
    }
}
