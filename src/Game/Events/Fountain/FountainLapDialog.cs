/*
 * Plays the end of a lap in one coroutine, started as the dialog is built. Play fills the meter,
 * then hands over to GardenView.Tip, whose callback drains the meter while the tube pours and
 * swings back. The timing constants of GardenView tie the two together, so the empty meter, the
 * knock and the last sound meet.
 */
using System.Collections;
using Shogi.Game.Ui;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Events;

/// <summary>A lap is complete: the cane fills, the tube tips, and a new lap begins.</summary>
public sealed class FountainLapDialog : ColumnDialog
{
    /// <summary>Seconds until the tube knocks on the stone.</summary>
    private const double playCompleteBuildSESeconds = 2.5;

    private readonly GardenView _garden;
    private readonly FountainMeter _meter;

    public FountainLapDialog(ShishiodoshiEventMaster master) : base(Localization.Label("fountain.lap.done"), 672, ResultScrim)
    {
        _garden = Body.Put(new GardenView(0, 0));
        _meter = Body.Put(new FountainMeter(0, 0) { Filled = .7f }, 24);
        Body.Paragraph(Localization.Label("986", master.min_point_lap_reward), 23, gap: 24);
        Body.Put(CloseButton(height: 88), 24).Attach<FirstFocus>();
        Run(Play());
    }

    private IEnumerator Play()
    {
        // 2.5 - .5 - .4 - .18 leaves 1.42 seconds to fill the meter.
        const double before = playCompleteBuildSESeconds - GardenView.TipTime - GardenView.PourTime - GardenView.KnockTime;
        yield return Tween.Run(this, before, Ease.InOut, t => _meter.Filled = .7f + .3f * t);
        yield return _garden.Tip(() =>
        {
            SoundManager.PlaySE(SoundName.Se.SE_Shishiodoshi);
            // Not waited for, so it runs beside Tip's own pour and knock.
            Tween.Run(this, GardenView.PourTime + GardenView.KnockTime, Ease.InOut, t => _meter.Filled = 1 - t);
        });
        SoundManager.PlaySE(SoundName.Se.SE_CompleteBuildCastle);
    }
}
