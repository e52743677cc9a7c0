using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Results;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>
/// The result of a game with the choices for the next one and the ways on. Its handle lowers the panel, so that the final position can be seen.
/// </summary>
internal sealed class ResultPanel : UiDialog
{
    private const float Left = 32, Room = 576, Half = 280, Right = 328, Top = 126;

    /// <summary>What stays to be seen of the lowered panel.</summary>
    private const float HandleHeight = 60;

    private readonly GameController _game;
    private readonly Handle _handle;
    private readonly Summary _summary;
    private readonly UiText _words;
    private readonly LabelledDropDown _level, _side, _teai, _time;
    private readonly SaveRecordDialog _save;
    private readonly UiButton _saveButton;

    public ResultPanel(GameController game) : base(40, 100, 640, 1000, scrim: ResultScrim)
    {
        _game = game;
        Back = game.ResultDialogMove;
        Sheet.Add(new Head(game));
        _handle = Sheet.Add(new Handle(game));
        _words = Sheet.Add(new UiText(320, 243, new TextSource(() => game.endText), 24, Tone.Mid, TextAlign.Centre, max: Room)
        {
            Fit = TextFit.Wrap,
            LineHeight = 32,
        });
        _summary = Sheet.Add(new Summary(game));
        Sheet.Add(new UiText(Left, 428, Localization.Label("play.next"), 24, Tone.Text, font: Font.SerifBold, max: Room));
        _level = List(Left, 452, "play.level", TaikyokuSetUpManager.LevelOptions);
        _side = List(Right, 452, "setup.side", TaikyokuSetUpManager.SideOptions);
        _teai = List(Left, 540, "setup.teai", TaikyokuSetUpManager.TeaiOptions);
        _time = List(Right, 540, "setup.time", TaikyokuSetUpManager.TimeLimitOptions);
        _level.Changed = () => Choose(() => TaikyokuSetUpManager.CPUlevelChenge(_level.Selected));
        _side.Changed = () => Choose(() => TaikyokuSetUpManager.SenteTypeChenge(_side.Selected));
        _teai.Changed = () => Choose(() => TaikyokuSetUpManager.CpuTeaiDropdownChange(_teai.Selected));
        _time.Changed = () => Choose(() => TaikyokuSetUpManager.TimeLimitChange(_time.Selected));
        Sheet.Add(new UiButton(Left, 634, Room, 92, Localization.Label("play.again"), ButtonKind.Primary, Icon.Play, 32) { Clicked = GameController.RetryButton });
        _save = Add(new SaveRecordDialog(game));
        _saveButton = new UiButton(0, 0, Half, 78, Localization.Label("play.save"), ButtonKind.Normal, Icon.Save) { Clicked = _save.Open };
    }

    public void Follow()
    {
        if (!_game.gameEnd || _game.waitAnime || _game.beforeResult) return;
        if (!IsOpen) Open();
        _saveButton.Enabled = !_game.isKifuSave;
        float lowered = 1 - _game.resultDialogHeight / _game.ResultUpLimit;
        Sheet.Y = Top + (App.CanvasHeight - HandleHeight - Top) * lowered;
        BackFilter.Active = Modal = lowered < 1;
        BackFilter.Alpha = 1 - lowered;
        // What is below the edge of the window is out of the keyboard's reach too.
        foreach (var part in Sheet.Children) part.Inert = lowered >= 1 && part != _handle;
        _handle.Invalidate();
    }

    public override void Open()
    {
        if (IsOpen) return;
        ShowChoices();
        _words.Refresh();
        PlaceWays();
        base.Open();
    }

    private LabelledDropDown List(float x, float y, string label, TextSource[] options) =>
        Sheet.Add(new LabelledDropDown(x, y, Half, Localization.Label(label), options));

    private void Choose(Action change)
    {
        change();
        ShowChoices();
    }

    private void ShowChoices()
    {
        _level.Selected = TaikyokuSetUpManager.cpuLevel + 1;
        _side.Selected = TaikyokuSetUpManager.senteType;
        _teai.Selected = Kyokumen.SaveTeaiConfig;
        _time.Selected = CPUTimer.TimeLimitSetting;
        // Between two persons there is no side to choose.
        _side.Enabled = !TaikyokuSetUpManager.IsBetweenPersons;
        _side.Invalidate();
        _summary.Invalidate();
    }

