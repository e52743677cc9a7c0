/*
 * Checks App.Leisure, the seconds until the next frame is due: 0 for at once, infinity when
 * nothing is timed. Routines with different waits are started on App.Persistent, and the figure is
 * read between steps.
 */
using System.Collections;

namespace Shogi.Stage.Tests;

public class LeisureTests
{
    [Fact]
    public void TheStageRestsOnlyUntilSomethingIsDue()
    {
        using var game = new Headless(new SceneRegistry());
        var app = game.App;
        app.Persistent.Run(Await(Wait.Until(static () => false)));
        Assert.Equal(0, app.Leisure());
        game.Step();
        Assert.Equal(double.PositiveInfinity, app.Leisure());

        app.Persistent.Run(Await(Wait.RealSeconds(3)));
        app.Persistent.Run(Await(Wait.Seconds(1)));
        game.Step(.25);
        // After .25 s the real wait has 2.75 s left and the scaled one .75. Scale 0 stops the
        // scaled wait, and scale 3 brings it down to .75 / 3 = .25.
        foreach (var (scale, left) in ((double, double)[])[(0, 2.75), (3, .25), (1, .75)])
        {
            app.Clock.Scale = scale;
            Assert.Equal(left, app.Leisure(), 6);
        }

        App.Wake();
        Assert.Equal(0, app.Leisure());
        game.Step(.25);
        // The loop left the scale at 1, so .75 - .25 remains.
        Assert.Equal(.5, app.Leisure(), 6);

        // A motion needs every frame, also while it shows nothing yet.
        Tween.Run(app.Persistent, 1, Ease.Linear, static _ => { });
        game.Step();
        Assert.Equal(0, app.Leisure());

        static IEnumerator Await(Wait wait)
        {
            yield return wait;
        }
    }
}
