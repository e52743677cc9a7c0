/*
 * Draws a tag as a card of three lines: author and likes, the two players, then move number and
 * date. The constructor fixes the tag, whether it is new and the right edge of the text, and
 * DrawFace works from these. On a tag by someone else a strip at the right is left for a second
 * button, which runs the report callback; the card's own Clicked is set by its creator.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Records;

/// <summary>A tag in a list: who wrote it, on whose game and when. The whole of it is the button that opens the tag.</summary>
public sealed class TagSelectItem : UiButton
{
    public const float RowHeight = 162;

    private const float Left = 20, ReportWidth = 102;

    private readonly OnlineTagDto _tag;
    /// <summary>
    /// Taken once in the constructor, so the mark stays on this row even after the tag enters the
    /// log of opened ones.
    /// </summary>
    private readonly bool _new;
    private readonly float _right;

    public TagSelectItem(OnlineTagDto tag, Action report) : base(0, 0, 656, RowHeight, TextSource.Empty)
    {
        (_tag, _new, Radius) = (tag, tag.IsNew(), 16);
        Name = string.Create(CultureInfo.InvariantCulture, $"tag{tag.id}");
        // Own tags reach to 656 - 20 = 636; on others the report strip takes 100 more and leaves
        // 536.
        _right = Width - Left - (tag.IsOwn() ? 0 : ReportWidth - 2);
        if (tag.IsOwn()) return;
        Add(new UiButton(Width - ReportWidth + 6, 14, ReportWidth - 14, RowHeight - 32, Localization.Label("tag.report"), ButtonKind.Quiet, Icon.Alert, 19)
        {
            Stacked = true,
            Clicked = report,
        });
    }

    /// <summary>
    /// DrawFace looks its words up while drawing, so the language has to be part of this value; a
    /// switch of language would otherwise leave it unchanged.
    /// </summary>
    protected override int Look => HashCode.Combine(base.Look, Fonts.Language);

    protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor colour)
    {
        float top = face.Top;
        DrawHead(canvas, top + 34);
        var players = new SKRect(Left, top + 64, _right, top + 112);
        canvas.FillRound(players, 12, Palette.Sunk);
        canvas.Write(Localization.GetText("tag.versus"), players.MidX, players.MidY, 20, Palette.InkSoft, TextAlign.Centre, Font.SerifBold);
        // Leaves 12 at the edges and 48 in the middle for the word between the players: a field
        // 516 wide gives each of them 222.
        float room = players.Width / 2 - 36;
        DrawPlayer(canvas, _tag.player1_name, _tag.player1_rank, players.Left + 12 + room / 2, players.MidY, room);
        DrawPlayer(canvas, _tag.player2_name, _tag.player2_rank, players.Right - 12 - room / 2, players.MidY, room);
        canvas.Write(Localization.GetText("933", _tag.tag_trun + 1), Left + 2, top + 134, 19, Palette.InkSoft);
        canvas.Write(RecordWords.ServerDate(_tag.update_datetime, Protocol.TimePattern), _right, top + 134, 19, Palette.InkSoft, TextAlign.Right);
        if (!_tag.IsOwn()) canvas.Line(Width - ReportWidth, top + 18, Width - ReportWidth, face.Bottom - 18, Palette.Line, 1.5f);
    }

    /// <summary>A rank that is no number counts as the lowest.</summary>
    private static string Rank(string? index) => OnlineProfile.Rank(Numbers.Read(index) ?? 0).Name;

    private static void DrawPlayer(SKCanvas canvas, string? name, string? index, float centre, float middle, float room)
    {
        // Of a deleted account the server knows neither.
        var (shown, rank) = string.IsNullOrEmpty(name + index) ? (Localization.GetText("browser.gone"), "") : (PlayerNames.OrGuest(name), Rank(index));
        float after = rank.Length == 0 ? 0 : Fonts.Width(rank, 19) + 10;
        var layout = TextLayout.Of(shown, new TextFormat(22, Font.SansBold, room - after, TextAlign.Left, TextFit.Cut, 0));
        // Name and rank are centred as one: widths of 100 and 30 with the gap of 10 start 70 left
        // of the centre.
        float left = centre - (layout.Width + after) / 2;
        layout.Draw(canvas, left, middle, Palette.InkMid);
        canvas.Write(rank, left + layout.Width + 10, middle + 1, 19, Palette.InkSoft);
    }

    private void DrawHead(SKCanvas canvas, float middle)
    {
        // Written first because the width that comes back limits the room for the name.
        float likes = canvas.Write(_tag.like_count.ToString(CultureInfo.InvariantCulture), _right, middle, 28, Palette.Ink, TextAlign.Right, Font.SerifBold);
        Icons.Draw(canvas, Icon.Good, _right - likes - 20, middle, 26, Palette.Ai);
        Icons.Draw(canvas, Icon.Tag, Left + 16, middle, 28, Palette.GoldDeep);
        string rank = Rank(_tag.owner_rank), mark = _new ? Localization.GetText("tag.new") : "";
        // What must still fit behind the name: a gap of 12 and the rank, and for a new tag 16 more
        // and the badge.
        float left = Left + 44, after = Fonts.Width(rank, 19) + 12 + (_new ? UiBadge.WidthOf(mark) + 16 : 0);
        left += canvas.WriteName(PlayerNames.OrGuest(_tag.name), left, middle, 26, Palette.Ink, _right - likes - 48 - left - after, font: Font.SansBold) + 12;
        left += canvas.Write(rank, left, middle + 2, 19, Palette.InkSoft) + 16;
        UiBadge.Draw(canvas, mark, left + UiBadge.WidthOf(mark) / 2, middle);
    }
}
