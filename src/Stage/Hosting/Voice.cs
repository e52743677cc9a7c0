using SDL;
using static SDL.SDL3;

namespace Shogi.Stage;

/// <summary>One sound on its way to the loudspeaker.</summary>
internal sealed unsafe class Voice : IDisposable
{
    private readonly SoundSamples _samples;
    private readonly bool _loops;
    private SDL_AudioStream* _stream;
    private long _given;
    private float _volume;
    private bool _muted;

    public Voice(SDL_AudioDeviceID device, string name, SoundSamples samples, double from = 0, bool loops = false, float volume = 1, bool muted = false)
    {
        (Name, _samples, _loops, _volume, _muted) = (name, samples, loops, volume, muted);
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = samples.Channels, freq = samples.Rate };
        _stream = SDL_CreateAudioStream(&format, null);
        SetGain();
        // Before it is bound the stream takes no data, and tells nobody.
        SDL_BindAudioStream(device, _stream);
        int start = (int)(from * samples.Rate) * samples.Channels * sizeof(short) % samples.Bytes;
        _given = start;
        Give(start);
        if (loops) Feed();
        else SDL_FlushAudioStream(_stream);
    }

    public string Name { get; }
    public float Volume { set { _volume = value; SetGain(); } get => _volume; }
    public bool Muted { set { _muted = value; SetGain(); } }
    public bool Ended => !_loops && SDL_GetAudioStreamAvailable(_stream) == 0;

    /// <summary>Seconds into the sound.</summary>
    public double Position => (double)((_given - SDL_GetAudioStreamQueued(_stream) + _samples.Bytes) % _samples.Bytes) / _samples.BytesPerSecond;

    /// <summary>Keeps a loop going; to be called more often than the sound is long.</summary>
    public void Feed()
    {
        // Never less than two seconds ahead, so that a slow frame isn't heard.
        while (_loops && SDL_GetAudioStreamQueued(_stream) < Math.Max(_samples.Bytes, 2 * _samples.BytesPerSecond)) Give(0);
    }

    public void Dispose()
    {
        SDL_DestroyAudioStream(_stream);
        _stream = null;
    }

    private void Give(int start)
    {
        fixed (short* data = _samples.Data) SDL_PutAudioStreamDataNoCopy(_stream, (nint)data + start, _samples.Bytes - start, null, 0);
        _given += _samples.Bytes - start;
    }

    private void SetGain() => SDL_SetAudioStreamGain(_stream, _muted ? 0 : _volume);
}
