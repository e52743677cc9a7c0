/*
 * Builds the title's sheet for the drawers from the event row and DrawerBox: the time left, the
 * chest, the avatar of the set and the count of drawers found. The constructor loads DrawerBox
 * before it makes anything that reads it, and ends in RefreshEventBox, which fills in what
 * changes. That method also goes to the exchange dialog as a callback, so an exchange made there
 * is shown here too.
 */
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>The chest on the title, with the set that it holds and how much of it has been found.</summary>
public sealed class DrawersDialog : EventDialog
{
    private readonly EventBox _box;
    private readonly UiText _count;
    private readonly UiButton _exchange;

    public DrawersDialog(UserEventMaster row) : base(row.text_title, () => new DrawersHelpDialog(row))
    {
        DrawerBox.DataLoad();
        Sheet.Add(new UiCountdown(Left, PeriodLine, Inner, EventPeriod.Until(EventPeriod.Of(row).Last)));
        _box = Sheet.Add(new EventBox(Left, PictureTop));
        var panel = Sheet.Add(new Picture(Left, 812, Inner, 204, static (canvas, box) => canvas.FillRound(box, 16, Palette.GoldTint)));
        panel.Add(new AvatarItem(34, 12, 156, 182)).Initialize(DrawerBox.CompleteAvatarData);
        panel.Add(new UiText(232, 42, Localization.Label("drawers.set"), 25, Palette.GoldDeep, font: Font.SerifBold, max: 360));
        panel.Add(new UiText(232, 82, Localization.Label(Connection.IsHome ? "drawers.how.home" : "drawers.how"), 21, Tone.Mid, max: 360));
        panel.Add(new UiText(232, 154, Localization.Label("drawers.found"), 22, Tone.Mid, max: 70));
        _count = panel.Add(new UiText(310, 146, "", 50, Tone.Text, font: Font.SerifBold));
        _exchange = new UiButton(Localization.Label("drawers.exchange"), ButtonKind.Primary, size: 29);
        _exchange.Clicked = () => ShowInstead(new EventBoxExchangeDialog(row, RefreshEventBox));
        AddButtons(_exchange);
        this.AddDeveloperTools(("Fill the drawers", () =>
        {
            if (DrawerBox.DebugResetEventBox()) RefreshEventBox();
        }
        ));
        RefreshEventBox();
    }

    private void RefreshEventBox()
    {
        // The exchange dialog holds this method as a callback, so a call may come when this sheet
        // has gone.
        if (!Alive) return;
        _box.Refresh();
        // Cut at the first space only: a text "3 / 20" gives "3" in full size and " / 20" at .56
        // of it.
        string[] words = Localization.GetText("688", DrawerBox.Drawers - DrawerBox.RestNum, DrawerBox.Drawers).Split(' ', 2);
        _count.Text = new TextSource(new TextRun(words[0]), new TextRun($" {words[^1]}", Scale: .56f));
        // Arrange reads Active to share out the foot of the sheet, so it has to follow this line.
        _exchange.Active = DrawerBox.userEventExchangeDtoList.Count > 0 && DrawerBox.RestNum > 0;
        Arrange();
    }
}
