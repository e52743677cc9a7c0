using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>What the buttons of a listed game do, with the dialogs that they open.</summary>
public sealed class GameActions : Node
{
    private readonly KifuDetail _detail;
    private readonly ExportDialog _export;

    public GameActions() : base(0, 0, App.CanvasWidth, App.CanvasHeight) => (_detail, _export) = (Add(new KifuDetail()), Add(new ExportDialog()));

    /// <summary>A game is on its way to the review.</summary>
    public Action? Replayed { get; init; }

    public void OpenDetail(OnlineRecordDto game) => _detail.Open(game);

    public void Replay(OnlineRecordDto listed) => GameFetch.OfRow(this, listed, game =>
    {
        if (OnlineKansouGameController.Open(game, RecordHistory.Return)) Replayed?.Invoke();
    });

    public void Export(OnlineRecordDto listed) => GameFetch.OfRow(this, listed, game =>
    {
        if (TaikyokuLogManager.StringToLegalKifu(game.kifu ?? "", game.komaoti_type) is not { Count: > 0 } moves)
        {
            Log.Info("手が空");
            UiToast.Fail("browser.no.moves");
            return;
        }
        var (owner, opponent) = (RecordedPlayer.Owner(game), RecordedPlayer.Opponent(game));
        _export.Open(KifuExport.OfOnline(new KifuData(
            game.id, moves, game.rank_enemy, owner.Result, playType: -1, game.play_time, moves.Count, owner.Side, unique: -1, oute_count: -1,
            opponent.Name, RecordWords.ServerDate(game.insert_datetime, Protocol.TimePattern), checkmate: null, game.komaoti_type)
        {
            player1Name = owner.Name,
        }));
    });
}
