using System.Collections;
using Shogi.Game.Art.Board;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Board;

/// <summary>
/// Draws a board with both hands and everything marked on it, and brings clicks and drags to it. It covers the whole canvas, so that a piece
/// can be carried anywhere, but is touched only on the board and the hands.
/// </summary>
public partial class BoardView : Node
{
    private const double TurnTime = .24, ToTrayTime = .26, CheckPulses = 1.2;

    private readonly GameControllerBase _game;
    private readonly GameMoveController? _play;
    private readonly TableGeometry _table;

    /// <summary>By side, then near and far; none for a hand that isn't shown.</summary>
    private readonly HandView?[,] _hands = new HandView?[2, 2];
    private GameProgram.Te? _turning;
    private float _turned;
    private GameProgram.Te? _captured;
    private float _onTheWay;
    private float _checkStrength = 1;
    private int _checks;
    private Routine? _pulse;

    public BoardView(GameControllerBase game, TableGeometry table) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        (_game, _play, _table) = (game, game as GameMoveController, table);
        for (int side = 0; side < 2; side++) (_hands[side, 0], _hands[side, 1]) = (NewHand(side, table.Near, false), NewHand(side, table.Far, true));
        Strips = table.Hands == HandStyle.Strip ? [Add(new HandStrip(game, 0, table)), Add(new HandStrip(game, 1, table))] : [];
        Add(new Picture(DrawTable));
        if (_play is not null) Add(new ChosenPiece(this, _play));
        Add(new Picture(DrawMarks));
        Add(_pieceHelp);
        Touchable = true;
        game.Changed += OnChanged;
        game.Landed += OnLanded;
        if (_play is not null) Add(new BoardCursor(_play, this));
        if (_play is { Kind: BoardKind.Game }) Add(new OpeningBanner(_play.Openings, Board.Grid));

