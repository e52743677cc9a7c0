/*
 * Lays out a card with a title, a line and three rows of opening name and percentage. The caller's
 * share function supplies the part and the whole for each known row, so one card serves different
 * statistics; Percent turns them into text.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>Three openings of the player's games on the server, each with a share. Dashes stand for what isn't known.</summary>
internal sealed class OpeningList : UiCard
{
    private const int Rows = 3;

    public OpeningList(float x, float y, string title, IReadOnlyList<SenkeiRateDto> rows, Func<SenkeiRateDto, (int Part, int Whole)> share) : base(x, y, 310, 160, 14)
    {
        Add(new UiText(20, 28, Localization.Label(title), 22, font: Font.SerifBold, max: 270));
        Add(new Picture(20, 50, 270, 2, static (canvas, box) => canvas.Line(0, 1, box.Width, 1, Palette.Line, 1.5f)));
        for (int i = 0; i < Rows; i++)
        {
            // A row beyond the end of the list and one with id 0 are treated alike, so an empty
            // list gives three rows of dashes. The share function is called for known rows only.
            var row = rows.ElementAtOrDefault(i) is { senkei_id: not 0 } known ? known : null;
            string name = row is null ? "----------" : SenkeiData.Name(row.senkei_id, (int)Language.NowLanguage);
            Add(new UiText(20, 73 + 32 * i, name, 21, Tone.Mid, max: 204) { Fit = TextFit.OneLine });
            Add(new UiText(290, 73 + 32 * i, Percent(row is null ? default : share(row)), 22, Palette.Ai, TextAlign.Right, Font.SansBold));
        }
    }

    /// <summary>
    /// A whole of 0, as in the default pair of an unknown row, gives dashes and avoids the
    /// division. Halves go to the even number: 1 of 8 is 12.5 and shows as 12%, 3 of 8 is 37.5 and
    /// shows as 38%.
    /// </summary>
    private static string Percent((int Part, int Whole) share) =>
        share.Whole <= 0 ? "--%" : MathF.Round((float)share.Part / share.Whole * 100, MidpointRounding.ToEven).ToString(CultureInfo.InvariantCulture) + "%";
}
