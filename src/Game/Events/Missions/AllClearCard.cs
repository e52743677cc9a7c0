/*
 * Lays out a card with a disc and the reward's picture at the left, and at its right two lines of
 * text, an optional note and an optional button. The constructor fixes the measures once from the
 * height, and Draw reuses them.
 */
using Shogi.Game.Art;
using Shogi.Game.Economy;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Events;

/// <summary>The reward for all missions of a list, on its gold disc.</summary>
public sealed class AllClearCard : Node, IPaper
{
    private readonly Prize _reward;
    private readonly float _radius, _centre;

    /// <param name="note">Under the name.</param>
    /// <param name="challenge">Gives the card a button.</param>
    public AllClearCard(float height, Prize reward, TextSource? note = null, Action? challenge = null) : base(0, 0, MissionRow.RowWidth, height)
    {
        (_reward, _radius, _centre) = (reward, height / 2 + 23, height / 2 - 5);
        // A note lifts the two lines by 38 to make room below them. A card 212 high has radius 129
        // and centre 101, so its text starts at 258.
        float left = _centre + _radius + 28, middle = height / 2 - (note is null ? 0 : 38), room = Width - left - (challenge is null ? 16 : 148);
        Add(new UiText(left, middle - 26, Line(0), 24, Palette.GoldDeep, font: Font.SerifBold, max: room) { Fit = TextFit.OneLine });
        Add(new UiText(left, middle + 20, Line(1), 36, Tone.Text, font: Font.SerifBold, max: room) { Fit = TextFit.OneLine });
        if (note is not null) Add(new UiParagraph(left, middle + 60, room, note, 20, 30, Tone.Mid));
        if (challenge is not null) Add(MissionRow.ChallengeButton(Box, challenge));

        // The text must hold a line break, as an index past its parts throws.
        TextSource Line(int line) => new(() => Localization.GetText("1297", reward.Caption).Split('\n')[line]);
    }

    protected override float KeptMargin => 2;

    protected override void Draw(SKCanvas canvas)
    {
        canvas.FillRound(Box, 16, Palette.GoldTint);
        // The radius is more than half the height, so the disc is clipped to the card.
        using (canvas.Within(Box, 16)) canvas.GoldDisc(_centre, Height / 2, _radius);
        canvas.StrokeRound(Box, 16, Palette.Gold, 2);
        _reward.Draw(canvas, _centre + 5, Height / 2, Height * .6f);
    }
}
