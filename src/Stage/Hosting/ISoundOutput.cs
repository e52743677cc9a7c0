namespace Shogi.Stage;

/// <summary>One looping piece of music and any number of effects over it. Names are files below the assets, without ending, such as "sounds/click".</summary>
public interface ISoundOutput
{
    /// <summary>The music that plays or is about to, "" for none.</summary>
    string Music { get; }

    /// <summary>Seconds into the music.</summary>
    double MusicPosition { get; set; }

    bool MusicMuted { get; set; }
    bool EffectsMuted { get; set; }

    /// <summary>Starts the music from the beginning; the same name again leaves it playing.</summary>
    void PlayMusic(string name);

    void StopMusic();
    void PlayEffect(string name, float volume = 1);
    bool IsPlaying(string effect);
}
