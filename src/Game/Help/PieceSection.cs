/*
 * Offers a button for each piece, a card that explains the chosen one and a board to try it on.
 * HelpSelectTap keeps the three in step by marking the button, changing the text and passing the
 * code to the game that BoardRunner and TrialBoard share. The constructor starts that game first
 * and chooses FU last, when the buttons and the card it touches exist.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>The fourteen pieces, one of them on a board to try it on.</summary>
internal sealed class PieceSection : Node
{
    private readonly HelpGameController _game = new();
    private readonly HelpCard _card;
    private readonly List<HelpSelect> _buttons = [];

    public PieceSection() : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        for (int code = PieceCode.Pawn; code <= (int)KOMAINF.RY; code++)
        {
            if (!PieceCode.Exists(code)) continue;
            // The kind decides the column and promotion the row: kind 2 stands at x = 117, at 118
            // unpromoted and at 208 promoted.
            var button = Add(new HelpSelect(35 + 82 * (PieceCode.Kind(code) - 1), PieceCode.IsPromoted(code) ? 208 : 118, (KOMAINF)code));
            button.Clicked = () => HelpSelectTap(button.komaType);
            _buttons.Add(button);
        }
        _game.Start();
        Attach(new BoardRunner(_game));
        Add(new TrialBoard(_game));
        _card = Add(new HelpCard(956, 286));
        _card.Add(new UiText(_card.Width - 24, _card.Height - 26, Localization.Label("help.koma.try"), 19, Palette.Ai, TextAlign.Right, max: 600));
        HelpSelectTap(KOMAINF.FU);
        _buttons[0].Attach<FirstFocus>();
    }

    private void HelpSelectTap(KOMAINF code)
    {
        // A tap on the piece already chosen does not call SelectKoma again.
        if (code == _game.selectKomaType) return;
        foreach (var button in _buttons) button.Chosen = button.komaType == code;
        _card.Show($"help.koma.{(int)code}");
        _game.SelectKoma(code);
    }

    private sealed class TrialBoard(HelpGameController game) : BoardView(game, TableGeometry.Help)
    {
        protected override void OnPointerDown(PointerEvent e)
        {
            if (e.Button == PointerButton.Left && PanelAt(e.Position) is { } panel) game.Try(panel);
        }
    }
}
