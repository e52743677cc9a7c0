using System.Diagnostics;
using System.Globalization;
using Shogi.Tools.Sounds;
using Shogi.Tools.Sounds.Music;

// Makes the game's sounds: dotnet run -c Release --project tools/Sounds [names]. Needs oggenc (Debian's vorbis-tools).
// With SOUNDS_WAV set to a folder the unpacked sounds stay there, for looking at them.
const double effectLoudness = -21, musicLoudness = -28, ceiling = .89;

string folder = Path.Combine(Repository(), "assets", "sounds");
string wavFolder = Environment.GetEnvironmentVariable("SOUNDS_WAV") ?? Directory.CreateTempSubdirectory("shogi-sounds").FullName;
Directory.CreateDirectory(folder);
Directory.CreateDirectory(wavFolder);
// A button is pressed too often to be as loud as a piece.
var all = Effects.All.Select(effect => (effect.Key, effect.Value, Goal: effect.Key == "SE_Button" ? effectLoudness - 1.4 : effectLoudness))
    .Concat(Songs.All.Select(song => (song.Key, song.Value, Goal: musicLoudness)));
var chosen = all.Where(sound => args.Length == 0 || args.Contains(sound.Key, StringComparer.Ordinal)).ToList();

foreach (var (name, make, goal) in chosen)
{
    var clip = make();
    double gain = Math.Pow(10, (goal - Loudness.Of(clip)) / 20);
    double peak = clip.Peak * gain;
    if (peak > ceiling) gain *= ceiling / peak;
    clip.Scale(gain);
    string wav = Path.Combine(wavFolder, name + ".wav");
    WavFile.Write(wav, clip);
    string quality = goal == musicLoudness ? "1" : "3";
    string ogg = Path.Combine(folder, name + ".ogg");
    // A fixed serial number keeps the file the same when the sound is.
    using (var encoder = Process.Start("oggenc", ["--quiet", "--quality", quality, "--serial", "1", "--output", ogg, wav])) encoder.WaitForExit();
    Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
        $"{name,-24} {(double)clip.Length / Clip.Rate,6:0.00} s  {Loudness.Of(clip),6:0.0} dB  peak {peak,5:0.00}  {new FileInfo(ogg).Length / 1024.0,6:0.0} KB"));
}
if (Environment.GetEnvironmentVariable("SOUNDS_WAV") is null) Directory.Delete(wavFolder, true);

static string Repository()
{
    for (string? folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
        if (File.Exists(Path.Combine(folder, "Shogi.slnx"))) return folder;
    throw new DirectoryNotFoundException("Run this inside the repository.");
}
