/*
 * Presents both players over the board, then removes itself. Open starts a sequence that fades the
 * panel in, waits for the game to get going and fades it out; as the node is destroyed at the end,
 * each showing needs a new panel.
 */
using Shogi.Game.Art.Figures;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Art.Results;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.LocalGame;

/// <summary>Introduces both players. It is only to be seen: the board below it can be played on.</summary>
internal sealed class VersusPanel : Node
{
    private readonly GameController _game;

    public VersusPanel(GameController game) : base(VersusArt.Place.Left, VersusArt.Place.Top, VersusArt.Place.Width, VersusArt.Place.Height)
    {
        _game = game;
        Inert = true;
        Alpha = 0;
    }

    protected override float KeptMargin => 66;

    public void Open()
    {
        Run(Steps());

        System.Collections.IEnumerator Steps()
        {
            // The fade of the scene change covers the first moment.
            yield return Tween.Run(this, .2, Ease.Out, t => Alpha = t);
            // Any one of these signs is enough, so a player who goes straight to the board is not
            // kept waiting.
            yield return Wait.Until(() => _game.HasBegun || _game.HasSelection || _game.log.Count > 0);
            yield return Tween.Run(this, .2, Ease.Out, t => Alpha = 1 - t);
            Destroy();
        }
    }

    protected override void Draw(SKCanvas canvas)
    {
        int person = _game.PersonSide;
        var portrait = _game.usingCPUSprite;
        // Uses the handicap of this game, not the one stored for the next; 0 leaves the text
        // empty.
        string handicap = _game.Teai == 0 ? "" : Localization.GetText("setup.handicap", TaikyokuSetUpManager.TeaiText(_game.Teai));
        VersusArt.Draw(canvas, Box,
            new(NormalGameScreen.PlayerName.ToString(), MyPageData.NowRankGet.Name, _game.SideName(person), person == 1,
                static (canvas, stage) => FigurePictures.DrawWhole(canvas, PlayerFigure.Now() with { Decoration = "", Food = "" }, stage)),
            new(GameController.OpponentLabel(_game.cpuLevel), handicap, _game.SideName(1 - person), person == 0,
                (canvas, stage) => FigurePictures.DrawWhole(canvas, portrait, stage)),
            (PieceStyle)SaveData.LooksOfKoma);
    }
}
