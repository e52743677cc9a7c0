/*
 * Paints an online game as a card with its two players above and four buttons below. The
 * constructor reads both players and their figures and builds the buttons, which act through
 * GameActions or open the opponent's games. Draw lays down the card, the winner's gold and the
 * dividing lines, then calls DrawPlayer for each half and writes the date and the length between
 * the players and the buttons.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>An online game in a list: its two players face to face, the winner on gold, and what can be done with it.</summary>
public sealed class OnlineRecordItem : Node, IPaper
{
    /// <summary>
    /// The card is 234 high, so 16 stay free between two rows.
    /// </summary>
    public const float Pitch = 250;

    /// <summary>
    /// Upper is where the players' part ends; the buttons start 12 below it. Texts begin at 126,
    /// which is 14 past the face that runs from 16 to 112.
    /// </summary>
    private const float Upper = 136, Radius = 16, TextInset = 126, TextRoom = 190;

    private readonly RecordedPlayer _owner, _opponent;
    /// <summary>
    /// Null leads to a plain avatar icon in place of the picture.
    /// </summary>
    private readonly Figure? _ownerFigure, _opponentFigure;

    public OnlineRecordItem(OnlineRecordDto data, GameActions actions) : base(0, 0, 656, 234)
    {
        this.data = data;
        (_owner, _opponent) = (RecordedPlayer.Owner(data), RecordedPlayer.Opponent(data));
        (_ownerFigure, _opponentFigure) = (_owner.LoadFigure(), _opponent.LoadFigure());
        // The buttons have 10 between them and 12 at both ends: the last runs from 460 to 644 of
        // 656. A change to one width moves those after it.
        UiButton[] buttons =
        [
            Tool(12, 132, "browser.replay", Icon.Play, () => actions.Replay(data)),
            Tool(154, 132, "records.detail", Icon.List, () => actions.OpenDetail(data)),
            Tool(296, 154, "records.export", Icon.Share, () => actions.Export(data)),
            Tool(460, 184, "browser.opponent", Icon.Avatar, () => RecordHistory.Open(_opponent.Games)),
        ];
        // The button for the opponent's games has to stay last in the array for this to reach it.
        buttons[^1].Enabled = !_opponent.IsGone;
        UiButton.ShareSize(buttons);

        UiButton Tool(float x, float width, string text, Icon icon, Action use) =>
            Add(new UiButton(x, 148, width, 76, Localization.Label(text), icon: icon, size: 21) { Clicked = use });
    }

    public OnlineRecordDto data { get; }

    protected override float KeptMargin => 20;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Card(Box, Radius);
        canvas.Save();
        // The clip lies 1 inside the card, with its radius 1 smaller, so the gold and the lines
        // stay within the rounded edge.
        canvas.ClipRound(SKRect.Inflate(Box, -1, -1), Radius - 1);
        // A draw gets no gold; a win of the owner colours the left part, a loss the right. Both
        // shapes share the slanted edge that the next line draws, and they spell out the 136 of
        // Upper, so the three must change together.
        if (_owner.Result != 2) canvas.FillPath(Art.Draw.Svg(_owner.Result == 0 ? "M0 0H346L310 136H0Z" : "M656 0H346L310 136H656Z"), Palette.GoldTint);
        canvas.Line(346, 0, 310, Upper, Palette.Line, 1.5f);
        canvas.Line(0, Upper, Width, Upper, Palette.Line, 1.5f);
        canvas.Restore();
        DrawPlayer(canvas, _owner, _ownerFigure, right: false);
        DrawPlayer(canvas, _opponent, _opponentFigure, right: true);
        // Games against the same player would else look all alike.
        string handicap = RecordWords.Handicap(data.komaoti_type), length = $"{handicap}  {RecordWords.Moves(data.play_count)}".TrimStart();
        // If the handicap and the number of moves don't fit into 204 together, the handicap stays
        // alone. Without a handicap the moves are kept whatever their width.
        if (Fonts.Width(length, 19, Font.Sans) > 204 && handicap.Length > 0) length = handicap;
        canvas.Write(RecordWords.ServerDate(data.insert_datetime, "yyyy/MM/dd HH:mm"), TextInset, 111, 19, Palette.InkSoft, max: 180, fit: TextFit.OneLine);
        canvas.Write(length, Width - TextInset, 111, 19, Palette.InkSoft, TextAlign.Right, max: 204, fit: TextFit.OneLine);
    }

    /// <summary>The right half mirrors the left.</summary>
    private void DrawPlayer(SKCanvas canvas, RecordedPlayer player, Figure? figure, bool right)
    {
        var align = right ? TextAlign.Right : TextAlign.Left;
        // The face starts at 16 on the left and at 656 - 16 - 96 = 544 on the right.
        var face = SKRect.Create(Place(16, 96), 16, 96, 104);
        if (figure is not null) FigurePictures.DrawPlate(canvas, figure, face, right ? FigurePictures.WarmGround : FigurePictures.BlueGround);
        else
        {
            canvas.FillRound(face, 12, Palette.OffFace);
            Icons.Draw(canvas, Icon.Avatar, face.MidX, face.MidY, 48, Palette.OffText);
        }
        // The divide leans, so at the height of the names the left half is wider. The left name
        // may run from 126 to 326 and the right one from 350 to 530, with the divide near 338
        // between them.
        float nameRoom = right ? TextRoom - 10 : TextRoom + 10;
        canvas.Write(player.Name, Place(TextInset), 32, 26, player.IsGone ? Palette.InkSoft : Palette.Ink, align, Font.SansBold, nameRoom, fit: TextFit.Cut);
        if (!player.IsGone) CustomRank.Draw(canvas, Place(TextInset, 60), 57, player.Rank);

        string word = ResultSign.Word(player.Result);
        // The block is 28 for the sign plus the word, capped at the same 88 as the text below.
        // With a word 42 wide it is 70 wide and starts at 126 + 72 = 198 on the left or 656 - 198
        // - 70 = 388 on the right. Without a rank to stand beside, it moves 72 outwards.
        float width = 28 + Math.Min(88, Fonts.Width(word, 21, Font.SansBold)), left = Place(TextInset + (player.IsGone ? 0 : 72), width);
        ResultSign.Draw(canvas, player.Result, left + 10, 73, scale: .72f);
        canvas.Write(word, left + 28, 73, 21, ResultSign.Colour(player.Result), font: Font.SansBold, max: 88, fit: TextFit.OneLine);

        // Gives the x of something that lies this far in from the player's outer edge. What is
        // drawn from its left edge must pass its width as the extent, while right-aligned text
        // passes none.
        float Place(float inset, float extent = 0) => right ? Width - inset - extent : inset;
    }
}
