/*
 * Tries single parts of the interface without any scene: pages, a countdown, guarded text fields
 * and dialogs. Each test puts its parts on the persistent node of a fresh game, then works them
 * with taps, drags, keys and waiting. Several checks depend on time, so the waits are chosen to
 * fall just before or after the moment something happens.
 */
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Shell;

public sealed class PartsTests : GameTest
{
    private readonly Headless _game;

    public PartsTests() => _game = new Headless(new SceneRegistry());

    private Node Page => _game.App.Persistent;

    [Fact]
    public void PagesTurnByDotsArrowsFlickAndByThemselves()
    {
        var pages = Page.Add(new PageController(0, 100, 720, 400));
        Node[] first = [Sheet(), Sheet(), Sheet()], second = [Sheet()];
        pages.SetPageObject(first);
        // The dots are centred on 360, so the middle one is page 1 and one step to the right is
        // page 2.
        _game.Tap(360 + UiPageDots.Step, 528);
        Assert.Equal(2, pages.nowPage);
        // The pages form a ring: right of page 2 comes page 0, and a flick back from page 0 leads
        // to page 2.
        pages.RightButton();
        Assert.Equal(0, pages.nowPage);
        _game.Wait(.5);
        // A drag of 90 is too short to turn the page, while the next one, of 110, is enough.
        _game.Drag(new SKPoint(300, 300), new SKPoint(390, 300));
        Assert.Equal(0, pages.nowPage);
        _game.Drag(new SKPoint(300, 300), new SKPoint(410, 300));
        Assert.Equal(2, pages.nowPage);
        _game.Wait(.5);

        bool covered = false;
        // The callback is asked while the pages run by themselves. They turn after about three
        // seconds, and stand still as long as it returns true.
        pages.autoScrollCancel = () => covered;
        pages.SetAutoMode(true);
        _game.Wait(3.1);
        Assert.Equal(0, pages.nowPage);
        covered = true;
        _game.Wait(5);
        Assert.Equal(0, pages.nowPage);

        // With noDestroy the replaced sheets stay alive, which lets the test put them back below.
        // Without it they are destroyed, as the single sheet is then.
        pages.SetPageObject(second, noDestroy: true);
        Assert.True(first[1].Alive);
        covered = false;
        // With one page neither a flick nor the automatic turn may move away from page 0.
        _game.Drag(new SKPoint(300, 300), new SKPoint(100, 300));
        _game.Wait(4);
        Assert.Equal(0, pages.nowPage);
        pages.SetPageObject(first);
        Assert.False(second[0].Alive);

        static Node Sheet() => new(0, 0, 656, 400);
    }

    [Fact]
    public void ACountdownNamesItsLargestWholeUnit()
    {
        var text = Page.Add(new TimerText(0, 100));
        (double Minutes, string Shown)[] expected = [(27 * 60, "d1"), (59.99, "m59"), (.5, "m0"), (-1, Localization.GetText("1300"))];
        // Units are cut, not rounded: 27 hours give d1, 59.99 minutes m59 and half a minute m0. A
        // time that has run out gives its own text.
        foreach (var (minutes, shown) in expected)
        {
            text.Initialize(TimeSpan.FromMinutes(minutes), "d{0}", "h{0}", "m{0}");
            Assert.Equal(shown, text.Text.ToString());
        }
        text.Initialize(TimeSpan.FromHours(1), hour: "h{0}");
        Assert.Equal("h1", text.Text.ToString());
        _game.Wait(.1);
        // The countdown runs by itself, so a moment later less than an hour is left. No format for
        // minutes was given, so the stored text is used.
        Assert.Equal(Localization.GetText("1213", 59), text.Text.ToString());
    }

    [Fact]
    public void NamesTakeWhatEveryScreenCanShowUpToTheirOwnLimit()
    {
        var name = Page.Add(new UiTextField(0, 100, 400, 72, ""));
        var other = Page.Add(new UiTextField(0, 300, 400, 72, ""));
        ValidateInputText.Guard(name);
        ValidateInputText.Guard(other, 20);
        _game.Tap(name);
        _game.Type("あア漢a1!");
        Assert.False(name.Wrong);
        // The emoji is refused and marks the field as wrong for about three seconds.
        _game.Type("😀");
        Assert.True(name.Wrong);
        _game.Wait(3.1);
        Assert.False(name.Wrong);
        _game.Type("789\n");
        // Six characters stood there already and the limit is eight, so 9 is lost, and the line
        // break as well.
        Assert.Equal("あア漢a1!78", name.Text);
        _game.Tap(other);
        _game.Type("123456789");
        Assert.Equal(9, other.Text.Length);
        Assert.False(ValidateInputText.IsDisplayableString(""));
    }

    [Fact]
    public void AFullWindowDialogIsGoneAsSoonAsItHasFaded()
    {
        int beneath = 0;
        var button = Page.Add(new Button(0, 100, 200, 72) { Clicked = () => beneath++ });
        var dialog = Page.Add(new FullWindowDialogOpenClose());
        dialog.Open();
        _game.Wait(.3);
        _game.Tap(button);
        Assert.Equal((0, 1f), (beneath, dialog.Frame.Alpha));
        dialog.Close();
        // An ordinary dialog would need .5 seconds to go, but this one must be gone after .2.
        _game.Wait(.2);
        Assert.False(dialog.Active);
    }

    [Fact]
    public void ADialogInThePlaceOfAnotherHidesItsSheetAndGivesItBack()
    {
        var first = Page.Add(new UiDialog(0, 0, 600, 900));
        first.Open();
        _game.Wait(.3);
        var second = Page.Add(new UiDialog(0, 300, 600, 300) { InPlaceOf = first });
        second.Open();
        _game.Wait(.3);
        // The first dialog stays open underneath; only its frame is made invisible until the
        // second closes.
        Assert.Equal((0f, 1f), (first.Frame.Alpha, second.Frame.Alpha));
        second.Close();
        _game.Wait(.3);
        Assert.Equal(1f, first.Frame.Alpha);
    }

    [Fact]
    public void NeitherEnterNorTypingReachesWhatADialogCovers()
    {
        int pressed = 0, answered = 0;
        var button = Page.Add(new Button(0, 100, 200, 72) { Clicked = () => pressed++ });
        var dialog = Page.Add(new MessageDialog("?", "?", new MessageDialog.Answer("!", Chosen: () => answered++)));
        // The dialog's Open joins the counting handler, so each press both counts and opens.
        button.Clicked += dialog.Open;
        _game.Tap(button);
        // The button was tapped last, yet Enter mustn't press it through the dialog. It doesn't
        // choose the answer either, which takes a Tab first.
        _game.Press(Key.Enter);
        Assert.Equal(1, pressed);
        _game.Press(Key.Tab);
        _game.Press(Key.Enter);
        Assert.Equal(1, answered);
        _game.Press(Key.Enter); // the answer is on its way out; the key is the button's again
        Assert.Equal((2, 1), (pressed, answered));
    }
}
