/*
 * Builds the title card from top to bottom in one column, with the back and settings buttons
 * outside it; the caller supplies what start, rules and settings do.
 */
using Shogi.Game.Art;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Stacking;

/// <summary>The card over the empty board: period, best score and the way in.</summary>
internal sealed class StackShogiTitle : Node
{
    public StackShogiTitle(Action start, Action rules, Action settings) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiButton(16, 12, 72, 72, Icon.Back) { Clicked = TitleReturner.Title });
        Add(new UiButton(632, 12, 72, 72, Icon.Settings) { Clicked = settings });
        var card = Add(new UiCard(72, 108, 576, 0, 22));
        var column = card.Add(new UiColumn(32, 28, 512) { Gap = 6 });
        // The card starts with height 0 and follows its column, which sits 28 below the upper
        // edge; the 44 leaves 16 beneath it. A column of 400 gives a card of 444.
        column.Grown = () => card.Height = column.Height + 44;
        column.Line(Localization.Label("title.stack"), 56, Palette.Ink, Font.SerifBold);
        // Given as a function, as is the best score below, so the text is worked out when it is
        // asked for and not fixed here.
        var period = new TextSource(static () => $"{StackShogiEventManager.StartDateTime.ToMinutePattern()}～{StackShogiEventManager.EndDateTime.ToMinutePattern()}");
        column.Line(period, 20, Palette.InkSoft);
        column.Line(new TextSource(static () => Localization.GetText("1197", SaveData.BestScoreOnStackShogi)), 32, Palette.GoldDeep, Font.SerifBold, gap: 20);
        column.Put(new CoolTimeText("1188"));
        column.Put(new UiButton(Localization.Label("stack.start"), ButtonKind.Primary, Icon.Play, height: 104) { Size = 34, Clicked = start }, 14).Attach<FirstFocus>();
        column.Put(new UiButton(Localization.Label("stack.rules"), ButtonKind.Quiet, Icon.Help, height: 72) { Clicked = rules }, 10);
    }

}
