/*
 * Shows one found player as a row with figure, name, day of the game and rank, all taken from that
 * single game through RecordedPlayer.Owner. A click opens the player's games by way of
 * RecordHistory.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A player whom the search has found, as in their latest game.</summary>
internal sealed class UserNameItem : UiRow
{
    public const float Pitch = 84;

    private readonly MyPageData.Rank _rank;

    public UserNameItem(float width, OnlineRecordDto latest) : this(width, RecordedPlayer.Owner(latest), RecordWords.ServerDate(latest.insert_datetime, "yyyy/MM/dd"))
    {
    }

    private UserNameItem(float width, RecordedPlayer player, string day) : base(0, 0, width, player.Name, Localization.GetText("browser.search.last", day), Pitch)
    {
        // Loaded once and kept by the drawing function below, not loaded at each frame. It is null
        // for a deleted account.
        var figure = player.LoadFigure();
        (_rank, FreeAtRight) = (player.Rank, 68);
        Avatar = (canvas, box) => FigurePictures.DrawPlate(canvas, figure, box, FigurePictures.WarmGround);
        Clicked = () => RecordHistory.Open(player.Games);
    }

    protected override void Draw(SKCanvas canvas)
    {
        base.Draw(canvas);
        CustomRank.Draw(canvas, Width - 128, Height / 2 - 16, _rank);
    }
}
