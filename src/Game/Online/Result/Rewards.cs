using Shogi.Game.Art;
using Shogi.Game.Backend;
using Shogi.Game.Economy;
using Shogi.Game.Events;
using Shogi.Game.Shop;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>Tells over the result what the game has brought, one dialog after the other. The events credit their own; the rest has been granted by the books.</summary>
internal static class Rewards
{
    /// <summary>Shows its dialog, if it has one, and then calls <paramref name="next"/>.</summary>
    private delegate void Step(OnlineBooks books, Action next);

    private static Step[] Steps =>
    [
        // First, so that no way off the screen is open before a win has had its drawer.
        static (books, next) => UserEventGameJudge.EventJudge(books.Outcome, books.FountainTotal, next),
        Handicap,
        Frames,
        static (books, next) => CupEventManager.OpenPointChangeDialog(books.Moves, next),
    ];

    public static void Announce(OnlineGameController game, OnlineBooks books)
    {
        if (game.Zevovu.WasReturned) UiToast.Show(Localization.Label("511"));
        var screen = App.Current.Scenes.Root!;
        Queue<Step> steps = new(game.FriendMode ? [] : Steps);
        if (RateDialog.RateCheck(game.Outcome == Rules.Outcome.Won) is { } prompt) steps.Enqueue((_, next) => prompt().OpenOnce(next));
        steps.Enqueue(static (books, _) => books.IsAnnounced = true);
        Next();

        void Next()
        {
            // A dialog also closes when its screen is left.
            if (screen.Alive && App.Current.Scenes.Root == screen && steps.TryDequeue(out var step)) step(books, Next);
        }
    }

    private static void Handicap(OnlineBooks books, Action next)
    {
        if (books.HandicapReward is not { } sakin)
        {
            next();
            return;
        }
        var title = Localization.Label("match.handicap");
        var dialog = sakin > 0 ? new RewardDialog(title) : new ColumnDialog(title, 640);
        dialog.Body.Put(new Picture(0, 0, 200, 200, (canvas, box) =>
        {
            canvas.FillCircle(box.MidX, box.MidY, 98, sakin > 0 ? Palette.GoldTint : Palette.Sunk);
            canvas.StrokeCircle(box.MidX, box.MidY, 98, sakin > 0 ? Palette.Gold : Palette.Line, 1.5f);
            canvas.Item(ItemType.Sakin, box.MidX, box.MidY - 24, 92);
            if (sakin == 0) canvas.FillCircle(box.MidX, box.MidY, 96, Palette.Sunk.Fade(.6));
            canvas.Write(sakin > 0 ? $"＋{sakin}" : Localization.GetText("1266"), box.MidX, box.MidY + 52, sakin > 0 ? 44 : 26, Palette.Ink, TextAlign.Centre, Font.SerifBold, 140);
        }));
        dialog.Body.Paragraph(Localization.GetText(sakin > 0 ? "929" : "1263", ServerSave.MinimumGettingKomaochiRewardMoveCount));
        dialog.Body.Buttons(dialog.CloseButton());
        dialog.Closed += next;
        dialog.OpenOnce();
    }

    private static void Frames(OnlineBooks books, Action next) =>
        App.Current.Scenes.Root!.Add(new BattleCardFrameGetDialog()).Open(books.NewFrames.Count > 0 ? books.NewFrames : null, next);
}
