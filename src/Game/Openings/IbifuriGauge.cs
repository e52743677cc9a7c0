/*
 * Shows two shares of games as a split bar with a caption at each end, and a button that changes
 * between the player's own games and everybody's. Own figures come from the save data at once;
 * those of everybody are fetched at the first request and kept. Both ways end in Show, which sets
 * share, captions and the button's next action.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Openings;

/// <summary>Static rook against ranging rook in online games or in those against the computer: the player's own split, or everybody's.</summary>
public sealed class IbifuriGauge : Node
{
    private readonly bool _online;
    private readonly UiText _static, _ranging;
    private readonly UiButton _switch;
    /// <summary>
    /// Null until the first reply; from then on the server isn't asked again by this gauge.
    /// </summary>
    private IbifuriDto? _everybody;
    private float _share;

    public IbifuriGauge(float x, float y, bool online) : base(x, y, 608, 68)
    {
        _online = online;
        _static = Add(new UiText(0, 22, "", 22, font: Font.SansBold, max: 204) { Fit = TextFit.OneLine });
        _ranging = Add(new UiText(Width, 22, "", 22, align: TextAlign.Right, font: Font.SansBold, max: 204) { Fit = TextFit.OneLine });
        _switch = Add(new UiButton(210, 2, 188, 44, "", ButtonKind.Quiet, size: 20) { TouchMargin = 14 });
        UserGauge();
    }

    public void UserGauge()
    {
        // Splits the rook files by their enum order: those from Nakabisha on fall under true, the
        // ranging side. A side without entries sums to 0.
        var games = Enum.GetValues<SaveData.HishaSuziType>().ToLookup(
            static file => file >= SaveData.HishaSuziType.Nakabisha, file => _online ? SaveData.OnlineHishaSuziLoad(file) : SaveData.GetCpuHishaSuziCount(file));
        Show(games[false].Sum(), games[true].Sum(), own: true);
    }

    public void AllUserGauge()
    {
        if (_everybody is { } known) Show(known.ibisha, known.furibisha, own: false);
        else if (_online) Ibifuri.GetIbifuriList(Take, Fail);
        else Ibifuri.GetCpuIbifuriList(Take, Fail);

        void Take(IbifuriJson reply)
        {
            // A reply without rows is kept as zeros. The value is never null here, so the call
            // below takes the first branch and doesn't send again.
            _everybody = reply.ibifuriList?.FirstOrDefault() ?? new IbifuriDto();
            // The node may have been removed while the request was under way; then nothing is
            // drawn or toasted.
            if (Alive) AllUserGauge();
        }

        void Fail()
        {
            if (Alive) UiToast.Fail("opening.failed");
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        var bar = SKRect.Create(0, 48, Width, 20);
        float split = Width * _share;
        canvas.Save();
        canvas.ClipRound(bar, 10);
        canvas.FillRound(bar, 0, Palette.Rgb(0xDCB77C));
        canvas.FillRound(bar with { Right = split }, 0, Palette.Ai);
        canvas.Restore();
        canvas.StrokeRound(bar, 10, Palette.Border, 1.2f);
        // The divider is left out at 0 and 1, where it would stick out over the end of the bar.
        if (_share is > 0 and < 1) canvas.FillRound(SKRect.Create(split - 1.5f, 47, 3, 22), 0, Palette.Paper);
    }

    private void Show(float staticGames, float rangingGames, bool own)
    {
        float games = staticGames + rangingGames;
        // 30 games against 10 give .75, so the split falls at 456 of 608. With no games both sides
        // show half.
        Change(ref _share, games > 0 ? staticGames / games : .5f);
        _static.Text = Caption("opening.static", _share);
        _ranging.Text = Caption("opening.ranging", games > 0 ? rangingGames / games : .5f);
        _switch.Text = Localization.Label(own ? "opening.all" : "opening.self");
        _switch.Clicked = own ? AllUserGauge : UserGauge;
    }

    private static TextSource Caption(string key, float share) => new(() => $"{Localization.GetText(key)} {share * 100:f2}％");
}
