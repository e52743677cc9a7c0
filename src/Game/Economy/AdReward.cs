using Shogi.Stage;

namespace Shogi.Game.Economy;

/// <summary>
/// Gives something for watching a clip. There is no advertising on a desktop: the game shows a short clip of its own, and says so. The action
/// runs once, after the clip has run to its end; closed earlier it earns nothing.
/// </summary>
public sealed class AdReward
{
    private RewardClip? _clip;
    private Action? _adRewardAction;

    private AdReward()
    {
    }

    public static AdReward Instance { get; } = new();

    /// <summary>A clip is being shown.</summary>
    public bool IsShowing => _clip is { Alive: true };

    /// <summary>Shows a clip for a reward. A start while one is shown takes its reward's place.</summary>
    public void RewardStart(Action reward)
    {
        _adRewardAction = reward;
        if (IsShowing) return;
        var clip = _clip = App.Current.Persistent.Add(new RewardClip());
        clip.Closed += () =>
        {
            if (clip.HasEnded) Reward();
            _adRewardAction = null;
            if (clip.Alive) clip.Destroy();
        };
        clip.Open();
    }

    /// <summary>Ends a clip that is being shown, without its reward.</summary>
    public void Stop()
    {
        if (IsShowing) _clip!.Close();
    }

    private void Reward()
    {
        var action = _adRewardAction;
        _adRewardAction = null;
        action?.Invoke();
    }
}
