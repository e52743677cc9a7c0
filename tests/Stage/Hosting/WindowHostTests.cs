/*
 * Runs a WindowHost on SDL's dummy video and audio drivers and feeds it through SDL's own event
 * queue. Both tests push their events before Run, so the loop finds them waiting, and the asserts
 * follow once Run has come back. The constructor and Dispose set and reset the driver hints around
 * each test, since xUnit makes a new instance for every one.
 */
using SDL;

namespace Shogi.Stage.Tests.Hosting;

/// <summary>A window that no screen shows, and what a desktop would say to it.</summary>
public sealed unsafe class WindowHostTests : IDisposable
{
    private readonly List<float> _turned = [];

    public WindowHostTests()
    {
        // SDL picks its drivers when it is initialised, so the hints have to stand before a test
        // makes its host.
        SDL3.SDL_SetHint(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy"u8);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "dummy"u8);
    }

    public void Dispose()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_VIDEO_DRIVER);
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
    }

    [Fact]
    public void QuittingAsksFirstAndAWheelKeepsTheDirectionOfTheDesktop()
    {
        var preferences = new MemoryPreferences();
        using var host = new WindowHost("Test", "test", "1", Path.GetTempPath(), preferences);
        var app = new App(host, new SilentSound(), preferences, new SceneRegistry());
        app.Persistent.Add(new Wheel(_turned) { Touchable = true }).SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);
        int asked = 0;
        app.Closing = () =>
        {
            // The first question is refused and queues a second quit; the second is granted, which
            // lets Run return with asked at 2.
            if (++asked > 1) return true;
            Say(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
            return false;
        };
        Say(new()
        {
            wheel = new() { type = SDL_EventType.SDL_EVENT_MOUSE_WHEEL, direction = SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED, y = 2, mouse_x = 200, mouse_y = 200 },
        });
        Say(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        host.Run(app);
        app.Close();
        Assert.Equal(2, asked);
        Assert.Equal([2], _turned);
    }

    [Fact]
    public void AnEndThatComesDuringTheQuestionIsNotForgotten()
    {
        var preferences = new MemoryPreferences();
        using var host = new WindowHost("Test", "test", "1", Path.GetTempPath(), preferences);
        var app = new App(host, new SilentSound(), preferences, new SceneRegistry());
        app.Closing = () =>
        {
            // Quit comes from inside the question, which then answers no; Run must end all the
            // same.
            host.Quit();
            return false;
        };
        bool forgotten = false;
        // Without this timer a forgotten Quit would hang the test; after 5000 ms it ends the loop
        // itself and makes the assert fail.
        using var rescue = new Timer(_ =>
        {
            forgotten = true;
            host.Quit();
        }, null, 5000, Timeout.Infinite);
        Say(new() { type = (uint)SDL_EventType.SDL_EVENT_QUIT });
        host.Run(app);
        app.Close();
        Assert.False(forgotten);
    }

    private static void Say(SDL_Event e) => SDL3.SDL_PushEvent(&e);

    private sealed class Wheel(List<float> turned) : Node
    {
        protected override bool OnWheel(PointerEvent e)
        {
            turned.Add(e.Wheel);
            return true;
        }
    }
}