        HandView? NewHand(int side, SKRect area, bool far) => area.IsEmpty ? null
            : table.Hands == HandStyle.Strip ? new StripHand(game.handPanels[side], area)
            : new TrayHand(game.handPanels[side], new TrayGeometry(area, far));
    }

    public BoardGeometry Board => _table.Board;

    /// <summary>The strips by side, to write the players' names on; none on a table with trays.</summary>
    public IReadOnlyList<HandStrip> Strips { get; }

    /// <summary>The board as it is turned now.</summary>
    public BoardGeometry Now => Board with { Turned = _game.IsTurned };

    /// <summary>In a mating problem both kings look alike.</summary>
    private bool Problem => _game.Kind == BoardKind.Problem;

    private static PieceStyle Style => (PieceStyle)SaveData.LooksOfKoma;

    /// <summary>Where a square of the board or a hand slot lies on the canvas; empty for a hand that isn't shown.</summary>
    public SKRect PlaceOf(PanelNode panel) => panel.isHand
        ? HandOf(panel.handPlayerIndex)?.Slot((int)panel.komaInf) ?? default
        : Now.Square(10 - panel.suji, 10 - panel.dan);

    /// <summary>The square or hand slot under a point, or none.</summary>
    public PanelNode? PanelAt(SKPoint point)
    {
        if (Now.SquareAt(point.X, point.Y) is var (file, rank)) return _game.panelNodeArray[10 - rank][10 - file];
        for (int side = 0; side < 2; side++)
            if (HandOf(side)?.KindAt(point) is > 0 and int kind) return _game.handPanels[side][kind];
        return null;
    }

    /// <summary>The chosen piece where it lies, neither carried nor on its way: <see cref="ChosenPiece"/> draws it.</summary>
    private PanelNode? Resting => _play?.selectNode is { fly: true } chosen && chosen != _carried && !_game.animating ? chosen : null;

    protected override bool ContainsPoint(SKPoint point) =>
        Board.Outer.Contains(point) || _table.Near.Contains(point) || _table.Far.Contains(point);

    protected override void OnDestroyed()
    {
        _game.Changed -= OnChanged;
        _game.Landed -= OnLanded;
    }

    private void DrawTable(SKCanvas canvas)
    {
        var board = Now;
        var style = (BoardStyle)SaveData.LooksOfBoard;
        for (int side = 0; side < 2; side++) DrawHand(canvas, side);
        BoardArt.DrawWood(canvas, board, style, Language.IsEnglish);
        foreach (var panel in Squares()) DrawBelow(canvas, board, panel);
        BoardArt.DrawGrid(canvas, board, style);
        foreach (var panel in Squares()) DrawPiece(canvas, board, panel);
        DrawShade(canvas, board);
    }

    private void DrawMarks(SKCanvas canvas)
    {
        var board = Now;
        foreach (var panel in Squares()) DrawAbove(canvas, board, panel);
        DrawLines(canvas, board);
        DrawMoving(canvas, board);
        DrawHint(canvas, board);
    }

    private HandView? HandOf(int side) => _hands[side, _game.IsNear(side) ? 0 : 1];

    internal IEnumerable<PanelNode> Squares()
    {
        for (int dan = 1; dan <= 9; dan++)
            for (int suji = 1; suji <= 9; suji++) yield return _game.panelNodeArray[dan][suji];
    }

    private void DrawHand(SKCanvas canvas, int side)
    {
        if (HandOf(side) is not { } hand) return;
        hand.DrawGround(canvas);
        for (int kind = PieceCode.Pawn; kind <= PieceCode.Rook; kind++)
        {
            var slot = _game.handPanels[side][kind];
            if (slot.fly) hand.DrawFrame(canvas, kind, BoardMarks.Choice);
            else if (slot.hintMark) hand.DrawFrame(canvas, kind, Art.Palette.Hint);
            else if (slot.zevovuMark is not null) hand.DrawFrame(canvas, kind, Art.Palette.Fuji);
            else if (slot.tutorialMark) hand.DrawFrame(canvas, kind, Art.Palette.Gold);
            int count = slot.Count;
            if (slot == _carried) count--;
            // What is still on its way to the tray doesn't lie there yet.
            if (_captured is { } te && IsLast(te) && side != SideOf(te.capure) && GameProgram.defaultType[(int)te.capure] == slot.komaInf) count--;
            if (slot != Resting) hand.DrawSlot(canvas, kind, count);
        }
    }

    private void DrawBelow(SKCanvas canvas, BoardGeometry board, PanelNode panel)
    {
        if (panel.selectImage is { } origin) Below(origin ? Mark.LastMoveOrigin : Mark.LastMove);
        if (panel.goAble && Reach(panel) is { } reach) Below(reach);
        if (panel.fly && panel != _game.Sliding?.From) Below(Mark.Selected);
        if (panel.hintMark) Below(Mark.Hint);
        if (panel.zevovuMark is { } promotes) Below(promotes ? Mark.AssistantPromoting : Mark.Assistant);
        if (panel.tutorialMark) Below(Mark.Hint);
        if (panel.predictObject) Below(Mark.Preview);
        if (panel.predictAnim) Below(Mark.PreMove);
        if (panel.tumeEnemyOUEffect || IsChecked(panel)) Below(Mark.Check, _checkStrength);

        void Below(Mark mark, double strength = 1) => BoardMarks.DrawBelow(canvas, board, mark, 10 - panel.suji, 10 - panel.dan, strength);
    }

    /// <summary>While dots mark the targets of the chosen piece, all the other squares step back.</summary>
    private void DrawShade(SKCanvas canvas, BoardGeometry board)
    {
        if (_play is not { selectNode: { fly: true } chosen, Kind: not BoardKind.Tutorial, ReachMarks: ReachStyle.Dots, animating: false }) return;
        // What is tried out while the opponent thinks is no move yet.
        if (_game.netPlay && _game.SideOnTurn != _game.PersonSide) return;
        // Smooth edges would show as lines between the squares.
        using var shade = new SKPaint { Color = Art.Palette.Fade(Art.Palette.Shadow, .22) };
        foreach (var panel in Squares())
            if (panel != chosen && (!panel.goAble || Reach(panel) is null)) canvas.DrawRect(board.Square(10 - panel.suji, 10 - panel.dan), shade);
    }

    private void DrawAbove(SKCanvas canvas, BoardGeometry board, PanelNode panel)
    {
        if (panel.goAble && !panel.predictObject && Reach(panel) is { } reach) Above(reach);
        if (panel.hintMark && panel.HasPiece) Above(Mark.Hint);
        if (panel.tutorialMark) Above(Mark.Hint);
        if (panel.zevovuMark is { } promotes) Above(promotes ? Mark.AssistantPromoting : Mark.Assistant);
        if (panel.predictObject) Above(Mark.Preview);
        if (panel.predictAnim) Above(Mark.PreMove);
        if (panel.isTarget && !panel.goAble) Above(GameProgram.IsSelf(_game.PersonSide, panel.komaInf) ? Mark.Danger : Mark.Chance);

        void Above(Mark mark) => BoardMarks.DrawAbove(canvas, board, mark, 10 - panel.suji, 10 - panel.dan);
    }

    private Mark? Reach(PanelNode panel)
    {
        // A question is about one target; the others step back.
        if (_game.animating) return null;
        bool asked = _play?.promotionQuestion is not { } question || question.Plain._to == panel.Pos;
        return asked && _game.ReachMarks is { } style ? BoardMarks.Reach(style, panel.HasPiece) : null;
    }

    private bool IsChecked(PanelNode panel)
    {
        foreach (var line in _play?.lineImageList ?? [])
            if (line.King == panel) return true;
        return false;
    }

    private void DrawPiece(SKCanvas canvas, BoardGeometry board, PanelNode panel)
    {
        if (!panel.HasPiece || panel == _carried || panel == Resting || panel == _game.Sliding?.From) return;
        var (file, rank) = (10 - panel.suji, 10 - panel.dan);
        if (_turning is { } te && te._to == panel.Pos && IsLast(te))
        {
            // It turns over: seen edge-on in the middle, where the face changes.
            var face = _turned < .5f ? te.koma : panel.komaInf;
            var centre = board.Centre(file, rank);
            canvas.Save();
            canvas.Translate(centre.X, centre.Y);
            canvas.Scale(Math.Max(.02f, MathF.Abs(1 - 2 * _turned)), 1);
            PieceArt.Draw(canvas, Style, board.Seen((int)face), 0, 0, board.CellWidth, PieceArt.Held);
            canvas.Restore();
            return;
        }
        BoardArt.DrawPiece(canvas, board, Style, (int)panel.komaInf, file, rank, panel.fly ? PieceArt.Held : 0, problem: Problem);
    }

    private void DrawLines(SKCanvas canvas, BoardGeometry board)
    {
        foreach (var panel in Squares())
            if (panel.moveArrow is var (koma, own)) BoardArrows.Moves(canvas, board, 10 - panel.suji, 10 - panel.dan, (int)koma, own);
        foreach (var line in _play?.lineImageList ?? []) BoardArrows.Check(canvas, board, Square(line.From.Pos), Square(line.King.Pos), _checkStrength);
        if (_game.ZevovuTe is { IsDrop: false } te) DrawArrow(canvas, board, te, Art.Palette.Fuji);
        foreach (var panel in Squares())
            if (panel.tumiEffect is { } course) DrawCheckEffect(canvas, board, panel, course);
    }

    /// <summary>Two rings that run out from the piece that mates.</summary>
    private static void DrawCheckEffect(SKCanvas canvas, BoardGeometry board, PanelNode panel, float course)
    {
        var centre = board.Centre(10 - panel.suji, 10 - panel.dan);
        for (int ring = 0; ring < 2; ring++)
        {
            float way = course * 1.4f - ring * .4f;
            if (way is <= 0 or >= 1) continue;
            using var paint = Art.Draw.Stroke(Art.Palette.Shu, (1 - way) * 7 * board.Unit);
            paint.Color = Art.Palette.Fade(Art.Palette.Shu, 1 - way);
            canvas.DrawCircle(centre.X, centre.Y, board.CellWidth * (.62f + 1.4f * way), paint);
        }
    }

    private void DrawMoving(SKCanvas canvas, BoardGeometry board)
    {
        if (_captured is { } te && IsLast(te) && HandOf(1 - SideOf(te.capure)) is { } hand)
        {
            var slot = hand.Slot((int)GameProgram.defaultType[(int)te.capure]);
            var (from, to) = (Centre(_game.Panel(te._to)), new SKPoint(slot.MidX, slot.MidY));
            // It lies in the tray as a piece of its new owner, unpromoted.
            var seen = KyokumenUtil.SwitchOwner((KOMAINF)((int)GameProgram.defaultType[(int)te.capure] + 16 * SideOf(te.capure)));
            PieceArt.Draw(canvas, Style, board.Seen((int)seen), Between(from.X, to.X, _onTheWay), Between(from.Y, to.Y, _onTheWay), board.CellWidth, 3);
            // It is taken away from under the piece that has come.
            DrawPiece(canvas, board, _game.Panel(te._to));
        }
        if (_game.Sliding is { } sliding)
        {
            var (from, to) = (Centre(sliding.From), Centre(sliding.To));
            PieceArt.Draw(
                canvas, Style, board.Seen((int)sliding.Koma), Between(from.X, to.X, sliding.Way), Between(from.Y, to.Y, sliding.Way),
                board.CellWidth, PieceArt.Held * sliding.Lift, problem: Problem);
        }
        if (_carried is { } carried)
        {
            var koma = carried.isHand ? Kyokumen.HandToBoardKoma(carried.handPlayerIndex, carried.komaInf) : carried.komaInf;
            PieceArt.Draw(canvas, Style, board.Seen((int)koma), _pointer.X, _pointer.Y, board.CellWidth, PieceArt.Held, problem: Problem);
        }

        SKPoint Centre(PanelNode panel) => board.Centre(10 - panel.suji, 10 - panel.dan);
    }

    private void DrawArrow(SKCanvas canvas, BoardGeometry board, GameProgram.Te te, SKColor colour) =>
        BoardArrows.Suggestion(canvas, board, Square(te._from), Square(te._to), colour, _game.Panel(te._to).HasPiece);

    /// <summary>The hint: an arrow for a move, the piece itself for a drop, and the move in words beside it.</summary>
    private void DrawHint(SKCanvas canvas, BoardGeometry board)
    {
        if (_game.HintTe is not { } te || _game.animating) return;
        var (file, rank) = Square(te._to);
        if (te.IsDrop) BoardArt.DrawPiece(canvas, board, Style, (int)te.koma, file, rank, opacity: .8);
        BoardMarks.DrawAbove(canvas, board, Mark.Hint, file, rank);
        if (!te.IsDrop) DrawArrow(canvas, board, te, Art.Palette.Hint);
        if (_play is not { hintText.Length: > 0 } play) return;
        string note = Language.IsEnglish ? InEnglish(te) : "";
        HintBalloon.Draw(canvas, board, file, rank, play.hintText, note, te.IsDrop ? default : PlaceOf(_game.Panel(te._from)));
    }

    /// <summary>The notation counts the ranks in kanji, while the English board names them a to i.</summary>
    private static string InEnglish(GameProgram.Te te) =>
        te.IsDrop ? $"Drop on {te._to.Latin}" : $"{te._from.Latin} to {te._to.Latin}{(te.promote ? ", promote" : "")}";

    private static float Between(float from, float to, float way) => from + (to - from) * way;

    private static int SideOf(KOMAINF koma) => koma > KOMAINF.ENEMY ? 1 : 0;

    private static (int File, int Rank) Square(GameProgram.Pos square) => (10 - square.suji, 10 - square.dan);

    /// <summary>What a move has set going is dropped when the board has gone elsewhere meanwhile.</summary>
    private bool IsLast(GameProgram.Te te) => _game.log.Count > 0 && _game.log[^1] == te;

    private void OnChanged()
    {
        int checks = _play?.lineImageList.Count ?? 0;
        if (checks > _checks)
        {
            _pulse?.Stop();
            _pulse = Tween.Run(this, CheckPulses, Ease.Linear, t =>
            {
                _checkStrength = .65f + .35f * MathF.Cos(4 * MathF.PI * t);
                Invalidate();
            });
        }
        _checks = checks;
        Invalidate();
    }

    private void OnLanded(GameProgram.Te te)
    {
        if (!_game.moveAnimation) return;
        if (te.capure is not (KOMAINF.EMPTY or KOMAINF.OUT_BD)) Run(Fly());
        if (te.promote) Run(TurnOver());

        IEnumerator Fly()
        {
            _captured = te;
            yield return Tween.Run(this, ToTrayTime, Ease.InOut, t =>
            {
                _onTheWay = t;
                Invalidate();
            });
            if (_captured == te) _captured = null;
            Invalidate();
        }

        IEnumerator TurnOver()
        {
            _turning = te;
            yield return Tween.Run(this, TurnTime, Ease.Linear, t =>
            {
                _turned = t;
                Invalidate();
            });
            if (_turning == te) _turning = null;
            Invalidate();
        }
    }

    /// <summary>A child, so that the pieces lie on the strips.</summary>
    private sealed class Picture(Action<SKCanvas> draw) : Node(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        protected override void Draw(SKCanvas canvas) => draw(canvas);
    }
}
