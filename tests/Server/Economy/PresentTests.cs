/*
 * Tests presents from the operator's command to the player's history. A present waits in a list
 * until its id is sent to the collecting address or its time runs out, and a collected one moves
 * to the history. The clock is moved forward to reach both the end of the waiting time and the
 * clean-up.
 */
namespace Shogi.Server.Tests;

public class PresentTests : ServerTest
{
    private const string Get = "/Present/GetPresent";

    [Fact]
    public async Task APresentReachesWhomItIsForAndIsHandedOverOnce()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        await Server.Command("present", one.Id, "part", "748", "for you");
        await Server.Command("present", "all", "dust", "15", "for all");
        var waiting = await Waiting(one);
        // The newest comes first. For a part, count carries the number of the part, here 748, and
        // not an amount.
        Assert.Equal([(2, 15, "for all"), (3, 748, "for you"), (1, 20, "present.welcome")], waiting.Select(static present => (present.itemId, present.count, present.description)));
        await other.Refused(Get, ("presentId", waiting[1].id));

        var replies = await EightAtOnce(() => one.Post(Get, ("presentId", waiting[0].id)));
        Assert.Single(replies, static reply => reply.Error == "");
        // One id of the two is already used up, so the whole request fails and the welcome present
        // keeps waiting.
        await one.Refused(Get, ("presentId", $"{waiting[2].id},{waiting[0].id}"));
        Assert.Equal((2, 2), ((await Waiting(one)).Count, (await Waiting(other)).Count));

        Server.Now = Server.Now.AddDays(31);
        await one.Refused(Get, ("presentId", waiting[1].id));
        var keyed = one with { Key = "0123456789abcdef" };
        await keyed.Call(Get, ("presentId", waiting[2].id));
        // The same key gets the first answer again, where a new request for a collected present
        // would be refused.
        await keyed.Call(Get, ("presentId", waiting[2].id));
        Server.Now = Server.Now.AddDays(200);
        await Server.Tidy();
        Assert.Empty(await Waiting(one));
        // The clean-up keeps what was collected, the latest first. "for you" ran out uncollected
        // and isn't listed.
        Assert.Equal(["present.welcome", "for all"], (await one.Call<PresentJson>("/Present/LoadPresentHistoryList")).presentList!.Select(static present => present.description));
    }

    [Theory]
    [InlineData("all", "gold", "1")]
    [InlineData("all", "koban", "-5")]
    [InlineData("all", "part", "99999")]
    [InlineData("all", "frame", "6")]
    [InlineData("nobody", "koban", "1")]
    public Task TheOperatorIsToldOfAMistake(string player, string kind, string count) => Assert.ThrowsAsync<Refusal>(() => Server.Command("present", player, kind, count, "text"));

    private static async Task<List<PresentDto>> Waiting(Client player) => (await player.Call<PresentJson>("/Present/LoadPresentList")).presentList!;
}
