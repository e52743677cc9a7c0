/*
 * Lets a person choose the next game, whose settings are kept in TaikyokuSetUpManager, Kyokumen
 * and CPUTimer and not in the controls. A change by hand goes through Choose, which plays the
 * sound, stores the value and calls Refresh to copy what is stored back into the controls. The
 * online tab swaps the local controls for a lobby from the builder; _lobby being set is what marks
 * that tab as open. The start button belongs to the screen itself and so stays in both cases.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>Chooses opponent, side, handicap and clock, and starts the game.</summary>
public sealed class NormalTikyokuSetupScreen : Node
{
    private const double BalloonTime = 3;
    /// <summary>
    /// The place of the online tab in the list given to UiTabs: 0 is the computer, 1 two persons.
    /// Changing the order there means changing this and the numbers in ChooseOpponent and Refresh.
    /// </summary>
    private const int OnlineTab = 2;

    private readonly UiText _levelName, _summary;
    private readonly LevelChart _chart;
    private readonly Node _local, _computer, _persons;
    private readonly Func<Node> _newLobby;
    private readonly UiButton _weaker, _stronger, _start;
    private readonly SideCard[] _sides;
    private readonly UiDropDown _teai, _time;
    private readonly UiTabs _opponent;
    private Node? _balloon, _lobby;

    public NormalTikyokuSetupScreen(Func<Node> lobby) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        _newLobby = lobby;
        SetUpManager.Start();
        Add(new UiGround());
        _opponent = Add(new UiTabs(32, 112, 656, 76, [Localization.Label("setup.computer"), Localization.Label("setup.persons"), Localization.Label("setup.online")], size: 27)
        {
            Changed = ChooseOpponent,
        });

        _local = Add(new Node(0, 0, Width, Height));
        _local.Add(new UiCard(32, 208, 656, 470, 20));
        _computer = _local.Add(new Node(32, 208, 656, 470));
        _weaker = _computer.Add(new UiButton(20, 22, 80, 84, Icon.Minus, size: 28) { Clicked = () => Step(-1), Held = () => Step(-1) });
        _stronger = _computer.Add(new UiButton(556, 22, 80, 84, Icon.Plus, size: 28) { Clicked = () => Step(1), Held = () => Step(1) });
        var level = new TextSource(static () => PlayerNames.Level(TaikyokuSetUpManager.LastLevel));
        _levelName = _computer.Add(new UiText(328, 64, level, 46, Art.Palette.Ink, TextAlign.Centre, Font.SerifBold, 420));
        _chart = _computer.Add(new LevelChart(24, 122, 336));
        // CPUlevelChenge counts one higher than the chart, since 0 there means two persons: step 0
        // is passed as 1 and step 7 as 8.
        _chart.Changed = () => Choose(() => TaikyokuSetUpManager.CPUlevelChenge(_chart.Level + 1));
        _persons = _local.Add(new Persons());

        _local.Add(new UiSection(32, 718, Localization.Label("setup.side")));
        _sides = [_local.Add(new SideCard(32, 742, 0)), _local.Add(new SideCard(368, 742, 1))];
        for (int i = 0; i < 2; i++)
        {
            // The loop variable is shared by the handlers, which run after the loop, when it is 2.
            // The copy gives each card its own side.
            int side = i;
            _sides[i].Clicked = () =>
            {
                Choose(() => TaikyokuSetUpManager.SenteTypeChenge(side));
                // Comes after Choose, because the balloon reads the side that has just been
                // stored.
                ShowBalloon();
            };
        }
        _local.Add(new UiSection(32, 886, Localization.Label("setup.teai"), right: 352));
        _local.Add(new UiSection(368, 886, Localization.Label("setup.time")));
        _teai = _local.Add(new UiDropDown(32, 910, 320, 76, TaikyokuSetUpManager.TeaiOptions));
        _time = _local.Add(new UiDropDown(368, 910, 320, 76, TaikyokuSetUpManager.TimeLimitOptions));
        _teai.Changed = () =>
        {
            // Stored first, since the help and the balloon go by the stored handicap and side.
            // Between two persons neither is shown.
            Choose(() => TaikyokuSetUpManager.CpuTeaiDropdownChange(_teai.Selected));
            if (TaikyokuSetUpManager.IsBetweenPersons) return;
            TeaiHelpManager.ChangeTeai(this, _teai.Selected, gives: TaikyokuSetUpManager.senteType == 0, ShowBalloon);
        };
        _time.Changed = () => Choose(() => TaikyokuSetUpManager.TimeLimitChange(_time.Selected));

        _start = Add(new UiButton(32, 1050, 656, 112, Localization.Label("setup.start"), ButtonKind.Primary, Icon.Play, 40) { Radius = 18, Clicked = SetUpManager.GameStartButton });
        _summary = _local.Add(new UiText(360, 1198, new TextSource(Summary), 21, Tone.Soft, TextAlign.Centre, max: 640));
        Add(new UiHeader(Localization.Label("setup.title"), Icon.Help) { Back = BackButton.BackScene, Action = SetUpManager.TapHelpButton });
        if (SaveData.RecommendHelp) Add(new UiDot(696, 24));
        EscapeManager.Instance!.EscapeAction += BackButton.BackScene;
        // The lobby comes before Refresh, which picks the tab by it. Calling ShowLobby directly
        // opens the screen without the button sound and without changing the stored opponent.
        ShowLobby(SetUpManager.OpensOnline);
        Refresh();
    }

    /// <summary>
    /// Parts that don't apply are left empty and dropped before joining. Two persons without
    /// handicap or time limit get just two parts: the mode and the text for no handicap.
    /// </summary>
    private static string Summary()
    {
        string[] parts =
        [
            TaikyokuSetUpManager.IsBetweenPersons ? Localization.GetText("setup.persons") : TaikyokuSetUpManager.SideName(TaikyokuSetUpManager.senteType),
            Kyokumen.SaveTeaiConfig == 0 ? TaikyokuSetUpManager.TeaiText(0) : Localization.GetText("setup.handicap", TaikyokuSetUpManager.TeaiText(Kyokumen.SaveTeaiConfig)),
            TaikyokuSetUpManager.IsBetweenPersons ? "" : PlayerNames.Level(TaikyokuSetUpManager.cpuLevel),
            CPUTimer.TimeLimitSetting == 0 ? "" : TaikyokuSetUpManager.TimeLimitText(CPUTimer.TimeLimitSetting),
        ];
        return string.Join(Language.IsEnglish ? " · " : "・", parts.Where(static part => part.Length > 0));
    }

    private void ChooseOpponent() => Choose(() =>
    {
        ShowLobby(_opponent.Selected == OnlineTab);
        // The online tab leaves the stored opponent alone. Going back to the computer takes up
        // LastLevel again, raised by one as for the chart.
        if (_lobby is null) TaikyokuSetUpManager.CPUlevelChenge(_opponent.Selected == 0 ? TaikyokuSetUpManager.LastLevel + 1 : 0);
    });

    /// <summary>The lobby is built each time, so that it tells who is online now.</summary>
    private void ShowLobby(bool online)
    {
        SetUpManager.GameModeChange(online);
        _lobby?.Destroy();
        _lobby = online ? _newLobby() : null;
        // The lobby is placed just before the start button among the children, so the button must
        // exist before this is called.
        if (_lobby is not null) Insert(Children.ToList().IndexOf(_start), _lobby);
        (_local.Active, _start.Y) = (!online, online ? 1130 : 1050);
    }

    /// <summary>
    /// Goes through the chart, which clamps and raises Changed. At either end nothing changes, so
    /// no sound is played.
    /// </summary>
    private void Step(int by) => _chart.Choose(_chart.Level + by);

    /// <summary>
    /// The change must be stored by the time Refresh runs, or the controls would jump back to the
    /// old value.
    /// </summary>
    private void Choose(Action change)
    {
        SoundManager.PlaySE(SoundName.Se.SE_Button);
        change();
        Refresh();
    }

    /// <summary>Shows what is stored.</summary>
    private void Refresh()
    {
        bool persons = TaikyokuSetUpManager.IsBetweenPersons;
        _opponent.Selected = _lobby is not null ? OnlineTab : persons ? 1 : 0;
        (_computer.Active, _persons.Active) = (!persons, persons);
        // Writing Level does not raise Changed, so this does not lead back into Choose.
        _chart.Level = TaikyokuSetUpManager.LastLevel;
        (_weaker.Enabled, _stronger.Enabled) = (_chart.Level > 0, _chart.Level < (int)PlayerType.Cpu15);
        for (int i = 0; i < 2; i++)
        {
            // Between two persons there is no side to choose.
            _sides[i].Enabled = !persons;
            _sides[i].Chosen = i == TaikyokuSetUpManager.senteType;
            _sides[i].Invalidate();
        }
        _teai.Selected = Kyokumen.SaveTeaiConfig;
        _time.Selected = CPUTimer.TimeLimitSetting;
        _levelName.Refresh();
        _summary.Refresh();
    }

    /// <summary>Tells who begins a handicap game, which surprises many.</summary>
    private void ShowBalloon()
    {
        // The old balloon goes before the check, so it also disappears when the handicap is taken
        // back to none.
        _balloon?.Destroy();
        if (Kyokumen.SaveTeaiConfig == 0 || TaikyokuSetUpManager.IsBetweenPersons) return;
        int side = TaikyokuSetUpManager.senteType;
        // 192 and 528 are the middles of the two columns, 320 wide, that begin at 32 and 368.
        var balloon = _balloon = _local.Add(new UiTooltip(side == 0 ? 192 : 528, 738, Localization.Label(side == 1 ? "1401" : "1400")));
        balloon.Run(Pass());

        System.Collections.IEnumerator Pass()
        {
            // Destroys the balloon it was started for and not whatever _balloon holds by then, so
            // a newer one keeps its full three seconds.
            yield return Wait.Seconds(BalloonTime);
            balloon.Destroy();
        }
    }

    /// <summary>Two people at the same screen.</summary>
    private sealed class Persons : Node
    {
        public Persons() : base(32, 208, 656, 470)
        {
            Add(new UiText(328, 60, Localization.Label("setup.persons"), 40, Art.Palette.Ink, TextAlign.Centre, Font.SerifBold, 560));
            Add(new UiText(328, 424, Localization.Label("setup.persons.text"), 23, Art.Palette.InkSoft, TextAlign.Centre, max: 580));
        }

        protected override void Draw(SKCanvas canvas)
        {
            FigurePictures.DrawWhole(canvas, PlayerFigure.Now(), new SKRect(60, 110, 310, 390));
            // The same guest that GameController.usingCPUSprite gives for a game between two
            // persons.
            FigurePictures.DrawWhole(canvas, Portraits.Guest, new SKRect(346, 110, 596, 390));
        }
    }
}
