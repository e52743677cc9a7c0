/*
 * Effects asked for while unmuted are added to a list, and music is just a name and a position
 * that only callers move.
 */
namespace Shogi.Stage;

/// <summary>Plays nothing and remembers what it was asked for.</summary>
public sealed class SilentSound : ISoundOutput
{
    public List<string> Played { get; } = [];
    public string Music { get; private set; } = "";
    public double MusicPosition { get; set; }
    public bool MusicMuted { get; set; }
    public bool EffectsMuted { get; set; }

    public void PlayMusic(string name)
    {
        // Asking again for the current piece keeps its position.
        if (Music == name) return;
        Music = name;
        MusicPosition = 0;
    }

    public void StopMusic() => Music = "";

    public void PlayEffect(string name, float volume = 1)
    {
        // Repeats are kept, in the order of the calls; a muted effect leaves no entry.
        if (!EffectsMuted) Played.Add(name);
    }

    public bool IsPlaying(string effect) => false;
}
