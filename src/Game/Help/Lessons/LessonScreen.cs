/*
 * Puts a lesson's board, counter, teacher and tools on one screen. Fill takes the lesson left in
 * JosekiLearn.kifuData, starts a game with it and builds the screen around that game. The tools
 * and keys step through the game's record, and Refresh brings the words and the tool bars into
 * line with the turn reached. Two bars share one place: one for stepping on and one for the end of
 * the lesson.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>A lesson on its board, with the teacher below it.</summary>
internal sealed class LessonScreen : BoardScreen
{
    /// <summary>The buttons of the end take the place of those that were just clicked, perhaps once too often.</summary>
    private const double Glance = .6;

    private readonly JosekiLearn _game;
    private readonly UiText _counter;
    private readonly Teacher _teacher;
    private readonly ToolBar _steps, _end;
    /// <summary>
    /// Time of the last step on the game's clock, which AfterReading compares with the same clock.
    /// </summary>
    private double _steppedAt;

    private LessonScreen(JosekiLearn game) : base(game)
    {
        _game = game;
        var record = game.Steps;
        Add(new BoardView(game, TableGeometry.Lesson)).Strips[game.PersonSide].Player = Localization.Label("lesson.you");
        Add(new UiButton(16, 12, 72, 72, Icon.Back) { Clicked = BackButton.BackScene });
        Add(new UiText(360, 32, new TextSource(() => game.Lesson.Title), 31, align: TextAlign.Centre, font: Font.SerifBold, max: 500));
        _counter = Add(new UiText(360, 68, new TextSource(() => game.TurnText), 23, Tone.Soft, TextAlign.Centre, Font.SansBold, 200));
        Add(new UiButton(632, 12, 72, 72, Icon.Retry) { Clicked = JosekiLearn.Retry });
        _teacher = Add(new Teacher(new TextSource(() => game.Message)));
        // Next and back also pass their action as Held, while the skip to the end has a click
        // only.
        _steps = AddTools(
            new Tool("lesson.next", Icon.Step, record.NextTurn, ButtonKind.Primary) { Span = 2, Size = 30, Held = record.NextTurn },
            new Tool("lesson.end", Icon.Last, record.SkipToGameEndTurn));
        // The end leaves the last position and the last word in sight.
        _end = AddTools(
            new Tool("lesson.list", Icon.List, AfterReading(BackButton.BackScene), ButtonKind.Primary) { Span = 2, Size = 30 },
            new Tool("lesson.again", Icon.Retry, AfterReading(JosekiLearn.Retry)));
        record.Stepped += () => _steppedAt = game.Clock.Time;
        Attach(new StepKeys(game));
        if (Developer.DebugMode) AddDeveloperPanel();
        EscapeManager.Instance!.EscapeAction += BackButton.BackScene;
        this.Follow(game, Refresh);
    }

    public static void Fill(Node root)
    {
        // Without a lesson there is nothing to build, so the help scene is loaded instead. The
        // lesson is not cleared after use, which lets Retry load this scene again with the same
        // one.
        if (JosekiLearn.kifuData is not { } lesson)
        {
            App.Current.Scenes.Load(Scene.Help);
            return;
        }
        var game = new JosekiLearn(lesson);
        // Start must come before the screen is made: it shows the record, and the constructor
        // reads that record through Steps.
        game.Start();
        root.Add(new LessonScreen(game));
    }

    /// <summary>
    /// Both bars begin with the same back tool, so the reader can step back from the end as well.
    /// Its condition is that the record is not at its start.
    /// </summary>
    private ToolBar AddTools(Tool main, Tool last)
    {
        var record = _game.Steps;
        main.Attach<FirstFocus>();
        return Add(new ToolBar(_game, new Tool("lesson.back", Icon.Prev, record.BackTurn) { When = () => !record.AtStart, Held = record.BackTurn }, main, last));
    }

    /// <summary>
    /// Wraps a way out so that it does nothing within Glance of the last step. After a step at 12.0
    /// a click at 12.4 is ignored, and one at 12.7 leaves.
    /// </summary>
    private Action AfterReading(Action leave) => () =>
    {
        if (_game.Clock.Time - _steppedAt >= Glance) leave();
    };

    /// <summary>
    /// The texts are computed from the game's turn, so they are refreshed here. The teacher goes
    /// away when there is nothing to say, and AtEnd picks exactly one of the two bars.
    /// </summary>
    private void Refresh()
    {
        _counter.Refresh();
        _teacher.Words.Refresh();
        _teacher.Active = _game.Message.Length > 0;
        (_steps.Active, _end.Active) = (!_game.Steps.AtEnd, _game.Steps.AtEnd);
    }

    private void AddDeveloperPanel()
    {
        var dialog = new ColumnDialog($"ID : {_game.Lesson.Row.id}");
        var turn = dialog.Body.Put(new UiTextField(0, 0, 0, 76, "turn", 3));
        var slides = dialog.Body.Put(new UiCheckbox(0, 0, "animation", _game.moveAnimation));
        // The checkbox starts from the game's own setting and writes each change straight back to
        // it.
        slides.Changed = () => _game.moveAnimation = slides.On;
        dialog.Body.Buttons(new UiButton("skip") { Clicked = Skip }, new UiButton("close") { Clicked = dialog.Close });
        Add(new UiButton(100, 12, 72, 72, Icon.Settings) { Clicked = dialog.Open });
        Add(dialog);

        void Skip()
        {
            // Text that is not a whole number leaves the lesson where it is.
            if (int.TryParse(turn.Text, CultureInfo.InvariantCulture, out int target)) _game.Steps.SkipToTurn(target);
        }
    }

    private sealed class Teacher : UiCard
    {
        public Teacher(TextSource words) : base(8, 998, 704, 134)
        {
            Words = Add(new UiText(0, 0, words, 24, Palette.Ink) { Fit = TextFit.Wrap, LineHeight = 38 });
            // The portrait's plate ends at 109, so the words begin at 130. They are 560 wide and
            // end at 690, inside the card's 704.
            Words.SetBox(130, 0, 560, Height);
        }

        public UiText Words { get; }

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            FigurePictures.DrawPlate(canvas, Portraits.All[13], SKRect.Create(12, 12, 97, 110), FigurePictures.WarmGround);
        }
    }
}
