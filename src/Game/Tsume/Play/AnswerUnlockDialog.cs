/*
 * Lays out the ways to pay for the answer and sends the choice to StageMode. The constructor picks
 * one of two layouts, with the clip or with diamonds alone, and sets First to the button that
 * Enter takes. Both ways of paying return a PaidResult to Take, which closes the dialog or shows
 * the refusal and leaves it open.
 */
using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tsume;

/// <summary>Offers the answer for a clip or for diamonds.</summary>
public sealed class AnswerUnlockDialog : KingDialog
{
    private readonly UiParagraph _text;

    public AnswerUnlockDialog(StageMode mode, BoardView board) : base(mode.Game, board, 690, 404, Localization.Label("tsume.answer.title"))
    {
        bool video = ServerSave.IsOnTsumeShogiHintByVideo != 1;
        // The text is a function, so Refresh in Open reads the diamonds anew, while video keeps
        // its value from construction.
        var text = new TextSource(() => Localization.GetText(video ? "1264" : "200", StageMode.AnswerPrice, SaveData.Diamond));
        _text = Sheet.Add(new UiParagraph(32, 94, 576, text, tone: Tone.Mid, align: TextAlign.Centre));
        var diamonds = new KobanButton(new TextSource(static () => Localization.GetText("tsume.answer.pay", StageMode.AnswerPrice))) { Name = "tsume.answer.pay" };
        diamonds.Clicked = () => Take(mode.AnswerShowByDiamonds());
        var cancel = new UiButton(328, 292, 280, 80, Localization.Label("tsume.answer.cancel"), icon: Icon.Close, size: 25) { Clicked = Close };
        if (video)
        {
            First = Sheet.Add(new UiButton(32, 184, 576, 92, Localization.Label("tsume.answer.video"), ButtonKind.Primary, Icon.Video, 29));
            First.Clicked = () => Take(mode.AnswerShowByVideoButton());
        }
        else
        {
            (diamonds.Kind, diamonds.Size, cancel.X, cancel.Width) = (ButtonKind.Primary, 29, 32, 576);
            First = diamonds;
            diamonds.SetBox(32, 184, 576, 92);
        }
        Sheet.Add(diamonds);
        Sheet.Add(cancel);
    }

    public override void Open()
    {
        // It names the balance.
        _text.Refresh();
        base.Open();
    }

    /// <summary>
    /// For a clip, Done means that it was requested: the unlocking runs in the callback given to
    /// RewardStart.
    /// </summary>
    private void Take(PaidResult result)
    {
        if (result == PaidResult.Done) Close();
        else Refusal.Show(result);
    }

    private sealed class KobanButton(TextSource text) : UiButton(32, 292, 280, 80, text, size: 25)
    {
        protected override void DrawFace(SKCanvas canvas, SKRect face, SKColor ink)
        {
            // The coin's centre lies 24 left of the text: at a width of 100 the text starts at
            // MidX - 32 and the coin sits at MidX - 56.
            float width = canvas.Write(Text.ToString(), face.MidX + 18, face.MidY, Size, ink, TextAlign.Centre, Font.SansBold, Width - 76);
            canvas.Koban(face.MidX - width / 2 - 6, face.MidY, Size * 1.4f);
        }
    }
}
