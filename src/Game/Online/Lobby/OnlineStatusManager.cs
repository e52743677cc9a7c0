/*
 * Shows how many players are online in each rating band, as a row of bars with the player's league
 * marked. The constructor asks the server once; its reply fills Matching.onlineStatusList, tells
 * the lobby whether handicap rooms are open, and gives DrawOver its counts. Until counts arrive
 * only the title and the line of text are seen, and that line explains a service that is off, a
 * failure, or play at home.
 */
using System.Collections.Immutable;
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Who is online, by rating, with the player's own league lit. At home it says why nobody is.</summary>
internal sealed class OnlineStatusManager : UiCard
{
    private const float Foot = 204, FullBar = 120;

    /// <summary>
    /// The league of each rating band, lowest first. Equal numbers must stay side by side, since
    /// DrawOver marks a league from its first band to its last, and the length is also the number
    /// of counts that a reply must have.
    /// </summary>
    private static readonly ImmutableArray<int> LeagueOfBand = [1, 2, 2, 3, 3, 3, 4, 4, 4, 5, 5, 6, 6, 7, 7];

    private readonly UiText _line;
    private IReadOnlyList<int> _counts = [];

    /// <param name="handicapRooms">Is told whether they are open.</param>
    public OnlineStatusManager(float x, float y, Action<bool> handicapRooms) : base(x, y, 656, 246)
    {
        Add(new UiText(20, 32, Localization.Label(Connection.IsHome ? "online.home" : "online.status"), 22, font: Font.SerifBold, max: Connection.IsHome ? 616 : 290));
        _line = Add(new UiText(328, 138, TextSource.Empty, 23, Tone.Soft, TextAlign.Centre, max: 616) { Fit = TextFit.Wrap, LineHeight = 38 });
        if (Connection.IsHome) _line.Text = Localization.Label("online.home.text");
        else if (ServerSave.OnlineStatusButton == 0) _line.Text = Localization.Label("online.status.off");
        // Without a request the callback isn't called either, so the handicap card stays as the
        // lobby made it. At home the request still goes out, for the sake of that callback and
        // Matching.
        if (ServerSave.OnlineStatusButton == 0) return;
        OnlineServer.GetOnlineStatus(reply =>
        {
            // A missing list gives null here, which also differs from the length and so counts as
            // a failure.
            if (reply.list?.Count != LeagueOfBand.Length)
            {
                Failed();
                return;
            }
            // A missing band or a negative number becomes 0. The list is kept for Matching even
            // when this card has gone before the reply; only what follows needs it alive.
            Matching.onlineStatusList = [.. reply.list.Select(static band => Math.Max(0, band?.num ?? 0))];
            if (!Alive) return;
            handicapRooms(reply.komaochi == 1);
            if (!Connection.IsHome) Change(ref _counts, Matching.onlineStatusList);
        }, Failed);
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (_counts.Count == 0) return;
        // For league 3 the first band is 3 and the last 5, so the tint runs from 160 - 22 to 244 +
        // 22.
        int league = LeagueOfBand[RatingBands.Of(SaveData.OnlineRate)], first = LeagueOfBand.IndexOf(league), last = LeagueOfBand.LastIndexOf(league);
        canvas.FillRound(new SKRect(Middle(first) - 22, 60, Middle(last) + 22, 236), 10, Palette.AiTint);
        for (int band = 0; band < _counts.Count; band++) DrawBand(canvas, band, LeagueOfBand[band] == league);

        // The sentence is cut at its placeholder so that the number can have its own font, size
        // and colour.
        string[] around = Localization.GetText("692").Split("{0}");
        // The end of a range is exclusive, hence the + 1. Adding as long keeps large counts from
        // overflowing.
        long sum = _counts.Take(first..(last + 1)).Sum(static count => (long)count);
        TextRun[] runs = [new(around[0]), new(Number(sum), Font.SerifBold, 1.7f, Palette.Ai), new(around[^1])];
        new TextLayout(runs, new TextFormat(21, Font.Sans, 316, TextAlign.Right, TextFit.OneLine)).Draw(canvas, Width - 20, 34, Palette.InkSoft);
    }

    private static float Middle(int band) => 34 + 42 * band;

    private static string Number(long number) => number.ToString(CultureInfo.InvariantCulture);

    private void DrawBand(SKCanvas canvas, int band, bool own)
    {
        // The bar grows with the count up to 100 players and then stays at 120: 50 give 60, 250
        // give 120. An empty band keeps a stub of 3.
        float x = Middle(band), height = Math.Max(3, FullBar * Math.Min(1, _counts[band] / 100f));
        var (bar, ink, font) = (SKRect.Create(x - 15, Foot - height, 30, height), own ? Palette.Ai : Palette.InkMid, own ? Font.SansBold : Font.Sans);
        canvas.FillRound(bar, 4, _counts[band] == 0 ? Palette.Line : own ? Palette.Ai : Palette.Rgb(0xD9AE6C));
        if (!own && _counts[band] > 0) canvas.StrokeRound(bar, 4, Palette.Rgb(0xA97A3C), 1);
        TextRun[] runs = [new(Number(_counts[band])), new(Language.IsEnglish ? "" : "人", Font.Sans, .72f)];
        var count = new TextLayout(runs, new TextFormat(18, font, 0, TextAlign.Centre));
        // A crowd is written narrower rather than into the next band.
        canvas.Save();
        // Bands are 42 apart, so a text may be 41 wide. One of 82 is halved in width about x,
        // which keeps it centred; its height is unchanged.
        canvas.Scale(Math.Min(1, 41 / count.Width), 1, x, 0);
        count.Draw(canvas, x, bar.Top - 13, ink);
        canvas.Restore();
        canvas.Write(Number(RatingBands.Lowest[band]), x, Foot + 18, 15, own ? Palette.Ai : Palette.InkSoft, TextAlign.Centre, font);
    }

    /// <summary>
    /// Reached by a failed request and by a reply of the wrong length. At home the line keeps its
    /// explanation.
    /// </summary>
    private void Failed()
    {
        if (Alive && !Connection.IsHome) _line.Text = Localization.Label("online.status.failed");
    }
}
