using Shogi.Game.Ui;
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
        if (OnlineKansouGameController.Open(game)) Replayed?.Invoke();
    });

    public void Export(OnlineRecordDto listed) => GameFetch.OfRow(this, listed, game =>
    {
        if (OnlineReview.RecordOf(game) is { kifu.Count: > 0 } record)
        {
            _export.Open(KifuExport.OfOnline(record));
            return;
        }
        Log.Info("手が空");
        UiToast.Fail("browser.no.moves");
    });
}
