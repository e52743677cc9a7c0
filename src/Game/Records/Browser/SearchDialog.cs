/*
 * Searches for players or openings in one dialog with two faces, of which one is active at a time:
 * the input fields with the offered openings, and the players found. Both fields come from
 * AddField, which ties the text, the button and the enter key together. A name goes to the server
 * and its answer fills the second face, while an opening is looked up in SenkeiData and leads
 * straight on through RecordHistory. The offered openings are fetched once, by the constructor.
 */
using Shogi.Game.Backend;
using Shogi.Game.Openings;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Records;

/// <summary>Finds players by the beginning of their name, and openings by all of theirs. The players found take the place of the two fields.</summary>
internal sealed class SearchDialog : UiDialog
{
    /// <summary>
    /// Both lists end at ListEnd, just above the buttons at 868, wherever they begin.
    /// </summary>
    private const float Left = 32, Room = 576, ListEnd = 846, OpeningHeight = 72;

    private readonly Node _inputMode, _listMode;
    private readonly UiTextField _name, _opening;
    private readonly UiList _players, _openings;
    private readonly UiParagraph _noOpenings;

    public SearchDialog() : base(40, 150, 640, 980, Localization.Label("browser.search.title"))
    {
        _inputMode = Sheet.Add(new Node());
        _name = AddField(116, "browser.search.name", 20, UserNameDialogDecision);
        _opening = AddField(284, "browser.search.opening", 60, SenkeiDialogDecision);
        _openings = AddList(_inputMode, 436);
        // Has to follow AddField, which assigns Changed outright and would drop a handler added
        // earlier. Each row then compares its name with the new text and sets its tick.
        _opening.Changed += () =>
        {
            foreach (var row in _openings.Content.Children.OfType<SenkeiNameItem>()) row.Follow();
        };
        _noOpenings = _inputMode.Add(new UiParagraph(Left + 28, 590, Room - 56, "", 21, tone: Tone.Soft, align: TextAlign.Centre));
        _inputMode.Add(new UiButton(160, 868, 320, 80, Localization.Label("common.close")) { Clicked = Close });

        _listMode = Sheet.Add(new Node());
        _listMode.Add(new UiSection(Left, 116, Localization.Label("browser.search.found"), right: Left + Room));
        _players = AddList(_listMode, 146);
        _listMode.Add(new UiButton(Left, 868, 280, 80, Localization.Label("common.back")) { Clicked = () => ShowPlayers(false) });
        _listMode.Add(new UiButton(328, 868, 280, 80, Localization.Label("common.close")) { Clicked = Close });

        SenkeiRate.GetSenkeiRateList(0,
            reply => ShowOpenings(reply.senkeiRateList ?? [], Connection.IsHome ? "event.home" : "opening.ranking.none"),
            () => ShowOpenings([], "opening.failed"));
    }

    public override void Open()
    {
        // Goes back to the fields even if the dialog was closed while it showed players.
        base.Open();
        ShowPlayers(false);
    }

    /// <summary>
    /// The list lies 1 inside the card at the sides and 6 at top and bottom. A top of 436 gives a
    /// card 410 high and a list 398 high.
    /// </summary>
    private static UiList AddList(Node face, float top) =>
        face.Add(new UiCard(Left, top, Room, ListEnd - top, 12) { Colour = Art.Palette.White }).Add(new UiList(1, 6, Room - 2, ListEnd - top - 12) { ThumbStays = true });

    private UiTextField AddField(float middle, string key, int longest, Action search)
    {
        _inputMode.Add(new UiSection(Left, middle, Localization.Label(key), right: Left + Room));
        var field = _inputMode.Add(new UiTextField(Left, middle + 30, 408, 76, Localization.Label(key + ".hint"), longest) { Name = key + ".field" });
        var button = _inputMode.Add(new UiButton(456, middle + 30, 152, 80, Localization.Label("browser.search"), ButtonKind.Primary, size: 24)
        {
            Name = key + ".go",
            Enabled = false,
            Clicked = search,
        });
        // The enter key obeys the button, so a blank text can't be searched for this way either.
        field.Submitted = () =>
        {
            if (button.Enabled) search();
        };
        // An edit clears the last complaint. Spaces alone leave the button disabled, as the
        // searches trim the text.
        field.Changed = () => (field.Problem, button.Enabled) = ("", field.Text.Trim().Length > 0);
        return field;
    }

    private void ShowPlayers(bool shown)
    {
        (_inputMode.Active, _listMode.Active) = (!shown, shown);
        // Row 0 exists here, since players are shown only after at least one row was made. Passing
        // on FocusVisible keeps the focus ring as it was.
        App.Current.Input.SetFocus(shown ? _players.Row(0) : _name, App.Current.Input.FocusVisible);
    }

    private void UserNameDialogDecision()
    {
        // Covers the screen until Arrive runs. Success and failure both end there, and it lifts
        // the overlay before it looks at Alive, or a dialog that has gone would leave it up.
        LoadingOverlay.Instance.Active = true;
        OnlineRecord.GetOnlineRecordListMatchName(
            _name.Text.Trim(), 0, reply => Arrive(reply.onlineRecordList ?? [], "browser.search.name.none"), () => Arrive([], "browser.search.failed"));

        void Arrive(List<OnlineRecordDto> games, string otherwise)
        {
            LoadingOverlay.Instance.Active = false;
            if (!Alive) return;
            // OfType drops empty entries, and DistinctBy keeps the first game of each id: games of
            // A, B and A give one row for A and one for B. The kept game is the latest only as
            // long as the server sends the newest first.
            OnlineRecordDto[] latest = [.. games.OfType<OnlineRecordDto>().DistinctBy(static game => game.generate_id)];
            _name.Problem = latest.Length == 0 ? Localization.Label(otherwise) : "";
            if (latest.Length == 0) return;
            _players.Show(latest.Length, UserNameItem.Pitch, i => new UserNameItem(_players.Width, latest[i]) { Line = i > 0 });
            ShowPlayers(true);
        }
    }

    private void SenkeiDialogDecision()
    {
        // The trimmed text must equal a whole name of the formation; a part of one finds nothing.
        if (SenkeiData.All.FirstOrDefault(formation => formation.Names.Contains(_opening.Text.Trim())) is { } found) RecordHistory.Open(OnlineRecordData.OfOpening(found.Id));
        else _opening.Problem = Localization.Label("browser.search.opening.none");
    }

    /// <summary>Those that have been played, the most played first.</summary>
    private void ShowOpenings(List<SenkeiRateDto> rates, string otherwise)
    {
        if (!Alive) return;
        // Rows with id 0 are left out before sorting. Counts of 1, 3, 2 become 3, 1, 2 in the pass
        // where i is 1, and 3, 2, 1 where i is 2.
        SenkeiRateDto[] rows = [.. rates.Where(static row => row.senkei_id != 0)];
        // Not a stable sort: these exchanges decide the order of ties.
        for (int i = 0; i < rows.Length; i++)
            for (int j = 0; j < rows.Length; j++)
                if (rows[i].count > rows[j].count) (rows[i], rows[j]) = (rows[j], rows[i]);
        // Ids without a name in the present language are dropped, so the notice below depends on
        // the names left and not on the rows received.
        string[] names = [.. rows.Select(static row => SenkeiData.Name(row.senkei_id, (int)Language.NowLanguage)).Where(static name => name.Length > 0)];
        _noOpenings.Text = names.Length == 0 ? Localization.Label(otherwise) : "";
        _openings.Show(names.Length, OpeningHeight, i => new SenkeiNameItem(_openings.Width, OpeningHeight, names[i], _opening) { Line = i > 0 });
    }
}
