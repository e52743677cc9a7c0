/*
 * Shows the score of a game that has ended and offers to go on with it, play again or return to
 * the title. Score, record and best score are read once while the dialog is built, so they must be
 * settled before that. The buttons call the given actions or the controller, and the dialog itself
 * changes nothing in the score.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Stacking;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>The end of a game: the score in a ring of gold, and the ways on.</summary>
internal sealed class StackShogiResultDialog : ColumnDialog
{
    public StackShogiResultDialog(StackShogiTitleManager manager, Action carryOn, Action again) : base(Localization.Label("stack.over"), 608, .5f)
    {
        var game = manager.Game;
        // It is still there while the curtain closes on the next game.
        Back = () =>
        {
            // BackTitle leaves any state, so without this test a late step back would throw away
            // the game just set up.
            if (game.currentState == StackShogiState.GameOver) game.BackTitle();
        };
        if (manager.IsRecord) Sheet.Insert(0, new Leaf(Sheet.Width));
        Body.Put(new ScoreRing(game.score, manager.IsRecord));
        Body.Line(Localization.GetText("1209", SaveData.BestScoreOnStackShogi), 26, Palette.Ink, Font.SansBold, gap: 12);
        // ContinueGame refuses a second time, so the button is left out then and Again becomes the
        // primary one.
        if (!game.HasContinued) Body.Put(new UiButton(Localization.Label("stack.continue"), ButtonKind.Primary, Icon.Play, height: 100) { Size = 32, Clicked = carryOn }, 28);
        Body.Put(new CoolTimeText("1188"), 18);
        Again = new UiButton(Localization.Label("stack.again"), game.HasContinued ? ButtonKind.Primary : ButtonKind.Normal, Icon.Retry, height: 104) { Clicked = again };
        Again.Attach<FirstFocus>();
        Body.Put(new UiAcross(new UiButton(Localization.Label("common.back"), icon: Icon.Back, height: 104) { Clicked = game.BackTitle }, Again), 18);
    }

    public UiButton Again { get; }

    private sealed class Leaf : Node
    {
        public Leaf(float width) : base(0, 0, width, 220) => KeepPicture = true;

        protected override void Draw(SKCanvas canvas) => canvas.GoldLeaf(Box);
    }

    private sealed class ScoreRing(int score, bool record) : Node(0, 0, 544, 310)
    {
        protected override void Draw(SKCanvas canvas)
        {
            // The ring, the pieces around it and the seal are all placed from this centre, (272,
            // 148); the first piece, for example, comes to (88, 238).
            float x = Width / 2, y = 148;
            canvas.GoldDisc(x, y, 146);
            canvas.FillCircle(x, y, 112, Palette.Paper);
            canvas.StrokeCircle(x, y, 112, Palette.Gold, 2);
            canvas.Write($"{score}", x, y - 4, 120, Palette.Ink, TextAlign.Centre, Font.SerifBold, 190);
            foreach (var (piece, dx, dy, cell, degrees) in ((KOMAINF, float, float, float, float)[])
                [(KOMAINF.TO, -184, 90, 86, -22), (KOMAINF.GI, -232, 20, 60, -58), (KOMAINF.HI, 188, 90, 80, 24), (KOMAINF.KE, 236, 14, 58, 130)])
                TumblingArt.Draw(canvas, StackShogiView.Style, (int)piece, x + dx, y + dy, cell, degrees);
            if (!record) return;
            var (seal, ink) = (SKRect.Create(x - 96, y + 103, 192, 54), Palette.Rgb(0xFFF5EA));
            canvas.Save();
            // Turned about the seal's own middle, so the tilt doesn't shift it from its place over
            // the foot of the ring.
            canvas.RotateDegrees(-4, seal.MidX, seal.MidY);
            canvas.FillRound(seal, 8, Palette.Shu);
            canvas.StrokeRound(SKRect.Inflate(seal, -5, -5), 5, ink.Fade(.7), 1.3f);
            canvas.Write(Localization.GetText("stack.record"), seal.MidX, seal.MidY, 30, ink, TextAlign.Centre, Font.SerifBold, 168);
            canvas.Restore();
        }
    }
}
