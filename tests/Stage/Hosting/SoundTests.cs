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
    private readonly string _assets = Assets.Root;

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
            Run(sound, 1.2);
            sound.PlayMusic("sounds/tone");
            sound.PlayEffect("sounds/click"); // the same at 2000 Hz, much steeper
            Assert.True(sound.IsPlaying("sounds/click"));
            Run(sound, .4);
            Assert.False(sound.IsPlaying("sounds/click"));
            sound.MusicPosition = .3;
            Assert.InRange(sound.MusicPosition, .29, .4);
        }
        var heard = MemoryMarshal.Cast<byte, short>(File.ReadAllBytes(Recording)).ToArray().Where((_, i) => i % 2 == 0).SkipWhile(value => value == 0).ToArray();
        var steps = heard.Zip(heard.Skip(1), (a, b) => Math.Abs(b - a)).ToArray();
        Assert.InRange(steps.Take(Rate).Max(), 400, 500);
        Assert.InRange(steps.Skip(Rate).Max(), 2000, 5000);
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
        sound.Step(.2);
        Assert.Equal(.1, sound.MusicPosition, .001);
    }

    private static void Run(SdlSound sound, double seconds)
    {
        for (var time = Stopwatch.StartNew(); time.Elapsed.TotalSeconds < seconds; Thread.Sleep(10)) sound.Step(.01);
    }
}
