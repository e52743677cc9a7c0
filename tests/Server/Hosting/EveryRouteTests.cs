/*
 * Puts every registered route through the same set of wrong calls, so that a new action is tested
 * without a test of its own. Paths lists the routes, Learn finds out each form by posting and
 * reading the complaints, and Describe turns a complaint into good, wrong and odd values. The
 * theory then compares dumps of the database taken before and after the refused calls. Odd values
 * come last, because they may be accepted and change data.
 */
using System.Globalization;
using System.Net;
using System.Text.RegularExpressions;
using Microsoft.Extensions.DependencyInjection;

namespace Shogi.Server.Tests.Hosting;

/// <summary>What must hold for every action, whoever adds it. An action's form is learned from what it says is missing.</summary>
public sealed partial class EveryRouteTests : ServerTest
{
    /// <summary>
    /// Has characters with a meaning in SQL, in LIKE patterns and in format strings, and one beyond
    /// 16 bits. It must not turn up in the log either.
    /// </summary>
    private const string Hostile = "'\";--%_\\{0},@😀";

    /// <summary>
    /// A route with open access fails the test unless it is listed here, so opening one takes a
    /// deliberate entry.
    /// </summary>
    private static readonly string[] MayBeOpen =
    [
        "/Ad/GetAdList", "/Ad/InsertAdvertisingId",
        "/User/Register", "/Time/GetDatabaseTime", "/General/GetGeneralList", "/MasterData/GetMasterData", "/MasterData/GetTermsOfService", "/Takeover/LoadFromUid",
        "/Avatar/GetPackManifest",
    ];

    private static readonly string[] MayNameOthers = ["/OnlineRecord/GetOnlineRecordListDays", "/OnlineRecord/GetOnlineRecordAllKifuList", "/Ranking/GetUserProfileList"];

    private static readonly string[] ForDevelopers = ["/OnlineRecord/GetOnlineRecordListID", "/OnlineRecord/GetHistoryKifuList"];

    /// <summary>
    /// A blocked account still gets past the block here. The test sees it by the answer, which
    /// complains of the foreign id instead of the block.
    /// </summary>
    private static readonly string[] ForBlocked = ["/User/LoginNew", "/User/SendOfferDeleteAccount", "/TakeOverUser/InsertTakeOverUser", "/Social2/GetUserSocial"];

    public static TheoryData<string> Paths
    {
        get
        {
            // The theory needs its paths before any test server exists, so the routes come from a
            // container that is built but never started.
            var services = new ServiceCollection();
            ServerHost.AddServices(services, new ServerOptions("unused"));
            using var provider = services.BuildServiceProvider();
            return [.. provider.GetRequiredService<Routes>().All.Select(static route => route.Path)];
        }
    }

    [Theory]
    [MemberData(nameof(Paths))]
    public async Task AWrongCallChangesNothingAndNoCallIsTheServersFault(string path)
    {
        var access = Server.Get<Routes>().Find(path)!.Access;
        var (player, other) = (await NewPlayer(), await NewPlayer());
        await Server.Command("debug", player.Id, "on");
        var fields = await Learn(player, path);
        (string, object)[] With(string name, string? value) =>
            [.. fields.Where(field => field.Name != name).Select(static field => (field.Name, field.Good)), .. value is null ? [] : new[] { (name, value) }];

        // Taken after Learn, whose last post carries a complete form and may have changed data.
        string before = await Server.Dump();
        if (access.HasFlag(Access.Open)) Assert.Contains(path, MayBeOpen);
        else
        {
            // No secret, the public id and the hash of the secret: none of them may pass for the
            // secret itself.
            foreach (string? secret in (string?[])[null, player.Id, Tokens.Hash(player.Secret!)])
                Assert.Equal(HttpStatusCode.Unauthorized, (await (player with { Secret = secret }).Post(path, With("debug", "1"))).Status);
            if (ForDevelopers.Contains(path)) Assert.Equal("for developers only", await other.Refused(path, With("debug", "1")));
            await Server.Command("block", other.Id);
            Assert.Equal(ForBlocked.Contains(path) ? "not the caller's account" : "the account is blocked", await other.Refused(path, With("generate_id", player.Id)));
            // Undone before the dumps are compared, as is the maintenance below; otherwise the
            // commands themselves could make a difference.
            await Server.Command("block", other.Id, "off");
            foreach (string name in MayNameOthers.Contains(path) ? [] : (string[])["generate_id", "generateId", "GENERATE_ID"])
                await player.Refused(path, With(name, other.Id));
        }
        // Null leaves the field out altogether, and a NUL character spoils even a good value.
        foreach (var field in fields)
            foreach (string? wrong in field.Wrong.Append(null).Append(field.Good + '\0')) await player.Refused(path, With(field.Name, wrong));
        await player.Refused(path, With("padding", new string('x', (access.HasFlag(Access.Large) ? Form.LargeBytes : Form.UsualBytes) + 1)));
        // Uses Post, not Refused, because a status other than 200 is as good an answer here as a
        // named error.
        Assert.NotEqual("", (await player.Post(path, new ByteArrayContent([0xFF, 0, 0xC1, (byte)'%']))).Error);
        await Server.Command("maintenance", "on", "15:00");
        // The stranger has no secret, so maintenance must be answered before the caller is
        // checked.
        var closed = await Stranger.Post(path, With("", null));
        Assert.Equal((HttpStatusCode.ServiceUnavailable, "true"), (closed.Status, closed.Header(Protocol.MaintenanceHeader)));
        Assert.Equal("15:00"u8, closed.Body);
        await Server.Command("maintenance", "off");
        Assert.Equal(before, await Server.Dump());

        foreach (var field in fields)
            foreach (string odd in field.Odd) Assert.Equal(HttpStatusCode.OK, (await player.Post(path, With(field.Name, odd))).Status);
        Assert.DoesNotContain(Server.Lines, line => ((string[])[player.Id, player.Secret!, other.Id, Hostile]).Any(line.Text.Contains));
    }

