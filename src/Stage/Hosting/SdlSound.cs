using System.Collections.Concurrent;
using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>Plays through the desktop's sound output, and goes on in silence while there is none.</summary>
/// <remarks>All members belong to the main thread; only files are read beside it.</remarks>
public sealed class SdlSound : ISoundOutput, IDisposable
{
    private const int MostEffects = 16;
    private const double FadeTime = .2;

    /// <summary>An effect whose file comes later than this is dropped: a late click disturbs.</summary>
    private const double LongestWait = .3;

    /// <summary>Files up to this size are unpacked at the start, longer ones when they are first heard.</summary>
    private const long SmallFile = 100_000;

    private readonly ConcurrentDictionary<string, SoundSamples?> _effectSamples = new(StringComparer.Ordinal);
    private readonly List<Voice> _effects = [];
    private readonly List<Voice> _fading = [];
    private readonly List<(string Name, float Volume, double Since)> _waiting = [];
    private SDL_AudioDeviceID _device, _lost;
    private string? _driver;
    private DateTime _server;
    private Task<SoundSamples?>? _musicSamples;
    private Voice? _musicVoice;
    private double _musicPosition;
    private double _time, _begun, _nextLook;
    private bool _started;

    public string Music { get; private set; } = "";

    public double MusicPosition
    {
        get => _musicVoice?.Position ?? _musicPosition;
        set
        {
            _musicPosition = Math.Max(0, value);
            FadeMusic();
            PlayIfReady();
        }
    }

    public bool MusicMuted
    {
        get;
        set
        {
            field = value;
            _musicVoice?.Muted = value;
        }
    }

    public bool EffectsMuted
    {
        get;
        set
        {
            field = value;
            foreach (var effect in _effects) effect.Muted = value;
        }
    }

    public void PlayMusic(string name)
    {
        if (name == Music) return;
        StopMusic();
        Music = name;
        if (name.Length > 0) _musicSamples = Task.Run(() => SoundSamples.Load(FileOf(name)));
    }

    public void StopMusic()
    {
        FadeMusic();
        Music = "";
        _musicSamples = null;
        _musicPosition = 0;
    }

    public void PlayEffect(string name, float volume = 1)
    {
        if (EffectsMuted || _device == 0) return;
        if (_effectSamples.TryGetValue(name, out var samples))
        {
            if (samples is not null) Start(name, samples, volume);
            return;
        }
        _waiting.Add((name, volume, _time));
        Task.Run(() => _effectSamples.TryAdd(name, SoundSamples.Load(FileOf(name))));
    }

    public bool IsPlaying(string effect) =>
        _effects.Exists(voice => voice.Name == effect && !voice.Ended) || _waiting.Exists(waiting => waiting.Name == effect);

    /// <summary>Called once a frame.</summary>
    public void Step(double seconds)
    {
        _time += seconds;
        if (!_started)
        {
            // Not earlier: the first picture doesn't wait for the sound output.
            _started = true;
            Begin();
            Task.Run(UnpackSmallFiles);
        }
        if (_time >= _nextLook) Look();
        // Without an output the music goes on unheard.
        if (_musicVoice is null && Loaded is { } music) _musicPosition = (_musicPosition + seconds) % music.Seconds;
        PlayIfReady();
        _musicVoice?.Feed();
        foreach (var voice in _fading) voice.Volume -= (float)(seconds / FadeTime);
        End(_fading, static voice => voice.Volume <= 0);
        End(_effects, static voice => voice.Ended);
        StartWaiting();
    }

    /// <summary>A sound output has appeared. Changes between outputs need nothing: the open device follows the desktop's choice.</summary>
    public void DeviceAdded()
    {
        // Those of the first moment were there when the first try failed.
        if (_time > _begun + 1 && _device == 0) OpenDevice();
    }

    /// <summary>A sound output is gone, perhaps with the whole sound server.</summary>
    public void DeviceRemoved(SDL_AudioDeviceID output) => (_lost, _nextLook) = (output, _time + 1);

    public void Dispose()
    {
        if (_started) End();
    }

