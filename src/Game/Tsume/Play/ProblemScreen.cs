using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>What the screens of all three modes have: the board with the person's hand, a title and the way out.</summary>
public abstract class ProblemScreen : BoardScreen
{
    protected ProblemScreen(TsumeMode mode, TextSource title, Icon leave, TableGeometry table) : base(mode.Game)
    {
        Game = mode.Game;
        Add(new UiText(360, 46, title, 32, Tone.Text, TextAlign.Centre, Font.SerifBold, 500));
        Board = Add(new BoardView(Game, table));
        Corner = Add(new Node(0, 0, 192, 84));
        LeaveButton = Corner.Add(new UiButton(16, 12, 72, 72, leave) { Clicked = mode.Leave });
        Add(new PromotionDialog(Game, Board));
        if (Developer.DebugMode)
        {
            Corner.Add(new UiButton(92, 24, 48, 48, Icon.Prev) { Name = "developer.back", Clicked = () => Game.DebugTurn(false) });
            Corner.Add(new UiButton(144, 24, 48, 48, Icon.Step) { Name = "developer.next", Clicked = () => Game.DebugTurn(true) });
        }
    }

    public BoardView Board { get; }

    protected TumeshogiGameController Game { get; }

    protected UiButton LeaveButton { get; }

    /// <summary>Holds the way out and a developer's buttons beside it.</summary>
    protected Node Corner { get; }

    /// <summary>Lets the back key open the settings of the board.</summary>
    protected void OfferSettings()
    {
        BoardSettingDialog? settings = null;
        Game.settingDialog = () => (settings ??= Add(new BoardSettingDialog())).Open();
    }
}
