/*
 * Shows the cup's period, podium, ranking and the player's own row. The constructor builds the
 * sheet from the standing that CupEventManager holds, then asks CupRanking for the rows, and Show
 * fills the podium and the list with the answer. RowOf makes the rows of the list as well as the
 * player's own below it. CupEventManager.cupEventDto must be set before the dialog is made.
 */
using Shogi.Game.Backend;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The cup: its podium, its list and the player's own place.</summary>
public sealed class CupDialog : EventDialog
{
    private readonly CupRanking _ranking;
    private readonly CupPodium _podium;
    private readonly UiList _list;
    private readonly UiParagraph _notice;

    public CupDialog(CupRanking ranking) : base(Localization.Label("cup.title"), static () => new CupEventHelpDialog())
    {
        var (cup, own) = (CupEventManager.cupEventDto!, CupEventManager.userCupEventDto);
        _ranking = ranking;
        string period = $"{EventPeriod.Written(cup.start_datetime)} ~ {EventPeriod.Written(cup.end_datetime)}";
        Sheet.Add(new UiText(336, PeriodLine, period, 21, Tone.Soft, TextAlign.Centre, max: Inner));
        _podium = Sheet.Add(new CupPodium(Left, PictureTop));
        _list = Sheet.Add(new UiList(Left, 512, Inner + 24, 400));
        _notice = Sheet.Add(new UiParagraph(Left + 24, 660, Inner - 48, Localization.Label("1359"), tone: Tone.Soft, align: TextAlign.Centre));
        Sheet.Add(RowOf(own, own.rank_number, marked: true)).SetBox(Left, 926, Inner, 88);
        AddButtons(null);
        this.AddDeveloperTools(
            ("+10pt", static () => DebugAdd(10, 0)), ("-10pt", static () => DebugAdd(-10, 0)), ("+9 games", static () => DebugAdd(0, 9)),
            ("Prize", static () => CupEventManager.OpenRewardDialog(true, null)));
        // Last, because Show uses the notice, the podium and the list, which must exist even if
        // the answer comes at once.
        ranking.Rows(Show);
    }

    private static void DebugAdd(int points, int games)
    {
        var own = CupEventManager.userCupEventDto;
        // The total stops at 0: with 4 points, "-10pt" sends 0.
        CupEventManager.UpdateUserData(Math.Max(0, own.get_point + points), own.play_count + games, static _ => TitleReturner.Title());
    }

    private void Show(List<UserCupEventDto>? rows)
    {
        // The answer may come after the dialog has gone.
        if (!Alive) return;
        // Null rows and an empty list both bring up the notice, each with its own text; only null
        // leaves the podium and the list untouched.
        _notice.Active = rows is not { Count: > 0 };
        _notice.Text = rows is null ? ServerAway.Explain("527") : Localization.Label(Connection.IsHome ? "event.home" : "526");
        if (rows is null) return;
        // Worked out over the whole list, so the podium and the list give a player the same place.
        int[] places = Places.For(rows.Select(static row => row.get_point));
        _podium.Show([.. rows.Zip(places).Take(3)]);
        _list.Show(rows.Count, RankRow.Pitch, index => RowOf(rows[index], places[index], marked: false));
    }

    private RankRow RowOf(UserCupEventDto row, int place, bool marked)
    {
        // With 10 matches needed and 7 played, 3 are missing and the row counts as unranked; at 0
        // or below that text stays empty.
        int missing = CupEventManager.cupEventDto!.need_matches - row.play_count;
        bool own = row.user_id == CupEventManager.userCupEventDto.user_id;
        // The player's own row takes the name from the save data, unless that is empty, also where
        // it turns up in the list.
        return new RankRow(Inner, place, own && SaveData.UserName != "" ? SaveData.UserName : CupRanking.NameOf(row), $"{row.get_point}pt")
        {
            Own = marked,
            Unranked = missing > 0 ? $"{Localization.GetText("1440")}\n{Localization.GetText("cup.missing", missing)}" : "",
            Clicked = () => _ranking.Profile(row.user_id, profile => ProfileDialog.Open(this, profile)),
        };
    }
}
