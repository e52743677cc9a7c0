namespace Shogi.Stage;

/// <summary>Puts a background beside the canvas once the title has been seen; until then the bars are plain.</summary>
/// <remarks>It wants a canvas that spans the window's height or width, which <see cref="AdjustAspect"/> sees to in every window.</remarks>
public sealed class iOSBackground(string title, AdjustBackground activeCheckObject) : Component
{
    public bool titleOkFlag { get; private set; }

    protected override void LateStep()
    {
        titleOkFlag |= App.Current.Scenes.Active == title;
        if (titleOkFlag) App.Current.Surround = activeCheckObject;
    }
}