    /// <summary>Two in a row; a last one alone takes the whole row. What can't be done isn't there.</summary>
    private void PlaceWays()
    {
        List<UiButton> ways = [];
        if (_game.CanReview) ways.Add(Way("play.review", Icon.Pen, _game.KansousenMode));
        if (_game.kifuLocalUserData is not null) ways.Add(_saveButton);
        if (LocalGameHooks.Share is { } share && _game.Finished is { } finished) ways.Add(Way("play.share", Icon.Share, () => share(finished)));
        ways.Add(Way("play.setup", Icon.Settings, GameController.SettingButton));
        if (Scene.Exists(Scene.StageSelect)) ways.Add(Way("title.tsume", Icon.Book, GameController.TsumeNavigateButton));
        ways.Add(Way("common.title", Icon.Home, TitleReturner.Title));
        float y = 742;
        for (int i = 0; i < ways.Count; i++)
        {
            bool alone = i % 2 == 0 && i == ways.Count - 1;
            Sheet.Add(ways[i]).SetBox(i % 2 == 0 ? Left : Right, y, alone ? Room : Half, 78);
            if (i % 2 == 1 || alone) y += 90;
        }
        UiButton.ShareSize([.. ways]);
        Sheet.Height = y + 16;
        Sheet.Y = Top;

        UiButton Way(string text, Icon icon, Action go) => new(0, 0, Half, 78, Localization.Label(text), ButtonKind.Normal, icon, 25) { Clicked = go };
    }

    private sealed class Head(GameController game) : Node(0, 12, 640, 205)
    {
        protected override float KeptMargin => 1;

        protected override IEnumerable<Spot> Spots => [new("Result", Box, $"{(ResultPicture)game.resultPicture}")];

        protected override void Draw(SKCanvas canvas) => ResultArt.DrawHead(canvas, Box, (ResultPicture)game.resultPicture);
    }

    /// <summary>Lowers and raises the panel.</summary>
    private sealed class Handle : Button
    {
        private readonly GameController _game;

        public Handle(GameController game) : base(160, 12, 320, HandleHeight - 12)
        {
            _game = game;
            Clicked = game.ResultDialogMove;
            TouchMargin = 10;
        }

        protected override void Draw(SKCanvas canvas)
        {
            bool up = _game.resultDialogUp;
            if (!up) canvas.FillRound(new SKRect(-150, 4, Width + 150, Height + 4), 0, Palette.Paper);
            if (Hovered || Pressed) canvas.FillRound(new SKRect(100, 2, Width - 100, 34), 16, Palette.Ai.Fade(Pressed ? .16 : .08));
            if (up)
            {
                Icons.Draw(canvas, Icon.Down, Width / 2, 18, 28, Palette.Ai, 2.4f);
                if (FocusSeen) canvas.FocusRing(new SKRect(100, 6, Width - 100, 34), 14);
                return;
            }
            canvas.Write(Localization.GetText("play.result"), Width / 2 + 18, 24, 23, Palette.Ai, TextAlign.Centre, Font.SansBold, 240);
            canvas.Save();
            canvas.RotateDegrees(180, Width / 2 - 90, 24);
            Icons.Draw(canvas, Icon.Down, Width / 2 - 90, 24, 26, Palette.Ai, 2.4f);
            canvas.Restore();
            if (FocusSeen) canvas.FocusRing(Box, 10);
        }
    }

    /// <summary>Both players, the loser veiled, and how the games against the chosen level went.</summary>
    private sealed class Summary(GameController game) : Node(Left, 290, Room, 112)
    {
        protected override float KeptMargin => 1;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(Box, 14, Palette.Rgb(0xF3EBDB));
            var (person, other) = (SKRect.Create(12, 10, 80, 92), SKRect.Create(Width - 92, 10, 80, 92));
            PlayerFigure.DrawPlate(canvas, person, 10);
            FigurePictures.DrawPlate(canvas, game.usingCPUSprite, other, FigurePictures.WarmGround, 10);
            if (game.Loser >= 0) ResultArt.DrawLoser(canvas, game.Loser == game.PersonSide ? person : other, 10);
            int level = TaikyokuSetUpManager.cpuLevel;
            string head = level < 0 || game.Finished is null ? "" : Localization.GetText("play.against", TaikyokuSetUpManager.LevelNames[level + 1]);
            string text = game.Finished is null ? Localization.GetText("play.nomoves") : level < 0 ? Localization.GetText("play.persons") : GameController.RecordText(level);
            canvas.Write(head, Width / 2, 34, 21, Palette.InkSoft, TextAlign.Centre, max: Width - 220, fit: TextFit.OneLine);
            canvas.Write(text, Width / 2, head.Length == 0 ? Height / 2 : 74, 30, Palette.Ink, TextAlign.Centre, Font.SerifBold, Width - 220, fit: TextFit.OneLine);
        }
    }
}
