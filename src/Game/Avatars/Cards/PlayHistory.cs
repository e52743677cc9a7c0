using Shogi.Game.Art;
using Shogi.Game.Ui;
using SkiaSharp;

namespace Shogi.Game.Avatars;

/// <summary>One of a player's last online games: how strong the opponent was and how it ended.</summary>
public readonly record struct PlayHistory(MyPageData.Rank Rank, PlayHistory.End Result)
{
    /// <summary>With fewer games a player wears the young leaf.</summary>
    public const int BeginnerGames = 10;

    private const int Shown = 10;

    public enum End { Win, Loss, Draw, Disconnected }

    /// <summary>The last ten of a battle log, from the oldest on. What can't be read is left out.</summary>
    public static IReadOnlyList<PlayHistory> Read(string? log) => [.. (log ?? "").Split(',').Select(ReadEntry).OfType<PlayHistory>().TakeLast(Shown)];

    public void Draw(SKCanvas canvas, float x, float y, float scale = 1)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        switch (Result)
        {
            case End.Win: canvas.StrokeCircle(0, 0, 16, Palette.Ai, 5); break;
            case End.Draw: canvas.StrokePath(Art.Draw.Svg("M0 -15 L16 13 L-16 13Z"), Palette.InkSoft, 4); break;
            // Red is kept for a game that was left.
            case End.Disconnected: Icons.Draw(canvas, Icon.Close, 0, 0, 42, Palette.Shu, 3.4f); break;
            default: Icons.Draw(canvas, Icon.Close, 0, 0, 42, Palette.Ink, 3); break;
        }
        canvas.Restore();
    }

    private static PlayHistory? ReadEntry(string entry) =>
        entry.Split('_') is [var first, var second, ..] && int.TryParse(first, out int rank) && int.TryParse(second, out int result) && Enum.IsDefined((End)result)
            ? new(OnlineProfile.Rank(rank), (End)result)
            : null;
}
