/*
 * Checks the widgets as a person uses them: by finger, mouse wheel, keys and input method. Each
 * test puts widgets on Page, drives them through the Headless game and reads the calls back from
 * _log. Nested classes supply constructors and empty drawing for widgets that are tested for
 * behaviour alone. Since waits advance the game's time, holds, double clicks, throws and slides
 * depend on the Wait between two inputs.
 */
using SkiaSharp;

namespace Shogi.Stage.Tests;

public class WidgetsTests
{
    private sealed class Field(float x, float y) : TextField(x, y, 200, 72);

    private sealed class Area(float x, float y) : TextArea(x, y, 200, 132);

    private sealed class Bar(params TextSource[] options) : ChoiceBar(0, 0, 300, 72, options)
    {
        protected override void DrawOption(SKCanvas canvas, Option option, SKRect box)
        {
        }
    }

    private sealed class Choice : DropDown
    {
        public Choice(int count) : base(100, 100, 300, 72) => Options = [.. Enumerable.Range(0, count).Select(i => new TextSource($"{i}"))];

        /// <summary>
        /// Null until a menu has been opened, and then the view of the menu opened last.
        /// </summary>
        public ScrollView? Scroll { get; private set; }

        protected override ScrollView CreateScroll(float x, float y, float width, float height) => Scroll = base.CreateScroll(x, y, width, height);

        protected override void DrawMenu(SKCanvas canvas, SKRect box, ScrollView scroll)
        {
        }

        protected override void DrawOption(SKCanvas canvas, Option option, SKRect box)
        {
        }
    }

    /// <summary>
    /// xUnit makes an instance for every test, so game and log start fresh each time.
    /// </summary>
    private readonly Headless _game = new(new SceneRegistry());
    private readonly List<string> _log = [];

    private Node Page => _game.App.Persistent;