    [Fact]
    public async Task TheFormOfAnActionIsReallyLearned() =>
        Assert.Equal(["code", "int1", "string1", "app_ver"], (await Learn(await NewPlayer(), "/ErrorCode/InsertErrorCode")).Select(static field => field.Name));

    private static async Task<List<Field>> Learn(Client player, string path)
    {
        // Each post names one more missing field. A form of four fields takes five posts, the last
        // of which brings no new complaint.
        for (List<Field> fields = []; ;)
        {
            var reply = await player.Post(path, [.. fields.Select(static field => (field.Name, field.Good))]);
            Assert.Equal(HttpStatusCode.OK, reply.Status);
            // A field named a second time means that its good value was refused; stopping there
            // keeps the loop from running forever.
            if (Needed().Match(reply.Error) is not { Success: true } need || fields.Exists(field => field.Name == need.Groups["name"].Value)) return fields;
            fields.Add(Describe(need, player));
        }
    }

    private static Field Describe(Match need, Client player)
    {
        string name = need.Groups["name"].Value;
        // Without choices the group is empty and splits into one empty string, which the pattern
        // rejects.
        if (need.Groups["choices"].Value.Split('|') is [not "", ..] choices) return new(name, choices[0], [Hostile], choices);
        // Int128 leaves room for min - 1 and max + 1 even when the range is that of a long.
        var (min, max) = (Int128.Parse(need.Groups["min"].Value, CultureInfo.InvariantCulture), Int128.Parse(need.Groups["max"].Value, CultureInfo.InvariantCulture));
        static string Text(Int128 number) => number.ToString(CultureInfo.InvariantCulture);
        string good = Text(Int128.Clamp(1, min, max));
        string[] noNumbers = ["x", "1.5", "１", Text(min - 1), Text(max + 1)];
        // For a number or list the bounds limit the value, for other kinds the length. A number of
        // 0 to 9 gets 1 as good, -1 and 10 as wrong, 0 and 9 as odd; a text of 3 to 8 gets "111"
        // as good and nine ones as wrong. An empty value is wrong only for a number.
        return need.Groups["kind"].Value switch
        {
            "number" => new(name, good, ["", .. noNumbers], [Text(min), Text(max)]),
            "list" => new(name, good, noNumbers, ["", Text(min), Text(max)]),
            _ => new(name, name is "generate_id" or "generateId" ? player.Id : new string('1', (int)Int128.Clamp(1, min, max)),
                [new string('1', (int)max + 1)], ["", Hostile, new string('9', (int)max)]),
        };
    }

    /// <summary>
    /// Ties the test to the server's wording: a complaint that doesn't match ends Learn early, with
    /// fewer fields.
    /// </summary>
    [GeneratedRegex(@"^form: (?<name>\w+) needs (?:a (?<kind>\w+) of (?<min>-?\d+) to (?<max>-?\d+)|one of (?<choices>.+))$")]
    private static partial Regex Needed();

    /// <param name="Wrong">Values that must be refused.</param>
    /// <param name="Odd">Values that may be taken or refused, but must be answered.</param>
    private sealed record Field(string Name, string Good, string[] Wrong, string[] Odd);
}
