using Shogi.Game.Ui;

namespace Shogi.Game.Records;

/// <summary>The end of the game log, the oldest of these games on top. They need not have been saved.</summary>
internal sealed class RecentGamesDialog : ColumnDialog
{
    private const int dataMax = 10;
    private const float interbal = 64;

    public RecentGamesDialog() : base(Localization.Label("log.title"), 640)
    {
        var games = TaikyokuLogManager.GetKyokumenLogData().TakeLast(dataMax).ToArray();
        foreach (var game in games) Body.Put(new TaikyokuLogNode(Body.Width, interbal, game), 0);
        if (games.Length == 0) Body.Line(Localization.Label("log.none"));
        Body.Buttons(CloseButton());
        Closed += Destroy;
    }
}
