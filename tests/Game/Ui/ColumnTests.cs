/*
 * Plays dialogs built from a column of parts through a running game and checks keyboard choice and
 * layout. Both tests start a game, fill dialog.Body and open the dialog; then one presses keys
 * while the other changes language, visibility and lifetime of the parts and measures the sheet
 * after each change.
 */
using Shogi.Game.Board;
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests;

public class ColumnTests : GameTest
{
    [Theory]
    [InlineData(false, 1)]
    [InlineData(true, 2)]
    public void EnterTakesTheOnlyButtonAtOnceAndTheMainOneOfSeveralAtTheSecondPress(bool several, int presses)
    {
        using var game = Start(KnownPlayer());
        var dialog = new ColumnDialog("title");
        int taken = 0;
        // Active = several hides "no" in the first case, leaving one button. The check inside the
        // loop proves that with two buttons the first press clicks nothing.
        dialog.Body.Buttons(new UiButton("no") { Active = several }, new UiButton("yes", ButtonKind.Primary) { Clicked = () => taken++ });
        dialog.OpenOnce();
        for (int press = 0; press < presses; press++)
        {
            Assert.Equal(0, taken);
            game.Press(Key.Enter);
        }
        Assert.Equal(1, taken);
    }

    [Fact]
    public void ADialogFollowsWhatItHoldsAndRestsAfterwards()
    {
        using var game = Start(KnownPlayer());
        SettingManager.LocalizeToggleChange(Language.LANGUAGE.Japanese);
        var dialog = game.App.Scenes.Root!.Add(new ColumnDialog("title"));
        var text = dialog.Body.Paragraph(new TextSource(static () => Language.Pick("一行", "one\ntwo\nthree", "一行")));
        var narrow = dialog.Body.Put(new Node(0, 0, 100, 50), 10);
        UiButton[] buttons = [new(new TextSource(static () => Language.Pick("はい", "A rather long answer", "是"))), new("b"), new("c")];
        dialog.Body.Buttons(buttons);
        dialog.Open();
        game.Wait(.3);
        // The paragraph is one line of 36, and the gap of 10 puts the narrow node at 46.
        Assert.Equal(SKRect.Create(246, 46, 100, 50), SKRect.Create(narrow.X, narrow.Y, narrow.Width, narrow.Height));
        AssertFits(36 + 60, 26, 26);

        SettingManager.LocalizeToggleChange(Language.LANGUAGE.English);
        AssertFits(3 * 36 + 60, 18, 20);
        buttons[1].Active = narrow.Active = false;
        AssertFits(3 * 36, 21, 26);
        text.Destroy();
        // With the paragraph gone too, -28 cancels the gap in AssertFits, so the buttons start
        // right at 100.
        AssertFits(-28, 21, 26);

        game.Wait(1);
        using (var surface = SKSurface.Create(new SKImageInfo(540, 960))) game.App.Draw(surface.Canvas, 540, 960);
        game.Wait(.2);
        Assert.False(game.App.Dirty);

        void AssertFits(float aboveButtons, float smallestText, float largestText)
        {
            // One step must pass before measuring, so that the dialog can follow the change just
            // made.
            game.Step();
            SKRect sheet = dialog.Sheet.CanvasBox, first = buttons[0].CanvasBox, last = buttons[^1].CanvasBox;
            Assert.Equal(App.CanvasHeight / 2, sheet.MidY, 1f);
            Assert.Equal(100 + aboveButtons + 28, first.Top - sheet.Top, .1f);
            Assert.All([first.Left - sheet.Left, sheet.Right - last.Right, sheet.Bottom - last.Bottom], static margin => Assert.Equal(32, margin, .1f));
            Assert.InRange(buttons[^1].Size, smallestText, largestText);
        }
    }
}
