/*
 * Sends an advertising id and checks that neither the server's dump nor the lines it has logged
 * contain it afterwards.
 */
namespace Shogi.Server.Tests;

public class AdListTests : ServerTest
{
    [Fact]
    public async Task AnAdvertisingIdIsAnsweredAndLeavesNoTrace()
    {
        const string id = "0a1b2c3d-feed-beef";
        await Stranger.Call("/Ad/InsertAdvertisingId", ("advertisingId", id));
        Assert.DoesNotContain(id, await Server.Dump(), StringComparison.Ordinal);
        Assert.DoesNotContain(Server.Lines, static line => line.Text.Contains(id, StringComparison.Ordinal));
    }
}
