/*
 * Turns one present into a row with its tile, text and time, and with a button while it can be
 * taken. The constructor settles all of this once. The row credits nothing itself: the button runs
 * the action it was given, and the window later calls Hide.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Figures;
using Shogi.Game.Avatars;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;
using SkiaSharp;

namespace Shogi.Game.Shop;

/// <summary>One present in a list.</summary>
internal sealed class GiftIndex : Node
{
    public const float Step = 105;

    /// <param name="receive">Null in the history.</param>
    public GiftIndex(PresentDto present, Action? receive) : base(0, 0, ListSheet.Inside, Step)
    {
        var kind = (PresentKind)present.itemId;
        // A kind or part that the game doesn't know gets no button, but its row is still shown,
        // with the text allowed 484 instead of 324.
        bool button = receive is not null && Enum.IsDefined(kind) && Present.IsKnown(present);
        // The server doesn't know the player's language, so its own presents name a text of the game.
        string text = (present.description.StartsWith("present.", StringComparison.Ordinal) ? Localization.TextOrNull(present.description) : null) ?? present.description;
        var time = ServerZone.ToDevice(DateTimeConverter.StringToDateTime(present.start));
        // The count is an amount only for kinds that have a balance. For an avatar part it is the
        // part's id, and for a battle card the frame's.
        var prize = Present.BalanceOf(kind) is var (item, _) ? new Prize(item, present.count) : new Prize(kind == PresentKind.Avatar ? GachaOffer.Part(present.count) : null);
        Contents = prize.Caption is "" ? text : prize.Caption;
        var tile = Add(new PrizeTile(0, 10, 86, 86, prize) { Received = receive is null });
        // A battle card has no prize of its own above, so its frame is drawn onto the tile: 284 by
        // 194 at .26 is about 74 by 50.
        if (kind == PresentKind.BattleCard && BattleCardMaster.Find(present.count) is { } frame)
        {
            tile.Add(new Picture(6, 18, 74, 50, (canvas, _) =>
            {
                using (canvas.At(0, 0, .26f)) FigurePictures.DrawSized(canvas, frame.SpriteName, SKRect.Create(284, 194));
            })
            { Alpha = receive is null ? .5f : 1 });
        }
        Add(new UiText(104, 37, text, 24, font: Font.SansBold, max: button ? 324 : 484));
        Add(new UiText(104, 76, DateTimeConverter.DateTimeToString(time, "yyyy-MM-dd HH:mm:ss"), 19, Tone.Soft));
        if (button) Add(new UiButton(436, 16, 152, 76, Localization.Label("present.get"), ButtonKind.Reward, size: 24) { Name = $"present{present.id}", Clicked = receive });
    }

    /// <summary>What is in it, in words.</summary>
    public string Contents { get; }

    public void Hide()
    {
        // Set at once, so that the fading row takes no more taps and the window, which looks for
        // rows that aren't inert, doesn't start the fade twice.
        Inert = true;
        Tween.RunReal(this, .2, Ease.Linear, share => Alpha = 1 - share, () => Active = false);
    }

    protected override void Draw(SKCanvas canvas) => canvas.Line(0, 1, Width, 1, Palette.Line, 1.5f);
}
