using Shogi.Game.Art;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Help;

/// <summary>A part of a board as an illustration, in the wood and the pieces that the player has chosen.</summary>
internal abstract class BoardCutting : Node
{
    private const float Radius = 18;

    protected BoardCutting(float x, float y, float width, float height) : base(x, y, width, height) => KeepPicture = true;

    protected static PieceStyle Pieces => (PieceStyle)SaveData.LooksOfKoma;

    /// <summary>The whole board in this node's units; what lies outside the node is cut off.</summary>
    protected abstract BoardGeometry Board { get; }

    protected abstract Kyokumen Position { get; }

    protected override float KeptMargin => 20;

    protected static (int File, int Rank) Square(GameProgram.Pos place) => (10 - place.suji, 10 - place.dan);

    protected static int PieceAt(Kyokumen position, int file, int rank) => (int)position.Board[10 - rank][10 - file];

    protected virtual void DrawBelow(SKCanvas canvas)
    {
    }

    protected abstract void DrawAbove(SKCanvas canvas);

    protected override void Draw(SKCanvas canvas)
    {
        var (wood, position) = ((BoardStyle)SaveData.LooksOfBoard, Position);
        canvas.ShadowRound(Box, Radius, 4, 6, .25);
        canvas.Save();
        canvas.ClipRound(Box, Radius);
        BoardArt.DrawWood(canvas, Board, wood, Language.IsEnglish);
        DrawBelow(canvas);
        BoardArt.DrawGrid(canvas, Board, wood);
        BoardArt.DrawPieces(canvas, Board, Pieces, (file, rank) => PieceAt(position, file, rank));
        DrawAbove(canvas);
        canvas.Restore();
    }
}
