/*
 * Sends up to 1500 random acts into a running game and fails at the first logged error, naming the
 * last six acts. Act performs one and returns its description, which the loop notes with the
 * scene. The choices come from one seeded Random, so a failing seed can be run again.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Shell;

/// <summary>Somebody who touches everything, on every screen that can be reached, never meets an error.</summary>
public class WanderTests : GameTest
{
    [Theory]
    [InlineData(17)]
    [InlineData(18)]
    public void WhateverIsTouchedNothingBreaks(int seed)
    {
        var random = new Random(seed);
        // Seed 18 starts as a known player, 17 with a new profile.
        using var game = Start(seed % 2 == 0 ? KnownPlayer() : null);
        var steps = new Queue<string>();
        for (int i = 0; i < 1500 && !game.HasQuit; i++)
        {
            // The scene is read first, since the act may change it.
            string scene = game.App.Scenes.Active, step = Act(game, random);
            steps.Enqueue($"{scene}: {step}");
            if (steps.Count > 6) steps.Dequeue();
            if (game.Errors.Count > 0) Assert.Fail($"{string.Join('\n', steps)}\n{game.Errors[0]}");
        }
    }

    private static string Act(Headless game, Random random)
    {
        var point = new SKPoint(random.Next(App.CanvasWidth), random.Next(App.CanvasHeight));
        // Of 20 draws, 9 tap a widget, 3 a point, 2 drag, 3 press a key, and typing, wheel and
        // waiting get one each.
        switch (random.Next(20))
        {
            case < 9:
                var widgets = game.App.Persistent.Parent!.Tree().OfType<Widget>().Where(static widget => widget.ActiveInTree).ToArray();
                // An empty array has nothing to pick from, so the act becomes a wait.
                if (widgets.Length == 0) goto default;
                var widget = widgets[random.Next(widgets.Length)];
                game.Tap(widget);
                return $"{widget.GetType().Name} at {widget.CanvasBox}";
            case < 12:
                game.Tap(point.X, point.Y);
                return $"tap {point}";
            case < 14:
                game.Drag(point, new SKPoint(random.Next(App.CanvasWidth), random.Next(App.CanvasHeight)), frames: 3);
                return $"drag from {point}";
            case < 17:
                // The upper bound is exclusive, so Key.Other itself is not drawn.
                var key = (Key)random.Next((int)Key.Other);
                game.Press(key, shift: random.Next(4) == 0, control: random.Next(4) == 0);
                return $"{key}";
            case 17:
                game.Type("あa漢😀");
                return "typing";
            case 18:
                // Gives -1 or 1, never 0.
                game.App.Input.Wheel(point, random.Next(2) * 2 - 1);
                return $"wheel at {point}";
            default:
                game.Wait(random.NextDouble());
                return "waiting";
        }
    }
}
