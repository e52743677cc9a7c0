using SkiaSharp;

// Draws the program's icon for Windows anew: dotnet run -c Release --project tools/Icon, in the top folder.
int[] sizes = [16, 24, 32, 48, 64, 128, 256];
byte[][] pictures = [.. sizes.Select(Draw)];

using var file = new BinaryWriter(File.Create("src/Game/Shogi.ico"));
file.Write([0, 0, 1, 0, (byte)sizes.Length, 0]);
int at = 6 + 16 * sizes.Length;
foreach (var (size, picture) in sizes.Zip(pictures))
{
    // A side of 256 is written as 0.
    file.Write([(byte)size, (byte)size, 0, 0, 1, 0, 32, 0]);
    file.Write(picture.Length);
    file.Write(at);
    at += picture.Length;
}
foreach (byte[] picture in pictures) file.Write(picture);

static byte[] Draw(int size)
{
    using var surface = SKSurface.Create(new SKImageInfo(size, size));
    surface.Canvas.Scale(size / 128f);
    Shogi.Game.Program.DrawIcon(surface.Canvas);
    using var image = surface.Snapshot();
    using var png = image.Encode(SKEncodedImageFormat.Png, 100);
    return png.ToArray();
}
