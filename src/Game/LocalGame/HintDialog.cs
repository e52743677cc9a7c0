/*
 * Offers the two ways to a hint and leaves the price, the wait and the giving to GameController.
 * Each offer button calls the game and hands the PaidResult to Take, which closes the dialog or
 * shows the refusal. Waiting watches the text of the wait and calls Refresh when it changes, so
 * the clip button comes alive while the dialog is open.
 */
using System.Globalization;
using Shogi.Game.Art;
using Shogi.Game.Shell;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.LocalGame;

/// <summary>Offers a hint: for a clip, some hours apart, or for diamonds.</summary>
internal sealed class HintDialog : UiDialog
{
    private const float Left = 32, Room = 592;

    private readonly GameController _game;
    private readonly PriceButton _video;

    public HintDialog(GameController game) : base(32, 390, 656, 476, Localization.Label("hint.title"))
    {
        _game = game;
        Sheet.Add(new UiText(328, 104, Localization.Label("hint.text"), 23, Tone.Mid, TextAlign.Centre, max: Room));
        _video = Sheet.Add(new PriceButton(Left, 138, Room, Localization.Label("hint.video"), new TextSource(VideoNote), Icon.Video));
        _video.Clicked = () => Take(game.HintVideoShow());
        var diamonds = Sheet.Add(new PriceButton(
            Left, 254, Room, Localization.Label("hint.diamond"),
            new TextSource(static () => Localization.GetText("price.diamond", GameController.HintPrice, SaveData.Diamond)), Icon.None));
        diamonds.Clicked = () => Take(game.UseDiamondOnHint());
        Sheet.Add(new UiButton(Left, 374, Room, 76, Localization.Label("common.close"), ButtonKind.Quiet) { Clicked = Close });
        Attach(new Waiting());
    }

    /// <summary>
    /// Without a hint to show the call does nothing. Refresh comes first, so the clip button is
    /// right from the first picture.
    /// </summary>
    public override void Open()
    {
        if (!_game.CanShowHint) return;
        Refresh();
        base.Open();
    }

    private static string VideoNote() => GameController.HintVideoRest is { } rest
        ? Localization.GetText("hint.wait", rest.ToString(@"hh\:mm\:ss", CultureInfo.InvariantCulture))
        : Localization.GetText("price.video");

    private void Refresh()
    {
        _video.Enabled = GameController.HintVideoRest is null;
        _video.Kind = _video.Enabled ? ButtonKind.Primary : ButtonKind.Normal;
        _video.Invalidate();
    }

    /// <summary>
    /// For a clip, Done means that it was asked for; the hint follows from
    /// GameController.GiveRewards once the clip has earned it.
    /// </summary>
    private void Take(PaidResult result)
    {
        if (result == PaidResult.Done) Close();
        else Refusal.Show(result);
    }

    /// <summary>Counts the wait for the next clip down while the dialog is open.</summary>
    private sealed class Waiting : Component
    {
        private string _note = "";

        protected override void Step()
        {
            // The text holds whole seconds, such as 01:59:07, so most steps find it unchanged and
            // skip the refresh.
            string note = VideoNote();
            if (note == _note) return;
            _note = note;
            ((HintDialog)Node).Refresh();
        }
    }
}