    private SoundSamples? Loaded => _musicSamples is { IsCompletedSuccessfully: true, Result: var samples } ? samples : null;

    private static string FileOf(string name) => Assets.PathOf(name + ".ogg");

    private static void End(List<Voice> voices, Predicate<Voice> ended)
    {
        for (int i = voices.Count - 1; i >= 0; i--)
        {
            if (!ended(voices[i])) continue;
            voices[i].Dispose();
            voices.RemoveAt(i);
        }
    }

    /// <summary>When the desktop's sound server began. One that begins late, or again, tells nobody but by its socket.</summary>
    private static DateTime Server()
    {
        if (Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is not { Length: > 0 } folder) return default;
        DateTime pulse = File.GetLastWriteTimeUtc(Path.Combine(folder, "pulse", "native")), pipe = File.GetLastWriteTimeUtc(Path.Combine(folder, "pipewire-0"));
        return pulse > pipe ? pulse : pipe;
    }

    private void Begin()
    {
        (_begun, _server) = (_time, Server());
        // Past a server that is only restarting, the sound card itself would be taken from all other programs.
        if (_driver is not null) SDL_SetHint(SDL_HINT_AUDIO_DRIVER, _driver);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) OpenDevice();
        else Log.Info($"There is no sound: {SDL_GetError()}");
    }

    private void End()
    {
        _musicPosition = MusicPosition;
        _musicVoice?.Dispose();
        _musicVoice = null;
        End(_effects, static _ => true);
        End(_fading, static _ => true);
        if (_device != 0) SDL_CloseAudioDevice(_device);
        _device = 0;
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
    }

    /// <summary>Begins anew when the output has gone and SDL has found no other, and when there was none and a server has come.</summary>
    private void Look()
    {
        _nextLook = _time + 2;
        // A lost output stays known for as long as the open device hangs on it.
        bool stuck = _lost != 0 && SDL_GetAudioDeviceName(_lost) is not null;
        _lost = 0;
        if (stuck) Log.Info("The sound output is gone");
        else if (_device != 0 || Server() == _server) return;
        End();
        Begin();
    }

    private unsafe void OpenDevice()
    {
        _device = SDL_OpenAudioDevice(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, null);
        if (_device == 0) Log.Info($"There is no sound output: {SDL_GetError()}");
        else
        {
            _driver = SDL_GetCurrentAudioDriver();
            Log.Info($"Sound output: {SDL_GetAudioDeviceName(_device)} ({_driver})");
        }
    }

    private void UnpackSmallFiles()
    {
        if (!Directory.Exists(Assets.PathOf("sounds"))) return;
        foreach (var file in new DirectoryInfo(Assets.PathOf("sounds")).GetFiles("*.ogg"))
        {
            string name = "sounds/" + Path.GetFileNameWithoutExtension(file.Name);
            if (file.Length <= SmallFile && !_effectSamples.ContainsKey(name)) _effectSamples.TryAdd(name, SoundSamples.Load(file.FullName));
        }
    }

    private void PlayIfReady()
    {
        if (_musicVoice is null && _device != 0 && Loaded is { } samples)
            _musicVoice = new Voice(_device, Music, samples, _musicPosition, loops: true, muted: MusicMuted);
    }

    private void FadeMusic()
    {
        if (_musicVoice is { } voice) _fading.Add(voice);
        _musicVoice = null;
    }

    private void StartWaiting()
    {
        for (int i = _waiting.Count - 1; i >= 0; i--)
        {
            var (name, volume, since) = _waiting[i];
            bool here = _effectSamples.TryGetValue(name, out var samples);
            if (!here && _time - since < 60) continue;
            _waiting.RemoveAt(i);
            if (samples is not null && _time - since <= LongestWait && !EffectsMuted) Start(name, samples, volume);
        }
    }

    private void Start(string name, SoundSamples samples, float volume)
    {
        if (_effects.Count == MostEffects)
        {
            _effects[0].Dispose();
            _effects.RemoveAt(0);
        }
        _effects.Add(new Voice(_device, name, samples, volume: volume));
    }
}
