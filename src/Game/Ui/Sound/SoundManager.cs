using Shogi.Game.Store;
using Shogi.Stage;

namespace Shogi.Game.Ui;

/// <summary>
/// Music and effects of every screen. The music goes on over a change of scene until another is asked for; a burst of equal
/// effects in one frame sounds once.
/// </summary>
public sealed class SoundManager : Component
{
    private static SoundManager? instance;

    private readonly HashSet<int> _started = [];
    private int _music = -1;
    private bool _bgmState;
    private bool _seState;
    private bool _buttonUsed;

    /// <summary>Plays an effect unless any other has started in this frame.</summary>
    public static void PlaySE(SoundName.Se effect)
    {
        if (instance is { _started.Count: 0 }) instance.Call((int)effect);
    }

    /// <summary>Plays an effect over others of this frame.</summary>
    public static void CallSE(int effect) => instance?.Call(effect);

    public static void CallBGM(SoundName.Bgm music)
    {
        if (instance is not { } player) return;
        player._music = (int)music;
        if (player._bgmState) App.Current.Sound.PlayMusic(File(music));
    }

    /// <summary>Switches the music. Off and on again it starts anew.</summary>
    public static void SettingChengeBGM(bool on)
    {
        if (instance is not { } player || player._bgmState == on) return;
        player._bgmState = on;
        if (!on) App.Current.Sound.StopMusic();
        else if (player._music >= 0) CallBGM((SoundName.Bgm)player._music);
    }

    public static void SettingChengeSE(bool on)
    {
        if (instance is { } player) player._seState = on;
    }

    /// <summary>Silences everything, as during a clip with its own sound.</summary>
    public static void MuteSound() => Mute(true);

    public static void UnMuteSound() => Mute(false);

    protected override void Awake()
    {
        instance = this;
        _bgmState = ShogiSingleton.instance.gameSetting.soundBGM;
        _seState = ShogiSingleton.instance.gameSetting.soundKoma;
        Button.Used += HearButton;
    }

    protected override void LateStep()
    {
        // A button that makes a sound of its own has no other.
        if (_buttonUsed) PlaySE(SoundName.Se.SE_Button);
        _buttonUsed = false;
        _started.Clear();
    }

    protected override void OnDestroyed()
    {
        Button.Used -= HearButton;
        if (instance == this) instance = null;
    }

    private void HearButton() => _buttonUsed = true;

    private static void Mute(bool muted)
    {
        App.Current.Sound.MusicMuted = muted;
        App.Current.Sound.EffectsMuted = muted;
    }

    private static string File(Enum sound) => $"sounds/{sound}";

    private void Call(int effect)
    {
        if (_seState && Enum.IsDefined((SoundName.Se)effect) && _started.Add(effect)) App.Current.Sound.PlayEffect(File((SoundName.Se)effect));
    }
}
