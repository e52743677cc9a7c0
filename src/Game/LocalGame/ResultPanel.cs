/*
 * Shows how the last game went and lets the player change opponent, side, handicap and time limit
 * before going on. The lists write to the stored choices through TaikyokuSetUpManager, and
 * ShowChoices then reads all four back, so what is displayed comes from storage and not from the
 * lists. The buttons depend on the state of the game: review, saving and sharing are offered only
 * when it allows them.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Results;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>The result of a game on this machine, with the choices for the next one.</summary>
internal sealed class ResultPanel : ResultDialog
{
    private readonly GameController _game;
    private readonly Summary _summary;
    private readonly LabelledDropDown _level, _side, _teai, _time;

    public ResultPanel(GameController game) : base(game, waysTop: 634)
    {
        _game = game;
        _summary = Sheet.Add(new Summary(game));
        Sheet.Add(new UiText(Left, 428, Localization.Label("play.next"), 24, Tone.Text, font: Font.SerifBold, max: Room));
        _level = List(Left, 452, "play.level", TaikyokuSetUpManager.LevelOptions);
        _side = List(Right, 452, "setup.side", TaikyokuSetUpManager.SideOptions);
        _teai = List(Left, 540, "setup.teai", TaikyokuSetUpManager.TeaiOptions);
        _time = List(Right, 540, "setup.time", TaikyokuSetUpManager.TimeLimitOptions);
        // A place in the list is one more than the level: place 3 stores level 2, and place 0
        // stores -1 for two persons.
        _level.Changed = () => Choose(() => TaikyokuSetUpManager.CPUlevelChenge(_level.Selected));
        _side.Changed = () => Choose(() => TaikyokuSetUpManager.SenteTypeChenge(_side.Selected));
        _teai.Changed = () => Choose(() => TaikyokuSetUpManager.CpuTeaiDropdownChange(_teai.Selected));
        _time.Changed = () => Choose(() => TaikyokuSetUpManager.TimeLimitChange(_time.Selected));
    }

    public override void Open()
    {
        // The set-up screen changes the same choices, so they are read again on the way from
        // closed to open.
        if (!IsOpen) ShowChoices();
        base.Open();
    }

    protected override IEnumerable<UiButton> Ways()
    {
        yield return Way("play.again", Icon.Play, GameController.RetryButton, ButtonKind.Primary);
        if (_game.CanReview) yield return Way("play.review", Icon.Pen, _game.KansousenMode);
        if (_game.kifuLocalUserData is not null) yield return SaveWay();
        if (_game.Finished is not null) yield return Way("play.share", Icon.Share, _game.DisplayPostSNS);
        yield return Way("play.setup", Icon.Settings, GameController.SettingButton);
        yield return Way("title.tsume", Icon.Book, GameController.TsumeNavigateButton);
        yield return Way("common.title", Icon.Home, TitleReturner.Title);
    }

    private LabelledDropDown List(float x, float y, string label, TextSource[] options) =>
        Sheet.Add(new LabelledDropDown(x, y, Half, Localization.Label(label), options));

    private void Choose(Action change)
    {
        // The change has to be stored first, because ShowChoices would otherwise set the lists
        // back to the old values.
        change();
        ShowChoices();
    }

    private void ShowChoices()
    {
        _level.Selected = TaikyokuSetUpManager.cpuLevel + 1;
        // Between two persons the list shows place 0, but the stored side is left alone and comes
        // back with the next computer opponent.
        _side.Selected = TaikyokuSetUpManager.IsBetweenPersons ? 0 : TaikyokuSetUpManager.senteType;
        _teai.Selected = Kyokumen.SaveTeaiConfig;
        _time.Selected = CPUTimer.TimeLimitSetting;
        // Between two persons there is no side to choose: the player moves first.
        _side.Enabled = !TaikyokuSetUpManager.IsBetweenPersons;
        // The names of the sides depend on the handicap, so they can change while the selected
        // place stays the same.
        _side.Invalidate();
        // The record shown belongs to the level chosen now, so another level needs another
        // drawing.
        _summary.Invalidate();
    }

    /// <summary>Both players, the loser veiled, and how the games against the chosen level went.</summary>
    private sealed class Summary(GameController game) : Node(Left, ContentTop, Room, 112)
    {
        protected override float KeptMargin => 1;

        protected override void Draw(SKCanvas canvas)
        {
            canvas.FillRound(Box, 14, Palette.Sunk);
            var (person, other) = (SKRect.Create(12, 10, 80, 92), SKRect.Create(Width - 92, 10, 80, 92));
            PlayerFigure.DrawPlate(canvas, person, 10);
            FigurePictures.DrawPlate(canvas, game.usingCPUSprite, other, FigurePictures.WarmGround, 10);
            // Drawn after both plates so that the veil lies on top; without a loser neither is
            // veiled.
            if (game.Verdict?.Loser is { } loser) ResultArt.DrawLoser(canvas, loser == game.PersonSide ? person : other, 10);
            int level = TaikyokuSetUpManager.cpuLevel;
            string head = level < 0 || game.Finished is null ? "" : Localization.GetText("play.against", PlayerNames.Level(level));
            // A game without a finish shows only that text, whatever the level is. Otherwise two
            // persons get a fixed text, and a computer level gets its record below the head.
            string text = game.Finished is null ? Localization.GetText("play.nomoves") : level < 0 ? Localization.GetText("play.persons") : GameController.RecordText(level);
            canvas.Write(head, Width / 2, 34, 21, Palette.InkSoft, TextAlign.Centre, max: Width - 220, fit: TextFit.OneLine);
            // Without a head the text moves to the middle, 56 instead of 74. The plates end 92
            // from either edge, so a width less 220 keeps 18 free beside each.
            canvas.Write(text, Width / 2, head.Length == 0 ? Height / 2 : 74, 30, Palette.Ink, TextAlign.Centre, Font.SerifBold, Width - 220, fit: TextFit.OneLine);
        }
    }
}