    [Fact]
    public void AButtonClicksOnReleaseInsideAndByKeysButNotWhenOffOrLeft()
    {
        var button = Page.Add(new Button(100, 100, 200, 72) { Clicked = () => _log.Add("click") });
        _game.Tap(button);
        // The button ends at 172. A release 13 below it still clicks, and the one at 260, 88
        // below, does not.
        _game.Drag(new SKPoint(200, 130), new SKPoint(200, 185)); // slips off by less than a finger's width
        Assert.Equal(2, _log.Count);
        _game.Drag(new SKPoint(200, 130), new SKPoint(200, 260));
        Assert.Equal(2, _log.Count);
        _game.Press(Key.Tab);
        Assert.True(button.FocusSeen);
        _game.Press(Key.Enter);
        _game.Press(Key.Space);
        Assert.Equal(4, _log.Count);
        button.Enabled = false;
        _game.Tap(button);
        _game.Press(Key.Enter);
        Assert.Equal(4, _log.Count);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void AHeldButtonRepeatsUntilItIsReleased()
    {
        int held = 0;
        Page.Add(new Button(100, 100, 200, 72) { Held = () => held++ });
        _game.App.Input.PointerDown(0, new SKPoint(150, 130));
        _game.Wait(.55);
        // Nothing repeats during the first .55 s; the calls counted below fall in the half second
        // after it.
        Assert.Equal(0, held);
        _game.Wait(.5);
        Assert.InRange(held, 4, 5);
        _game.App.Input.PointerUp(0, new SKPoint(150, 130));
        int before = held;
        _game.Wait(1);
        Assert.Equal(before, held);
    }

    [Fact]
    public void ValuesSetFromCodeTellNobodyAndThoseOfAPersonDo()
    {
        var toggle = Page.Add(new Toggle { On = true, Changed = () => _log.Add("toggle") });
        toggle.SetBox(0, 100, 100, 50);
        var slider = Page.Add(new Slider(0, 200, 200, 40) { Maximum = 10, Interval = 1, Changed = () => _log.Add("slider") });
        var bar = Page.Add(new Bar("a", "b", "c") { Selected = 1, Changed = () => _log.Add("bar") });
        var field = Page.Add(new Field(0, 300) { Changed = () => _log.Add("field") });
        (toggle.On, slider.Value, bar.Selected, field.Text) = (false, 4, 2, "code");
        Assert.Empty(_log);
        _game.Tap(toggle);
        // The press at 80 of 200 means 4, the value it already has, and tells nobody. The way to
        // 144, which is 7.2 of 10, passes 5, 6 and 7 and makes three calls.
        _game.Drag(new SKPoint(80, 220), new SKPoint(144, 230));
        // Each of the three options is 100 wide, so this chooses option 1, and Left then goes to
        // 0.
        _game.Tap(150, 30);
        _game.Press(Key.Left);
        _game.Tap(field);
        _game.Type("!");
        Assert.Equal(["toggle", "slider", "slider", "slider", "bar", "bar", "field"], _log);
        Assert.Equal((true, 7, 0, "code!"), (toggle.On, slider.Value, bar.Selected, field.Text));
    }

    [Fact]
    public void AFieldEditsLikeADesktopField()
    {
        var field = Page.Add(new Field(100, 100) { MaximumLength = 8, Accepts = character => character != '♥' });
        int refused = 0;
        field.Refused = () => refused++;
        _game.Tap(field);
        _game.Type("あおい");
        _game.App.Input.Composing("そら", 2);
        _game.Press(Key.Backspace); // belongs to the input method
        Assert.Equal("あおい", field.Text);
        _game.Type("空");
        // The caret goes between い and 空, so Backspace takes the い.
        _game.Press(Key.Left);
        _game.Press(Key.Backspace);
        Assert.Equal("あお空", field.Text);
        _game.Type("か\u3099"); // one character to the eye
        // One step passes over both code units, and Delete then removes both.
        _game.Press(Key.Left);
        _game.Press(Key.Delete);
        Assert.Equal("あお空", field.Text);
        // The caret stands after あお, so this selects just these two for the cut.
        _game.Press(Key.Home, shift: true);
        _game.Press(Key.X, control: true);
        Assert.Equal(("空", "あお"), (field.Text, _game.Clipboard));
        _game.Press(Key.A, control: true);
        _game.Type("♥123456789");
        // The heart is dropped and the ninth digit is over the limit, yet Refused is called once
        // for the whole input.
        Assert.Equal(("12345678", 1), (field.Text, refused));
        _game.Tap(600, 900);
        Assert.False(field.Editing);
        // The pause keeps the earlier taps out of the double tap that follows and selects the
        // word.
        _game.Wait(1);
        _game.Tap(field);
        _game.Tap(field);
        Assert.Equal("12345678", field.Selection);
    }

    /// <summary>
    /// A run of line breaks becomes one space, and breaks at the ends leave nothing, while spaces
    /// already there stay. Where Accepts refuses the space, the lines join: "7\n8" gives "78".
    /// </summary>
    [Theory]
    [InlineData("山田\r\n太郎", "山田 太郎")]
    [InlineData("\n one\n\ntwo three \n", " one two three ")]
    [InlineData("7\n8", "78", true)]
    public void PastedLinesStayApartAndBreaksAtTheEndsVanish(string pasted, string text, bool digits = false)
    {
        var field = Page.Add(new Field(100, 100) { Accepts = digits ? char.IsDigit : null });
        _game.Tap(field);
        _game.Clipboard = pasted;
        _game.Press(Key.V, control: true);
        Assert.Equal(text, field.Text);
    }

    [Fact]
    public void AFieldTakesWhatAnInputMethodHasLeftInIt()
    {
        var field = Page.Add(new Field(100, 100));
        Page.Add(new Button(100, 200, 200, 72) { Clicked = () => _log.Add(field.Text) });
        _game.Tap(field);
        _game.Type("山田");
        _game.App.Input.Composing("太郎", 0, 2);
        _game.Wait(.5);
        // A tap inside the field takes over the unfinished 太郎 and goes on typing. It also puts the
        // caret before the text, which is why 小 ends up in front.
        _game.Tap(field.CanvasBox.Left + 21, field.CanvasBox.MidY);
        Assert.Equal(("山田太郎", true), (field.Text, _game.Typing is not null));
        _game.App.Input.Composing("小", 1);
        // The field has to take 小 before the click is handled, as the button logs the text it
        // finds then.
        _game.Tap(200, 236);
        Assert.Equal(("小山田太郎", null), (string.Concat(_log), _game.Typing));
    }

    [Fact]
    public void AnInputMethodIsToldTheLineThatIsTypedIn()
    {
        var area = Page.Add(new Area(100, 100));
        _game.Tap(area);
        float first = _game.Typing!.Value.Bottom;
        _game.Type("一二三四五六七八九十");
        // Lines are 36 apart: the first ends at 148, and ten characters wrap into the second,
        // which ends at 184.
        Assert.Equal((148, 184), (first, _game.Typing!.Value.Bottom));
        _game.Type("一二三四五六七八九十一二三四五六七八九十");
        Assert.Equal(220, _game.Typing!.Value.Bottom); // the last line that the box shows
    }

    [Fact]
    public void APasswordIsTypedWithoutAnInputMethod()
    {
        _game.Tap(Page.Add(new Field(100, 100) { Masked = true }));
        Assert.True(_game.TypingMasked);
        _game.Tap(Page.Add(new Field(100, 200)));
        Assert.False(_game.TypingMasked);
    }

    [Fact]
    public void AnInputMethodTellsOnlyWhatChanges()
    {
        var composition = new Composition();
        // The first character is a surrogate pair. Change counts it as one, but Cursor is an index
        // into the string, so 5 becomes 6.
        composition.Change(0, 0, "𠮷だたろう", [], 5);
        Assert.Equal(("𠮷だたろう", 6, 0), (composition.Text, composition.Cursor, composition.Clause));
        // Replaces three characters from the third on. The cursor at 2 lies behind 𠮷だ, which is
        // index 3, and the two marked characters give a clause of 2.
        composition.Change(2, 3, "太郎", [true, true], 2);
        Assert.Equal(("𠮷だ太郎", 3, 2), (composition.Text, composition.Cursor, composition.Clause));
        // The length goes beyond the four characters left and is taken as up to the end.
        composition.Change(0, 9, "", [], 0);
        Assert.Equal(("", 0, 0), (composition.Text, composition.Cursor, composition.Clause));
    }

    [Fact]
    public void AListScrollsByFingerWheelAndFocusAndHoldsOnlyTheRowsInView()
    {
        int alive = 0;
        var list = Page.Add(new RecyclingList(0, 100, 400, 800));
        list.Show(5000, 80, index =>
        {
            alive++;
            return new Button(0, 0, 400, 80) { Name = $"{index}", Clicked = () => _log.Add($"{index}") };
        });
        // Ten rows of 80 fill the view of 800. The count goes up with each row built, so a list
        // that built all 5000 would fail here.
        Assert.InRange(alive, 10, 14);
        // The middle of row 2, as the list begins at 100.
        _game.Tap(200, 100 + 2 * 80 + 40);
        Assert.Equal(["2"], _log);
        _game.Drag(new SKPoint(200, 800), new SKPoint(200, 300), frames: 5);
        float thrown = list.Offset;
        Assert.True(thrown > 480);
        Assert.Single(_log); // a drag is no click
        _game.Wait(2);
        // The list keeps rolling after the quick drag has let go.
        Assert.True(list.Offset > thrown);
        float before = list.Offset;
        _game.App.Input.Wheel(new SKPoint(200, 400), -1);
        _game.Wait(.5);
        Assert.True(list.Offset > before);
        list.Position = 0;
        // Position runs from 1 at the top to 0 at the end, where the offset is the whole length
        // less the view.
        Assert.Equal(5000 * 80 - 800, list.Offset);
        Assert.NotNull(list.Row(4999));
        Assert.True(list.Content.Children.Count < 16);
        list.Position = 1;
        _game.App.Input.SetFocus(null);
        // Focus starts from nothing, so fifteen presses reach row 14. The list has to scroll and
        // build rows on the way.
        for (int i = 0; i < 15; i++) _game.Press(Key.Tab);
        _game.Wait(.5);
        Assert.Equal("14", _game.App.Input.Focus?.Name);
        // The row's top lies between 0 and 800 - 80 within the view, so the whole row is seen.
        Assert.InRange(14 * 80 - list.Offset, 0, 720);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void ADropDownOpensOverEverythingAtTheChosenOption()
    {
        var below = Page.Add(new Button(100, 180, 300, 600) { Clicked = () => _log.Add("below") });
        var choice = Page.Add(new Choice(20) { MaximumRows = 4, Changed = () => _log.Add("changed") });
        (int Selected, float Position)[] expected = [(-1, 1), (0, 1), (19, 0)];
        foreach (var (selected, position) in expected)
        {
            choice.Selected = selected;
            _game.Tap(choice);
            // With nothing or the first option chosen the menu opens at the top (1), with the last
            // one at the end (0).
            Assert.Equal(position, choice.Scroll!.Position);
            _game.Tap(600, 1200);
            Assert.False(choice.IsOpen);
        }
        _game.Tap(choice);
        _game.Tap(200, 180 + 4 + 36);
        Assert.Equal(["changed"], _log);
        // Option 19 was chosen, so the four rows shown are 16 to 19 and the tap met the topmost.
        // The button under the menu must not hear it.
        Assert.Equal(16, choice.Selected);
        _game.Press(Key.Tab);
        _game.App.Input.SetFocus(choice, visible: true);
        _game.Press(Key.Enter);
        _game.Press(Key.Down);
        _game.Press(Key.Enter);
        // Down goes on from 16, and choosing gives the focus back to the drop-down.
        Assert.Equal((17, choice), (choice.Selected, _game.App.Input.Focus));
        // The keys go on from the chosen row in a menu that the mouse has opened, too.
        foreach (var (key, selected) in ((Key, int)[])[(Key.Up, 16), (Key.Home, 0), (Key.End, 19)])
        {
            _game.Tap(choice);
            _game.Press(key);
            _game.Press(Key.Enter);
            Assert.Equal(selected, choice.Selected);
        }
        _game.App.Input.SetFocus(choice, visible: true);
        _game.Press(Key.Enter);
        _game.App.Input.PressBack();
        Assert.False(choice.IsOpen);
        _game.Tap(choice);
        // Switched off while its menu is open, the drop-down must take the menu along, or the tap
        // on the button below would not arrive.
        choice.Active = false;
        _game.Step();
        _game.Tap(below);
        Assert.Equal("below", _log[^1]);
        Assert.Empty(_game.Errors);
    }

    [Fact]
    public void AScrollViewSnapsAndPagesByKeyUnderTheMouse()
    {
        var picker = Page.Add(new ScrollView(0, 0, 400, 300) { Snap = 100 });
        for (int i = 0; i < 20; i++) picker.Content.Add(new Node(0, i * 100, 400, 100));
        _game.Drag(new SKPoint(100, 250), new SKPoint(100, 110), frames: 30);
        _game.Wait(1);
        // Once the list has come to rest, the offset is a whole multiple of Snap.
        Assert.Equal(picker.SnapIndex * 100, picker.Offset);
        Assert.InRange(picker.SnapIndex, 1, 4);
        picker.Snap = 0;
        // Nothing has been focused; the key goes to the view that the pointer was last over.
        _game.Press(Key.End);
        _game.Wait(.5);
        // Twenty nodes of 100 less the view of 300.
        Assert.Equal((0f, 1700f), (picker.Position, picker.Offset));
        picker.Centre(picker.Content.Children[5], slide: false);
        // Node 5 has its middle at 550, and half the view is 150.
        Assert.Equal(400, picker.Offset);
    }

    [Fact]
    public void PagesTurnAroundTheEnds()
    {
        var pages = Page.Add(new PageView(0, 0, 700, 400) { Turned = () => _log.Add("turned") });
        pages.Show([new Node(0, 0, 700, 400), new Node(0, 0, 700, 400), new Node(0, 0, 700, 400)]);
        _game.Drag(new SKPoint(100, 100), new SKPoint(300, 110));
        // Dragging to the right goes back a page, and from page 0 that is the last one.
        Assert.Equal(2, pages.Page);
        pages.Next();
        _game.Step();
        // This comes one step after the last call, while the page is still sliding; both turns
        // must count, from 2 over 0 to 1.
        pages.Next();
        _game.Wait(1);
        Assert.Equal((1, 1f), (pages.Page, pages.Position));
        _game.Drag(new SKPoint(100, 100), new SKPoint(130, 100));
        _game.Wait(1);
        // A drag of 30 is too short to turn: the page slides back to 0 and Turned is not called a
        // fourth time.
        Assert.Equal((1, 0f), (pages.Page, pages.Pages[1].X));
        Assert.Equal(3, _log.Count);
    }

    [Fact]
    public void AnAnimatorPlaysClipsWithEventsAndFollowsItsSwitches()
    {
        var node = Page.Add(new Node());
        var animator = node.Attach(new Animator(
            new AnimationClip("open", .5).Fade(0, 1).At(.25, () => _log.Add("half")).At(.5, () => _log.Add("end")),
            new AnimationClip("turn", .2) { Loops = true }.Turn(0, 90).At(.1, () => _log.Add("round"))));
        animator.When("open", "busy", true, "turn");
        animator.Play("open");
        // Play shows the clip's first moment at once, without waiting for a step.
        Assert.Equal(0, node.Alpha);
        _game.Wait(.3);
        Assert.Equal(["half"], _log);
        Assert.False(animator.Finished);
        animator.Speed = 2;
        // At double speed .2 s are .4 s of the clip, which carries it from .3 past its end at .5.
        _game.Wait(.2);
        Assert.Equal((true, 1f, "end"), (animator.Finished, node.Alpha, _log[^1]));
        _log.Clear();
        (animator.Speed, _) = (1, 0);
        animator.Set("busy", true);
        _game.Wait(1.03);
        Assert.Equal("turn", animator.State);
        // The clip of .2 s calls at .1 in each round: .1, .3, .5, .7 and .9 within 1.03 s. The
        // range leaves room for one more.
        Assert.InRange(_log.Count, 5, 6);
    }
}
