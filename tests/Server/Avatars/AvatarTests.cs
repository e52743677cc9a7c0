/*
 * Tests the avatars that players store and the content the server offers for them. Saved avatars
 * are read straight from the database, and packs are asked for over HTTP. Content is edited while
 * the server is stopped and read when it starts, which is also when a mistake in it must be found.
 * One test needs no request: it compares the built-in catalogue with its last known fingerprint.
 */
using System.Net;
using System.Security.Cryptography;
using Shogi.Server.Avatars;

namespace Shogi.Server.Tests;

public class AvatarTests : ServerTest
{
    [Fact]
    public async Task EachPlayerHasTheAvatarThatWasSentLast()
    {
        var (one, other) = (await NewPlayer(), await NewPlayer());
        foreach (var (player, hair) in ((Client, int)[])[(one, 11), (other, 12), (one, 20)])
        {
            await player.Call("/Avatar/UpdateAvatar", ("generate_id", player.Id), ("hair", hair), ("body", 5), ("accessory1", 0), ("accessory2", 2), ("cushion", 3),
                ("decoration", 4), ("food", 6), ("special", -1), ("effect", 0), ("type", 1));
        }
        var rows = await Server.Query<AvatarDto>("select * from avatars order by account_id");
        // The third call replaced the hair 11 of the first, so there is one row a player. A
        // special of -1 is kept as sent.
        Assert.Equal([(20, 3, -1), (12, 3, -1)], rows.Select(static row => (row.hair, row.cushion, row.special)));
    }

    [Fact]
    public void AChangedCatalogueIsServedAsANewerOne()
    {
        using var table = typeof(Catalogue).Assembly.GetManifestResourceStream("catalogue.tsv")!;
        string fingerprint = Convert.ToHexString(SHA256.HashData(table))[..12];
        // The last edition must be the first 12 hex digits of the table's SHA-256. After a change
        // to the table, the new value goes to the end and the older ones stay in place.
        Assert.True(Catalogue.Editions[^1] == fingerprint, $"catalogue.tsv has changed: append \"{fingerprint}\" to Catalogue.Editions");
    }

    [Fact]
    public async Task PacksAreListedByTheirNames()
    {
        await Server.Stop();
        // "a" and "a-b" show that names are sorted without their extension: with it, "a-b.sprites"
        // would come first, as "-" sorts before ".".
        foreach (string name in (string[])["b", "a-b", "a", "Z", "c", "1"]) Server.EditContent($"packs/{name}.sprites", static _ => "= a\n");
        await Server.Start();
        Assert.Equal(["1", "Gacha", "News", "Z", "a", "a-b", "b", "c"], Server.Get<Packs>().Manifest.Select(static pack => pack.name));
    }

    [Fact]
    public async Task OnlyPacksCanBeFetched()
    {
        Assert.Equal(["Gacha", "News"], (await Stranger.Call<PackManifestJson>("/Avatar/GetPackManifest")).packs!.Select(static pack => pack.name));
        // The first name isn't in the manifest and the second, once unescaped, leads out of the
        // folder. Both must be answered with 404.
        foreach (string name in (string[])["Avatar1", "..%2Fsettings.json"])
        {
            using var response = await Stranger.Http.GetAsync(new Uri(Server.Address, PackDto.Folder + name), TestContext.Current.CancellationToken);
            Assert.Equal(HttpStatusCode.NotFound, response.StatusCode);
        }
    }

    [Theory]
    [InlineData("master/avatars.json", "\"category_id\": 0", "\"category_id\": 1", "id 749")]
    [InlineData("master/avatars.json", "\"category\": 11", "\"category\": 12", "id 749")]
    [InlineData("master/avatar-sets.json", "\"item1\": 473", "\"item1\": 653", "id 22")]
    [InlineData("packs/my pack.sprites", "", "= a", "its name")]
    [InlineData("packs/Large.sprites", "", "", "4 MB")]
    public async Task AMistakeStopsTheStart(string file, string good, string bad, string said)
    {
        await Server.Stop();
        // With no good text the whole file becomes bad, and with neither it becomes one character
        // longer than a pack may be.
        Server.EditContent(file, text => good != "" ? text.Replace(good, bad, StringComparison.Ordinal) : bad != "" ? bad : new string('#', PackDto.MostBytes + 1));
        string message = (await Assert.ThrowsAsync<ContentException>(Server.Start)).Message;
        Assert.Contains(file, message, StringComparison.Ordinal);
        Assert.Contains(said, message, StringComparison.Ordinal);
    }
}
