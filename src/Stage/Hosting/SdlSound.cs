namespace Shogi.Stage;

internal sealed class SdlSound : ISoundOutput, IDisposable
{
    public string Music { get; private set; } = "";
    public double MusicPosition { get; set; }
    public bool MusicMuted { get; set; }
    public bool EffectsMuted { get; set; }
    public void PlayMusic(string name) => Music = name;
    public void StopMusic() => Music = "";
    public void PlayEffect(string name, float volume = 1) { }
    public bool IsPlaying(string effect) => false;
    public void Step(double seconds) { }
    public void DeviceAdded() { }
    public void Dispose() { }
}
