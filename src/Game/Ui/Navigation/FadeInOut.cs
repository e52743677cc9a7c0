/*
 * Covers a scene change with a black node: LoadFirst or LoadStart must create it before an effect
 * steps its alpha, and LoadEnd destroys it.
 */
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Ui;

/// <summary>A black picture that becomes thicker by <see cref="Speed"/> a frame.</summary>
public sealed class FadeInOut : ISceneLoadEvent
{
    private Cover? _cover;

    public float Speed { get; init; } = .08f;

    public void LoadFirst() => Show(1);

    public void LoadStart() => Show(0);

    /// <summary>
    /// The fade counts calls, not seconds: at .08 twelve calls reach about .96, and the thirteenth
    /// is held at 1 and answers true.
    /// </summary>
    public bool LoadEffectOut() => (_cover!.Alpha = Math.Min(1, _cover.Alpha + Speed)) >= 1;

    public bool LoadEffectIdle() => true;

    public bool LoadEffectIn() => (_cover!.Alpha = Math.Max(0, _cover.Alpha - Speed)) <= 0;

    public void LoadEnd() => _cover?.Destroy();

    private void Show(float alpha) => _cover = App.Current.Persistent.Add(new Cover { Alpha = alpha, Touchable = true });

    private sealed class Cover : Node
    {
        public Cover() => SetBox(0, 0, App.CanvasWidth, App.CanvasHeight);

        protected override void Draw(SKCanvas canvas) => canvas.DrawColor(SKColors.Black);
    }
}
