/*
 * Tests the row of banners on the title: its turning by time, by drag and by keyboard, and what
 * happens when banners disappear. Show starts a game without a server and fills the slider with
 * buttons named by single letters. A click adds the letter to _opened, so a test can tell which
 * banner was in front and whether a drag counted as a click.
 */
using Shogi.Game.Shell;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Greetings;

public class BannerTests : GameTest
{
    private readonly List<string> _opened = [];

    [Fact]
    public void TheySlideInTurnAndNoneIsLostWhenAnEventEnds()
    {
        using var game = Show("ABCD", out var slider);
        var banners = slider.Tree().OfType<Button>().ToArray();
        // The first letter is read at once and four more after a wait each, so the fifth is A
        // again after the last banner.
        Assert.Equal("ABCDA", Watch(5));
        game.Wait(4.2);
        // B is switched off while A is shown; the order goes on with C and no banner is skipped
        // with it.
        banners[1].Active = false;
        game.Step();
        Assert.Equal("ACDA", Watch(4));
        banners[0].Active = banners[2].Active = false;
        game.Step();
        // With D alone left, neither a drag nor time may bring up a banner that is off.
        game.Drag(new(400, 750), new(100, 750));
        Assert.Equal("DD", Watch(2));
        banners[3].Active = false;
        game.Step();
        // With no banner left the slider switches itself off, and the fortune card is 656 wide.
        Assert.False(slider.Active);
        Assert.Equal(656, game.Find<FortuneCard>().Width);

        string Watch(int turns) => string.Concat(Enumerable.Range(0, turns).Select(turn =>
        {
            if (turn > 0) game.Wait(4.45);
            return slider.Shown!.Name;
        }));
    }

    /// <summary>
    /// The limit lies between 136 and 138 units: -136 stays on A, -138 turns to B, and 138 turns
    /// backwards from A to the last, C.
    /// </summary>
    [Theory]
    [InlineData(-136, "A")]
    [InlineData(-138, "B")]
    [InlineData(138, "C")]
    public void ADragOverThreeTenthsTurnsAndOpensNothing(float by, string shown)
    {
        using var game = Show("ABC", out _);
        game.Drag(new(250, 750), new(250 + by, 750));
        game.Wait(4.2);
        game.Tap(250, 750);
        // A single entry also proves that the drag itself clicked nothing.
        Assert.Equal([shown], _opened);
    }

    [Fact]
    public void TheKeyboardHoldsABannerAndTurnsIt()
    {
        using var game = Show("ABC", out var slider);
        game.App.Input.SetFocus(slider.Shown, visible: true);
        // Five seconds are longer than a turn takes, yet Enter still opens A, because the focus
        // holds it. Left then goes round to C.
        game.Wait(5);
        game.Press(Key.Enter);
        game.Press(Key.Left);
        game.Wait(.5);
        game.Press(Key.Enter);
        Assert.Equal(["A", "C"], _opened);
    }

    private Headless Show(string names, out BannerSlideController slider)
    {
        Server.Away = true;
        var game = Start(KnownPlayer());
        var menu = game.Find<TitleMenu>();
        foreach (var banner in menu.Banners.Children) banner.DestroyChildren();
        slider = menu.Banners;
        foreach (char name in names) slider.Take(new UiButton($"{name}") { Name = $"{name}", Clicked = () => _opened.Add($"{name}") });
        game.Wait(.1);
        return game;
    }
}
