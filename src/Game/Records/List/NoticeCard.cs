using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Records;

/// <summary>Stands in the place of a list that has nothing to show: why, and perhaps what to do about it.</summary>
internal sealed class NoticeCard : UiCard
{
    public NoticeCard(TextSource title, TextSource? text, UiButton? offer = null) : base(32, 0, 656, 0)
    {
        Add(new UiText(328, 62, title, 30, align: TextAlign.Centre, font: Font.SerifBold, max: 592));
        float end = text is null ? 92 : 106 + Add(new UiParagraph(32, 106, 592, text, 23, 36, Tone.Mid, TextAlign.Centre)).Height;
        if (offer is not null)
        {
            Add(offer).SetBox(128, end + 28, 400, 92);
            offer.Size = 28;
            end += 120;
        }
        Height = end + 32;
    }
}
