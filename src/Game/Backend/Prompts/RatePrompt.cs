using Shogi.Game.Store;
using Shogi.Game.Ui;

namespace Shogi.Game.Backend;

/// <summary>The question whether to rate the game, with yes, no and later. The back key puts it off.</summary>
public abstract class RatePrompt : ColumnDialog
{
    /// <param name="title">Like the other two: the server's Japanese, or empty.</param>
    protected RatePrompt(string title, string message, string button) : base(PromptText.Of(title, "rate.title"))
    {
        Back = RateNeutral;
        Body.Paragraph(PromptText.Of(message, "rate.text"));
        Body.Buttons(
            new UiButton(Localization.Label("rate.no")) { Clicked = RateNegative },
            new UiButton(Localization.Label("rate.later")) { Clicked = RateNeutral },
            new UiButton(PromptText.Of(button, "rate.yes"), ButtonKind.Primary) { Clicked = RatePositive });
    }

    /// <summary>Without a page nobody is asked.</summary>
    internal static bool CanRate => ServerSave.StorePage is not null;

    protected abstract void CountAnew();

    private void RatePositive()
    {
        SaveData.FirstAppRateFlg = 1;
        RateNegative();
        OpenUrl.StorePage();
    }

    private void RateNegative()
    {
        SaveData.AppRateFlg = 1;
        SaveData.Store.FlushSoon();
        Close();
    }

    private void RateNeutral()
    {
        CountAnew();
        SaveData.Store.FlushSoon();
        Close();
    }
}
