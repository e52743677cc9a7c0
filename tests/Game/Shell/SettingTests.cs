/*
 * Works the settings screen as a player would and compares the stored lines, the running game and
 * the drawn picture before and after. Open starts a game on a profile and loads the screen, List
 * finds its scrolling list, and Controls gathers what can be operated there. Use changes a control
 * and State reads it as a number, so that the screen can be compared with the one after a restart.
 */
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Tests.Shell;

public class SettingTests : GameTest
{
    [Fact]
    public void EverySettingTakesEffectAtOnceAndSurvivesARestart()
    {
        var profile = KnownPlayer();
        List<int> chosen;
        using (var game = Open(profile, debug: true))
        {
            // The controls are gathered once, before any is used. Tiles that are already on are
            // left out, since tapping them would store nothing new.
            var list = List(game);
            // From the end, because the marks' shape can't be chosen once they are off.
            foreach (var control in Enumerable.Reverse(Controls(list)).Where(static control => control is not UiPickTile { On: true }).ToList())
            {
                var before = profile.Lines;
                // Without the slide the control is in place at once, so the tap that follows hits
                // it.
                list.BringIntoView(control, slide: false);
                Use(game, control);
                Assert.False(before.SequenceEqual(profile.Lines), $"{control.GetType().Name} at {control.Y} changes nothing");
            }
            Assert.Equal(("", false), (game.Sound.Music, game.Awake));
            Assert.Equal((Language.LANGUAGE.English, TextLanguage.English, "Shogi"), (Language.NowLanguage, Fonts.Language, game.Title));
            Assert.Equal("Settings", game.All<UiHeader>().Single().TitleText.Text.ToString());
            Assert.NotEqual(GroundStyle.Washi, Ground.Style);
            // Read after the last control was used, because one control may change another.
            chosen = [.. Controls(list).Select(State)];
        }
        using var again = Open(profile, debug: true);
        Assert.Equal(chosen, Controls(List(again)).Select(State));
        Assert.Equal(("", false), (again.Sound.Music, again.Awake));
    }

    [Fact]
    public void ASwitchedLanguageLooksAsIfItHadAlwaysBeenThere()
    {
        using var game = Open(KnownPlayer());
        byte[] See(float offset)
        {
            List(game).Offset = offset;
            game.Wait(1.5);
            // The wait before this lets movement on the screen come to rest, since the pictures
            // are compared byte for byte.
            using var picture = game.App.Capture();
            using var pixels = picture.PeekPixels();
            return pixels.GetPixelSpan().ToArray();
        }
        // This picture is thrown away. The call shows the lower part of the list in the old
        // language first, so that anything kept from it would turn up in the comparison.
        See(900);
        List(game).Offset = 0;
        game.Tap(Controls(List(game)).OfType<UiSegmented>().First().Children[(int)Language.LANGUAGE.English]);
        byte[][] switched = [See(0), See(900), See(9999)];
        // Loading the scene again builds it in English from the start, which gives the pictures to
        // compare with.
        game.App.Scenes.Load("Setting");
        Assert.Equal(switched, [See(0), See(900), See(9999)]);
    }

    [Fact]
    public void TheLanguageIsInSightTheWaysOutComeLastAndNobodyIsOfferedWhatDoesNothing()
    {
        using var game = Open(KnownPlayer());
        var controls = Controls(List(game));
        Assert.InRange(controls.OfType<UiSegmented>().First().CanvasBox.Bottom, 0, App.CanvasHeight);
        // The buttons are the ways out, and each must begin below the last control.
        Assert.All(List(game).Tree().OfType<UiButton>(), way => Assert.True(way.CanvasBox.Top > controls[^1].CanvasBox.Bottom));
        // The drop-downs are there only in debug mode, which Open leaves off here.
        Assert.Empty(controls.OfType<UiDropDown>());
    }

    [Fact]
    public void LookingChangesNothing()
    {
        var profile = KnownPlayer();
        using var game = Start(profile);
        game.Wait(.3);
        // Taken after the start has settled, because a start writes lines of its own.
        var before = profile.Lines;
        foreach (string scene in (string[])["Setting", "MyPage", "Title"])
        {
            SceneChanger.SceneChangeStart(scene);
            game.Wait(1);
            Assert.Equal(scene, game.App.Scenes.Active);
        }
        Assert.Equal(before, profile.Lines);
    }

    [Fact]
    public void TheSwitchForBeginnersAndItsTwoPartsFollowEachOther()
    {
        var profile = KnownPlayer();
        SettingManager.BeginnerInitializeFlg = true;
        using var game = Open(profile);
        Assert.Equal(0, List(game).Position);
        // The last three toggles are the main switch and then its two parts, and States lists them
        // in that order.
        UiToggle[] last = [.. List(game).Tree().OfType<UiToggle>().TakeLast(3)];
        string States() => string.Concat(last.Select(static toggle => toggle.On ? '1' : '0'));
        game.Tap(last[0]);
        Assert.Equal("111", States());
        game.Tap(last[2]);
        // Turning off one part turns off the main switch but leaves the other part on. Turning it
        // on again brings the main switch back, so that one is on only when both parts are.
        Assert.Equal(("010", 0), (States(), SaveData.BegConf2MoveArrow));
        game.Tap(last[2]);
        Assert.Equal("111", States());
    }

    private static Headless Open(Profile profile, bool debug = false)
    {
        var game = Start(profile);
        // Set before the scene is loaded, because the screen chooses its controls while it is
        // built.
        Developer.DebugMode = debug;
        game.App.Scenes.Load("Setting");
        game.Wait(.1);
        return game;
    }

    private static ScrollView List(Headless game) => game.All<ScrollView>().First();

    /// <summary>
    /// The or belongs to the type pattern, so ActiveInTree is required of all four kinds.
    /// </summary>
    private static List<Widget> Controls(ScrollView list) =>
        [.. list.Tree().OfType<Widget>().Where(static widget => widget.ActiveInTree && widget is UiToggle or UiPickTile or UiSegmented or UiDropDown)];

    private static int State(Widget control) => control switch
    {
        Toggle toggle => toggle.On ? 1 : 0,
        ChoiceBar bar => bar.Selected,
        DropDown menu => menu.Selected,
        _ => -1,
    };

    private static void Use(Headless game, Widget control)
    {
        switch (control)
        {
            case ChoiceBar bar:
                // The remainder wraps round: with the last of three chosen, (2 + 1) % 3 leads to
                // the first, so the choice changes wherever the bar stands.
                game.Tap(bar.Children[(bar.Selected + 1) % bar.Count]);
                break;
            case DropDown:
                game.Tap(control);
                for (int i = 0; i < 3; i++) game.Press(Key.Down);
                game.Press(Key.Enter);
                break;
            default:
                game.Tap(control);
                break;
        }
    }
}
