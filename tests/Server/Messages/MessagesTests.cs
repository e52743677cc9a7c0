/*
 * Drives the push and feedback endpoints as a client does, and the operator's side through
 * Server.Command. The tests move Server.Now themselves, so ages and limits are reached without
 * waiting, and call Server.Tidy where old rows have to go. What is left in the tables is then read
 * by SQL.
 */
namespace Shogi.Server.Tests.Messages;

public class MessagesTests : ServerTest
{
    [Fact]
    public async Task APushReachesThoseWhoHadSubscribedByThenForAWeek()
    {
        var (hanako, john) = (await NewPlayer(), await NewPlayer());
        string token = (await hanako.Call<PushJson>("/Push/GetMessages", ("token", ""), ("after", 0))).token!;
        async Task<PushJson> Fetch(long after = 0) => await hanako.Call<PushJson>("/Push/GetMessages", ("token", token), ("after", after));

        Assert.Equal("Sent to 0 players.", await Server.Command("push", "jp", "before", "her time"));
        await hanako.Call<MessagePackObjectBase>("/Push/Subscribe", ("topic", "shogi_topic_jp"));
        await john.Call<MessagePackObjectBase>("/Push/Subscribe", ("topic", "shogi_topic_en"));
        await john.Refused("/Push/Subscribe", ("topic", "another"));
        await Server.Command("push", "en", "Hello", "John");
        Assert.Equal("Sent to 1 players.", await Server.Command("push", "jp", "大会", "土曜日です"));
        // Single proves that neither the push sent before hanako subscribed nor the one for the
        // English topic reaches her.
        var message = Assert.Single((await Fetch()).messages!);
        Assert.Equal(("大会", "土曜日です"), (message.title, message.body));
        Assert.Empty((await Fetch(message.id)).messages!);

        // Eight days are past the week: the reply leaves the message out even before Tidy has
        // deleted its row.
        Server.Now += TimeSpan.FromDays(8);
        Assert.Empty((await Fetch()).messages!);
        await Server.Tidy();
        Assert.Empty(await Server.Query<long>("select id from push_messages"));

        await hanako.Call<MessagePackObjectBase>("/Push/DeleteToken");
        await Server.Command("push", "jp", "after", "her leaving");
        // Fetch still sends the deleted token here. It gets a new one, without the push sent in
        // between.
        var renewed = await Fetch();
        Assert.NotEqual(token, renewed.token);
        Assert.Empty(renewed.messages!);
    }

    [Fact]
    public async Task TheOperatorReadsFeedbackAsPlainTextAndIsNotFloodedWithIt()
    {
        var player = await NewPlayer();
        (string, object)[] Form(string comment) => [("type", 1), ("comment", comment), ("app_ver", "5.9.0")];
        Assert.Contains("Feedback: none", await Server.Command("reports"), StringComparison.Ordinal);
        await player.Call<MessagePackObjectBase>("/FeedBack/Send", Form("too\u001b[2Jhard\r\n  2026/01/01 forged"));
        // The escape character comes out as a space, and the second line gains four spaces before
        // its own two, so the forged date does not stand at the margin.
        Assert.Contains("version 5.9.0\n    too [2Jhard\n      2026/01/01 forged", await Server.Command("reports"), StringComparison.Ordinal);

        // Nine more after the first make ten, and the eleventh is refused.
        for (int i = 1; i < 10; i++) await player.Call<MessagePackObjectBase>("/FeedBack/Send", Form("more"));
        await player.Refused("/FeedBack/Send", Form("still more"));
        // All that was written by a clock that was a year ahead.
        Server.Now -= TimeSpan.FromDays(365);
        // Ten rows now lie a year ahead, and they must not count against this one.
        await player.Call<MessagePackObjectBase>("/FeedBack/Send", Form("earlier"));
        Server.Now += TimeSpan.FromDays(365);
        // The ten rows are now 91 days old and "earlier" is 456, so Tidy leaves only "later".
        Server.Now += TimeSpan.FromDays(91);
        await player.Call<MessagePackObjectBase>("/FeedBack/Send", Form("later"));
        await Server.Tidy();
        Assert.Equal(["later"], await Server.Query<string>("select comment from feedback"));
    }
}
