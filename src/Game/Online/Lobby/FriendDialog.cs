/*
 * Lets a player host a room under a password or enter one that a friend has opened. The host's
 * choices go to FriendModeRuleSetting as they change and are read back when the room is created,
 * so the dialog keeps no copy of the rule. AddPassword ties each password field to its button, and
 * both end in OnlineEntry.Friend: the host's with a rule, the guest's with null. FriendCancel is
 * the way out for the cancel button and for Back alike.
 */
using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;
using static Shogi.Game.Online.FriendModeRuleSetting;

namespace Shogi.Game.Online;

/// <summary>One friend opens a room with a rule and a password; the other enters with the password.</summary>
internal sealed class FriendDialog : UiDialog
{
    private const int ShortestPassword = 4, LongestPassword = 20;

    private readonly UiDropDown _time;
    private readonly UiButton _create, _enter;

    public FriendDialog() : base(32, 116, 656, 1048, Localization.Label("online.friend"))
    {
        Sheet.Add(new UiText(328, 104, Localization.Label(Connection.IsHome ? "online.home" : "online.friend.text"), 23, Tone.Mid, TextAlign.Centre, max: 592));
        Sheet.Add(new UiSection(32, 162, Localization.Label("online.friend.create"), right: 624));

        Heading(32, 208, "setup.time");
        var type = Sheet.Add(new UiDropDown(32, 228, 352, 72, [Localization.Label("909"), Localization.Label("910"), Localization.Label("625")], (int)TimeLimitSettingSave.Type));
        // Replaces only the place in the list; the type is read again from the save, since the
        // other drop-down may have changed it. The options start empty because FillTimes sets them
        // below.
        _time = Sheet.Add(new UiDropDown(400, 228, 224, 72, []) { Changed = () => TimeLimitSettingSave = (TimeLimitSettingSave.Type, _time!.Selected) });
        (type.Name, _time.Name) = ("friend.rule", "friend.time");
        type.Changed = () =>
        {
            // The new type must be saved first, with its default place, because FillTimes reads
            // both back. Choosing type 1 saves place 3, which is 10 in its list; the old place
            // might lie outside the new list.
            ChangeTimeType((TimeLimitType)type.Selected);
            FillTimes();
        };
        FillTimes();

        Heading(32, 332, "online.friend.side");
        var side = Sheet.Add(new UiSegmented(32, 352, 288, 72, [SideName(0), SideName(1)], FriendModeSenteSave));
        side.Changed = () => FriendModeSenteSave = side.Selected;
        Heading(336, 332, "setup.teai");
        // The + 1 is there because TeaiNameMaxCount is itself a valid choice: the list runs from 0
        // up to and including it.
        TextSource[] handicaps = [.. Kyokumen.TeaiNameStringKeyList.Take(Kyokumen.TeaiNameMaxCount + 1).Select(Localization.Label)];
        var teai = Sheet.Add(new UiDropDown(336, 352, 288, 72, handicaps, TeaiFriendModeConfig) { Name = "friend.teai" });
        teai.Changed = () =>
        {
            // Saved before the side control is redrawn, because SideName looks up the handicap in
            // the save each time its text is asked for.
            TeaiFriendModeConfig = teai.Selected;
            side.Invalidate();
        };

        Heading(32, 456, "online.password");
        _create = new UiButton(32, 600, 592, 92, Localization.Label("online.friend.create"), icon: Icon.Plus, size: 30) { Name = "friend.create" };
        // The rule is a function so that it is read at the press, with whatever was chosen after
        // the dialog was built.
        AddPassword(new UiTextField(32, 476, 592, 72, TextSource.Empty) { Name = "friend.host" }, _create, static () => Rule);

        Sheet.Add(new Picture(32, 723, 592, 2, static (canvas, box) => canvas.Line(0, 1, box.Width, 1, Palette.Line, 1.5f)));
        Sheet.Add(new UiSection(32, 764, Localization.Label("online.friend.join"), right: 624));
        _enter = new UiButton(448, 796, 176, 80, Localization.Label("online.friend.enter"));
        // Null makes OnlineEntry.Friend keep the current parameters with Create = 0, which means
        // entering a room instead of opening one.
        AddPassword(new UiTextField(32, 796, 400, 76, Localization.Label("online.password")) { Name = "friend.guest" }, _enter, static () => null);

        Sheet.Add(new UiButton(168, 940, 320, 76, Localization.Label("common.cancel")) { Clicked = FriendCancel });
        Back = FriendCancel;
    }

    private static TextSource SideName(int side) => new(() => PlayerNames.Side(side, TeaiFriendModeConfig));

    private void FriendCancel()
    {
        // OnlineEntry.Friend stores the password and the rule in Matching before its gates are
        // passed, so closing alone could leave them behind.
        Matching.FriendReset();
        Close();
    }

    private void Heading(float x, float y, string key) => Sheet.Add(new UiText(x, y, Localization.Label(key), 21, Tone.Mid, font: Font.SansBold, max: 288));

    private void FillTimes()
    {
        var (type, index) = TimeLimitSettingSave;
        _time.Options = [.. TimeList[(int)type].Select(number => new TextSource(() => Localization.GetText(type == TimeLimitType.HaveTime ? "908" : "907", number)))];
        _time.Selected = index;
    }

    /// <summary>
    /// Puts a field, its hint and its button on the sheet and links them. The handler names both
    /// buttons, though _enter doesn't exist yet when the host's field is added; that works because
    /// it runs only on a later change of the text.
    /// </summary>
    private void AddPassword(UiTextField field, UiButton button, Func<MatchingParameter?> rule)
    {
        ValidateInputText.Guard(Sheet.Add(field), LongestPassword);
        var hint = Sheet.Add(new Picture(field.X, field.Y + field.Height + 6, 592, 36, (canvas, box) => DrawHint(canvas, box, field)));
        Sheet.Add(button).Enabled = false;
        field.Changed += () =>
        {
            hint.Invalidate();
            // Sets the button and tests the length in one step. With 3 letters the button is off
            // and the emphasis stays where it was; with 4 both buttons lose it and this one gains
            // it, so it follows the field last typed in.
            if (!(button.Enabled = field.Text.Length >= ShortestPassword)) return;
            (_create.Kind, _enter.Kind) = (ButtonKind.Normal, ButtonKind.Normal);
            button.Kind = ButtonKind.Primary;
        };
        button.Clicked = field.Submitted = () =>
        {
            // The field's own submission comes here too, without passing through the button, so a
            // short password has to be stopped again.
            if (button.Enabled) OnlineEntry.Friend(field.Text, rule());
        };
    }

    private static void DrawHint(SKCanvas canvas, SKRect box, UiTextField field)
    {
        // The field has its own word about a letter that it has refused.
        if (field.Wrong) return;
        // Three states: empty is a soft hint, 1 to 3 letters a warning colour, 4 or more a tick,
        // for which the text moves from 2 to 30.
        var (key, colour) = field.Text.Length switch { 0 => ("354", Palette.InkSoft), < ShortestPassword => ("355", Palette.Shu), _ => ("357", Palette.Matsu) };
        bool ready = field.Text.Length >= ShortestPassword;
        if (ready) Icons.Draw(canvas, Icon.Check, 12, box.MidY, 22, colour, 2.4f);
        canvas.Write(Localization.GetText(key), ready ? 30 : 2, box.MidY, 20, colour, font: field.Text == "" ? Font.Sans : Font.SansBold, max: box.Width - 30);
    }
}
