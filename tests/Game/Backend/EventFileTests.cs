using System.Text.Json;
using Shogi.Game.Backend;
using Shogi.Stage;

namespace Shogi.Game.Tests.Backend;

public class EventFileTests : GameTest
{
    [Fact]
    public void AFullFileMakesRoomAndEveryLineStaysWhole()
    {
        using var game = new Headless(new SceneRegistry());
        for (int number = 0; number < 80; number++)
        {
            EventFile.Note("note", ("number", number), ("text", "詰\n\"" + new string('x', 10000)));
            game.Step();
        }
        string[] files = [EventFile.Location + ".old", EventFile.Location];
        Assert.All(files, static file => Assert.InRange(new FileInfo(file).Length, 1, EventFile.Limit));
        int[] numbers = [.. files.SelectMany(File.ReadLines).Select(static line => JsonDocument.Parse(line).RootElement.GetProperty("number").GetInt32())];
        Assert.Equal(Enumerable.Range(80 - numbers.Length, numbers.Length), numbers);
    }
}
