using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>Explains a handicap when it is chosen.</summary>
public static class TeaiHelpManager
{
    /// <summary>The handicap explained last.</summary>
    private static int selectTeai;

    /// <param name="gives">The player is the one who does without the pieces.</param>
    /// <param name="after">Runs when the explanation has been read, or at once when there is none.</param>
    public static void ChangeTeai(Node screen, int teai, bool gives, Action after)
    {
        bool known = teai == 0 || teai == selectTeai;
        selectTeai = teai;
        if (known)
        {
            after();
            return;
        }
        var dialog = screen.Add(new ColumnDialog(Localization.Label(Kyokumen.TeaiNameStringKeyList[teai])));
        dialog.Body.Put(new Camp(teai, gives));
        dialog.Body.Paragraph(Localization.Label($"teai.{teai}"), align: TextAlign.Left, gap: 24);
        dialog.Body.Line(Localization.Label(gives ? "teai.you" : "teai.other"), 24, Palette.Ai, Font.SansBold, TextAlign.Left);
        dialog.Body.Buttons(dialog.CloseButton());
        dialog.Closed += () =>
        {
            if (!dialog.Alive) return;
            dialog.Destroy();
            after();
        };
        dialog.Open();
    }

    /// <summary>The giver's three ranks as the player will see them, with the shadows of the pieces that are left out.</summary>
    private sealed class Camp(int teai, bool gives) : BoardCutting(0, 0, 592, 250)
    {
        protected override BoardGeometry Board { get; } = new(0, gives ? -393 : 0, 62, 67, 17, Turned: !gives);
        protected override Kyokumen Position { get; } = new GameProgram(teai).kyokumen;

        protected override void DrawAbove(SKCanvas canvas)
        {
            var even = new GameProgram().kyokumen;
            for (int rank = 7; rank <= 9; rank++)
            {
                for (int file = 1; file <= 9; file++)
                {
                    if (PieceAt(even, file, rank) == PieceAt(Position, file, rank)) continue;
                    var centre = Board.Centre(file, rank);
                    BoardArt.DrawPiece(canvas, Board, Pieces, PieceAt(even, file, rank), file, rank, opacity: .3);
                    Icons.Draw(canvas, Icon.Close, centre.X, centre.Y, 40, Palette.Shu, 2.4f);
                }
            }
        }
    }
}
