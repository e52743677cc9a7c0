using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Records;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>The record list with its dialogs, the replay and the review.</summary>
public class RecordsSheet : IScreenSheet
{
    public IEnumerable<ScreenPage> Pages =>
    [
        Page("records"),
        Page("records-long", "slot3"),
        Page("records-damaged", "slot6"),
        Page("records-none", static game =>
        {
            while (SaveData.UserKifuCount > 0) KifuLocalUserDataManager.Delete(1);
            game.App.Scenes.Load(Scene.KifuplaySetUp);
        }),
        Page("records-detail", "records.detail"),
        Page("records-rename", "records.rename"),
        Page("records-export", "records.export"),
        Page("records-exported", "records.export", "export.kif.file"),
        Page("records-extend", "records.extend"),
        Page("records-log", "log.title"),
        Page("replay", static game => Replay(game, 22)),
        Page("replay-handicap", "slot3", "records.replay", "replay.restart"),
        Page("review", static game => Review(game)),
        Page("review-graph", static game => Review(game, "replay.graph")),
        Page("review-play", static game => Review(game, "replay.restart", "setup.start")),
        Page("review-result", static game => Review(game, "replay.restart", "setup.start", "board.resign", "play.resign.yes")),
        Page("review-result-lowered", static game =>
        {
            Review(game, "replay.restart", "setup.start", "board.resign", "play.resign.yes");
            game.Wait(1);
            game.Press(Key.Escape);
        }),
    ];

    private static void Replay(Headless game, int turn)
    {
        game.Tap("records.replay");
        game.WaitForScene(Scene.KifuPlay);
        game.Find<KifuPlayScreen>().Game.Record!.SkipToTurn(turn);
    }

    private static void Review(Headless game, params string[] taps)
    {
        KansouGameController.Open(KifuLocalUserDataManager.KifuLoad(1)!);
        game.WaitForScene(Scene.KansouGame);
        game.Find<KansouGameScreen>().Game.Record!.SkipToTurn(22);
        game.Wait(1);
        game.TapEach(taps);
    }

    private static ScreenPage Page(string name, params string[] taps) => Page(name, game => game.TapEach(taps));

    private static ScreenPage Page(string name, Action<Headless> then) => new(name, camera =>
    {
        using var game = GameTest.Start(camera.Player());
        (SaveData.UserName, SaveData.Diamond) = (camera.Dress.PlayerName, 40);
        Fill();
        game.App.Scenes.Load(Scene.KifuplaySetUp);
        game.Wait(.6);
        then(game);
        game.Wait(1.5);
        camera.Take(game);
    });

    private static void Fill()
    {
        var game = SampleGames.Slot(SampleGames.SidePawn) with { level = 7, senkeiUsedIDList = [201, 1, 2, 3] };
        KifuLocalUserDataManager.KifuSave(game, "矢倉で勝った一局");
        KifuLocalUserDataManager.KifuSave(game with { result = 1, order = 1, count = 112 }, "横歩取りの練習");
        KifuLocalUserDataManager.KifuSave(SampleGames.Slot("5948OU3334FU") with { teai = 14, order = 1, level = 12, count = 1001 }, "A long title that leaves no room");
        KifuLocalUserDataManager.KifuSave(game with { result = 2, level = -1 }, "父と対局");
        KifuLocalUserDataManager.KifuSave(game with { level = 0 }, "はじめての勝ち");
        SaveData.UserKifuRecord(6, "{");
        for (int i = 0; i < 12; i++) TaikyokuLogManager.SetKyokumenLogData(new(new DateTime(2026, 12, 10 + i), (PlayerType)(i - 3), i % 2, i % 3 - 1));
    }
}
