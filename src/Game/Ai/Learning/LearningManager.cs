/*
 * Trains the evaluation in an endless coroutine that waits for each background job before starting
 * the next, so tuning and file writing never touch the tables together.
 */
using System.Collections;
using Shogi.Stage;

namespace Shogi.Game.AI.Learning;

/// <summary>Repeats the tuning passes and writes both tables now and then.</summary>
public sealed class LearningManager(AIforLearning ai, string outputFolder) : Component
{
    private const int PassesBetweenFiles = 20;

    protected override void Start() => Run(Learn());

    private IEnumerator Learn()
    {
        ai.Init(0, 0);
        var reading = App.Current.Background.Run(() => new ParameterTuner(ai, Random.Shared));
        yield return reading;
        var tuner = reading.Result;
        for (var loopCnt = 1; ; loopCnt++)
        {
            // The second number pulls entries towards zero: without a gradient, 1600 loses 0.7 *
            // 0.000625 * 1600 = 0.7 per pass.
            yield return App.Current.Background.Run(() => tuner.StartTuning(0.7f, 0.000625f));
            // Counting starts at 1, so files follow passes 20, 40 and so on.
            if (loopCnt % PassesBetweenFiles == 0)
            {
                yield return App.Current.Background.Run(() =>
                {
                    Directory.CreateDirectory(outputFolder);
                    ai.OutputKPValues(outputFolder);
                    ai.OutputKKPValues(outputFolder);
                });
                Log.Info("loopCnt: " + loopCnt);
            }
            yield return Wait.Seconds(2);
        }
    }
}
