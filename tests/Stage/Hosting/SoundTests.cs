/*
 * Drives SdlSound with SDL's disk driver, which writes the samples to a file, and measures the
 * recording. The constructor sets the hints and the asset folder before any SdlSound exists, since
 * the output is chosen on opening. Run keeps the sound going in real time and hands on device
 * removals. The recording is read only after the sound is disposed, when it is complete.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;

namespace Shogi.Stage.Tests.Hosting;

/// <summary>Plays into a file in place of a loudspeaker and looks at what came out.</summary>
public sealed class SoundTests : IDisposable
{
    // The recording: stereo, 16 bits.
    private const int Rate = 44100;

    private readonly string _folder = Directory.CreateTempSubdirectory("shogi-sound-").FullName;
    /// <summary>
    /// Assets.Root is static. Field initialisers run before the constructor body, so this holds the
    /// earlier value for Dispose to restore.
    /// </summary>
    private readonly string _assets = Assets.Root;
    private bool _removed;

    public SoundTests()
    {
        Assets.Root = Path.Combine(AppContext.BaseDirectory, "Hosting");
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", Recording);
    }

    private string Recording => Path.Combine(_folder, "heard.raw");

    public void Dispose()
    {
        SDL3.SDL_ResetHint(SDL3.SDL_HINT_AUDIO_DRIVER);
        Assets.Root = _assets;
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void MusicLoopsWithoutAGapAndEffectsSoundOverIt()
    {
        using (var sound = new SdlSound())
        {
            sound.PlayMusic("sounds/tone"); // half a second of 200 Hz
            while (sound.MusicPosition == 0) Run(sound, .05);
            // More than two rounds of the half-second tone, so the recording holds several loop
            // seams before the click starts.
            Run(sound, 1.2);
            sound.PlayMusic("sounds/tone");
            sound.PlayEffect("sounds/click"); // the same at 2000 Hz, much steeper
            Assert.True(sound.IsPlaying("sounds/click"));
            Run(sound, .4);
            Assert.False(sound.IsPlaying("sounds/click"));
            sound.MusicPosition = .3;
            Assert.InRange(sound.MusicPosition, .29, .4);
        }
        // Keeps the even samples, which are one of the two channels, and drops the silence before
        // the music.
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(Recording)).ToArray().Where((_, i) => i % 2 == 0).SkipWhile(value => value == 0).ToArray();
        var steps = heard.Zip(heard.Skip(1), (a, b) => Math.Abs(b - a)).ToArray();
        // A 200 Hz sine peaking at 16000 moves at most about 456 between samples. A jump at a loop
        // seam would go beyond 500.
        Assert.InRange(steps.Take(Rate).Max(), 400, 500);
        // The click is ten times as high and so far steeper; steps of 2000 or more show that it
        // was mixed in.
        Assert.InRange(steps.Skip(Rate).Max(), 2000, 5000);
        // Each part is 10 ms, two full waves at 200 Hz, so a part without a high peak would be a
        // silent gap.
        Assert.All(heard.Take(Rate).Chunk(Rate / 100), part => Assert.True(part.Max() > 5000));
    }

    [Fact]
    public void WithoutAnOutputTheMusicGoesOnUnheard()
    {
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DRIVER, "none"u8);
        using var sound = new SdlSound();
        sound.PlayMusic("sounds/tone");
        sound.PlayEffect("sounds/click");
        sound.PlayEffect("sounds/missing");
        Run(sound, .2);
        sound.MusicPosition = .4;
        // .4 + .2 passes the end of the half-second tone and wraps round to .1.
        sound.Step(.2);
        Assert.Equal(.1, sound.MusicPosition, .001);
    }

    /// <summary>The first recording's disk is full, which SDL takes for an output that has been pulled out.</summary>
    [Fact]
    public void TheSoundComesBackWithItsServer()
    {
        string? runtime = Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR");
        // PipeWire's socket is looked for in this folder, so the test decides when the server
        // seems to be there.
        Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", _folder);
        SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", "/dev/full"u8);
        try
        {
            using (var sound = new SdlSound())
            {
                sound.PlayMusic("sounds/tone");
                while (!_removed) Run(sound, .05);
                // The folder "away" does not exist, so this attempt to reopen fails.
                SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", Path.Combine(_folder, "away", "heard.raw"));
                sound.Step(3);
                SDL3.SDL_SetHint("SDL_AUDIO_DISK_OUTPUT_FILE", Recording);
                sound.Step(3);
                // The output would work by now, but without a sign of the server it is not tried
                // again.
                Assert.False(File.Exists(Recording));
                // An empty file with the socket's name is enough to set off the next attempt.
                File.WriteAllText(Path.Combine(_folder, "pipewire-0"), "");
                sound.Step(3);
                // Waits for the music to move again, which shows that the reopened output is
                // taking samples.
                for (double from = sound.MusicPosition; sound.MusicPosition == from;) Run(sound, .05);
                Run(sound, .1);
            }
            Assert.Contains(File.ReadAllBytes(Recording), static part => part != 0);
        }
        finally { Environment.SetEnvironmentVariable("XDG_RUNTIME_DIR", runtime); }
    }

    private unsafe void Run(SdlSound sound, double seconds)
    {
        // Sleeps in real time because the audio output runs at its own pace, whatever Step is
        // told.
        for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < seconds; Thread.Sleep(10))
        {
            sound.Step(.01);
            SDL_Event e;
            while (SDL3.SDL_PollEvent(&e))
            {
                if (e.Type != SDL_EventType.SDL_EVENT_AUDIO_DEVICE_REMOVED) continue;
                _removed = true;
                // SDL reports the loss as an event, and the sound learns of it only through this
                // call.
                sound.DeviceRemoved(e.adevice.which);
            }
        }
    }
}
