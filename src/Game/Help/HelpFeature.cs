/*
 * Registers two scenes: the help, built with a new HelpManager, and the lesson, filled by
 * LessonScreen.
 */
using Shogi.Game.Ui;

namespace Shogi.Game.Help;

/// <summary>Learning the game.</summary>
public sealed class HelpFeature : Feature
{
    public override IEnumerable<Screen> Screens =>
    [
        new(Scene.Help, static root => root.Add(new HelpScreen(new HelpManager()))),
        new(Scene.JosekiLearn, LessonScreen.Fill),
    ];
}
