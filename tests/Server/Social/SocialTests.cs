/*
 * Checks how an outside identity is tied to one account, moved to another and held in place. The
 * tests send the form that Fields builds, in which Id is the hash of Proof, and vary the player
 * who sends it, the action and sometimes the proof. The reply tells which account holds the link
 * and with what standing.
 */
namespace Shogi.Server.Tests.Social;

public sealed class SocialTests : ServerTest
{
    /// <summary>
    /// Proof must stand first: static fields are set in textual order, and Id is hashed from it.
    /// </summary>
    private static readonly string Proof = Tokens.New(), Id = Tokens.Hash(Proof);

    [Fact]
    public async Task OneLinkIsMadeAndItsStandingFollowsItToAnotherAccount()
    {
        var next = await NewPlayer();
        Assert.Equal("", (await Call(next, "GetUserSocial")).google);
        var players = await EightAtOnce(NewPlayer);
        var links = await Task.WhenAll(players.Select(static player => Call(player, "InsertUserSocial")));
        // Eight inserts race for one Id, and all replies must name the same winner.
        var first = players.Single(player => links.All(link => link.generate_id == player.Id));
        await first.Call("/Social2/UpdateRate", Fields(Proof, 900));

        var moved = await Call(next, "UpdateGenerateId");
        Assert.Equal((Id, next.Id, 900, 12), (moved.google, moved.generate_id, moved.rate, moved.count_all));
        await first.Refused("/Social2/UpdateRate", Fields(Proof, 1));
        // The former holder was just refused UpdateRate, but UpdateUserSocial takes the link back
        // to it, with the 700 it sends.
        await first.Call("/Social2/UpdateUserSocial", Fields(Proof, 700));
        var back = await Call(next, "GetUserSocial");
        Assert.Equal((first.Id, 700), (back.generate_id, back.rate));
    }

    [Fact]
    public async Task TheIdAloneOpensNothing()
    {
        var (owner, thief) = (await NewPlayer(), await NewPlayer());
        await Call(owner, "InsertUserSocial");
        // The link exists, so the refusal is due to the proof: none, the Id itself, or a token
        // that hashes to something else.
        foreach (string action in (string[])["GetUserSocial", "InsertUserSocial", "UpdateGenerateId", "UpdateUserSocial", "UpdateRate"])
            foreach (string proof in (string[])["", Id, Tokens.New()]) Assert.Contains("proof", await thief.Refused("/Social2/" + action, Fields(proof, 1)));
    }

    [Theory]
    [InlineData(1, 0)]
    [InlineData(0, 1)]
    public async Task ABlockOrADeletionIsToldAndHoldsTheLink(int blocked, int leaving)
    {
        var (owner, next) = (await NewPlayer(), await NewPlayer());
        await Call(owner, "InsertUserSocial");
        await (blocked == 1 ? Server.Command("block", owner.Id) : owner.Call("/User/SendOfferDeleteAccount"));
        await next.Refused("/Social2/UpdateGenerateId", Fields(Proof, 1));
        var link = await Call(next, "GetUserSocial");
        Assert.Equal((owner.Id, blocked, blocked == 1, leaving, default),
            (link.generate_id, link.ng, link.ng_message != "", link.delete_request, link.GetNGDatetime()));
    }

    private static (string, object)[] Fields(string proof, int rate) => [("type", 1), ("id", Id), ("rate", rate), ("count_all", 12), ("proof", proof)];

    private static async Task<UserSocialDto> Call(Client player, string action) =>
        (await player.Call<UserSocialJson>("/Social2/" + action, Fields(Proof, 250))).userSocial!;
}
