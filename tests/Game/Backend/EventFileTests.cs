/*
 * Checks the file of events, one JSON object per line: that it stays within its limit, keeps whole
 * lines, survives a folder it can't use, and records screens and crash reports. The tests write
 * through EventFile or by playing, then read the file back from EventFile.Location.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Shogi.Game.Backend;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Backend;

public class EventFileTests : GameTest
{
    [Fact]
    public void AFullFileMakesRoomAndEveryLineStaysWhole()
    {
        using var game = new Headless(new SceneRegistry());
        for (int number = 0; number < 80; number++)
            EventFile.Note("note", ("number", number), ("text", "詰\n\"" + new string('x', 10000)));
        // The older file comes first, so that the numbers read from both run upwards.
        string[] files = [EventFile.Location + ".old", EventFile.Location];
        Assert.All(files, static file => Assert.InRange(new FileInfo(file).Length, 1, EventFile.Limit));
        int[] numbers = [.. files.SelectMany(File.ReadLines).Select(static line => JsonDocument.Parse(line).RootElement.GetProperty("number").GetInt32())];
        // Only the oldest notes may go, without a gap: if 50 are left, they must be 30 to 79.
        Assert.Equal(Enumerable.Range(80 - numbers.Length, numbers.Length), numbers);
    }

    [Fact]
    public void AFolderThatCannotBeReadHasNoCrashes()
    {
        // A folder name of 300 characters is longer than common file systems allow.
        using var game = new Headless(new SceneRegistry()) { KeptFolder = Path.Combine(Path.GetTempPath(), new string('x', 300)) };
        EventFile.NoteCrashes();
        Assert.False(File.Exists(EventFile.Location));
    }

    [Fact]
    public void ScreensAreNotedInTheirOrderAndACrashOnce()
    {
        using var game = Start(KnownPlayer());
        game.Tap("title.setting");
        game.WaitForScene(Scene.Setting);
        Assert.Equal([Scene.Start, Scene.Title, Scene.Setting], Noted("screen"));

        string report = CrashReport.Write(game.App.Host.DataFolder, "shogi", new InvalidOperationException())!;
        // The report is dated a day after the event file, so it counts as new. Noting it writes to
        // the event file, whose time then passes the report's, and the second call finds nothing.
        File.SetLastWriteTimeUtc(EventFile.Location, new DateTime(2020, 1, 1));
        File.SetLastWriteTimeUtc(report, new DateTime(2020, 1, 2));
        EventFile.NoteCrashes();
        EventFile.NoteCrashes();
        Assert.Equal([Path.GetFileName(report)], Noted("report"));

        // Lines without the field give null, which OfType drops.
        static IEnumerable<string> Noted(string field) => File.ReadLines(EventFile.Location).Select(line => (string?)JsonNode.Parse(line)![field]).OfType<string>();
    }
}
