/*
 * Sells one hint through a PaidHint: both buttons pass its result to Take, which closes the dialog
 * or shows the refusal. Refresh sets the buttons on opening and again whenever the note under the
 * clip button changes. From construction until it is destroyed, the dialog also answers the game's
 * NoHintFound.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Board;

/// <summary>Offers a hint: for diamonds, or for a clip, some hours apart.</summary>
public sealed class HintDialog : ColumnDialog
{
    private readonly PaidHint _hint;
    private readonly PriceButton _diamonds, _video;
    private string _note = "";

    public HintDialog(PaidHint hint) : base(Localization.Label("hint.title"))
    {
        _hint = hint;
        Body.Line(Localization.Label("hint.text"), 23);
        _diamonds = Body.Put(new PriceButton(Localization.Label("hint.diamond"), PriceButton.Price(static () => PaidHint.HintPrice), Icon.None));
        _diamonds.Clicked = () => Take(hint.UseDiamondOnHint());
        _video = Body.Put(new PriceButton(new TextSource(VideoText), new TextSource(VideoNote), Icon.Video));
        _video.Clicked = () => Take(hint.HintVideoShow());
        Body.Put(CloseButton(ButtonKind.Quiet, height: 76));
        // The wait for the next clip is counted down.
        Attach(new EachFrame(() =>
        {
            if (VideoNote() != _note) Refresh();
        }));
        hint.Game.NoHintFound += SayNone;
    }

    public override void Open()
    {
        if (!_hint.Game.CanShowHint) return;
        Refresh();
        base.Open();
    }

    protected override void OnDestroyed()
    {
        // SayNone is static and the event is the game's, so a handler left behind would show the
        // toast twice once another dialog is built for that game.
        _hint.Game.NoHintFound -= SayNone;
        base.OnDestroyed();
    }

    private static void SayNone() => UiToast.Fail("hint.none");

    private string VideoText() => Localization.GetText(_hint.IsOwed ? "hint.owed" : "hint.video");

    private string VideoNote() => _hint.IsOwed ? Localization.GetText("hint.owed.note")
        : PaidHint.HintVideoRest is { } rest ? Localization.GetText("hint.wait", Durations.Hours(rest.TotalSeconds))
        : Localization.GetText("price.video");

    private void Refresh()
    {
        _note = VideoNote();
        _diamonds.Enabled = PriceButton.CanPay(PaidHint.HintPrice);
        // Matches the test in HintVideoShow, where an owed hint is given even while the wait runs.
        _video.Enabled = _hint.IsOwed || PaidHint.HintVideoRest is null;
        _video.Kind = _video.Enabled ? ButtonKind.Primary : ButtonKind.Normal;
        _video.Invalidate();
    }

    private void Take(PaidResult result)
    {
        // Done means only that the hint was asked for or the clip offered, so NoHintFound can
        // still follow.
        if (result == PaidResult.Done) Close();
        else Refusal.Show(result);
    }
}
