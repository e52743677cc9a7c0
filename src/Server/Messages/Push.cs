/*
 * Keeps the operator's notifications in push_messages and gives them to games that poll for them;
 * nothing is sent out by itself. Send stores a message under a topic. Subscribe notes the highest
 * message id of that moment, and GetMessages returns only what came later, bounded by the game's
 * own "after" and by age. An account also holds one token: a game that presents another one loses
 * its subscriptions and gets a new token, so it has to subscribe again. Tidy drops the messages
 * that are too old to be shown.
 */
namespace Shogi.Server.Messages;

/// <summary>Messages from the operator to all who have subscribed to a topic. Games come and ask for them.</summary>
internal sealed class Push(ServerClock clock) : IActions, ICommands, IChore
{
    private const int MostAtOnce = 3, LongestTitle = 100, LongestText = 500;

    /// <summary>After that a message is no news any more.</summary>
    private static readonly TimeSpan Kept = TimeSpan.FromDays(7);

    /// <summary>
    /// The two arrays run in parallel: Send looks up the position of the operator's word in Words
    /// and takes the topic at that position in Topics. A new language needs an entry at the same
    /// place in both, before the test topic.
    /// </summary>
    private static readonly string[] Topics = [.. PushTopics.ByLanguage, PushTopics.Test], Words = ["jp", "en", "cn", "test"];

    public IEnumerable<Command> Commands =>
    [
        new($"push {string.Join('|', Words)} TITLE TEXT", "shows a notification to the players of a language, at their next start or within the hour", Send),
    ];

    public void Map(Routes routes)
    {
        routes.Write("/Push/GetMessages", GetMessages);
        routes.Write("/Push/DeleteToken", DeleteToken);
        // A new subscriber gets no older messages: if the highest id is 41, the first one
        // delivered is 42. With no messages stored the mark is 0. Subscribing again changes
        // nothing, so the first mark stays and unread messages aren't skipped.
        routes.Write("/Push/Subscribe", static call => call.Sql.Execute("""
            insert into push_subscriptions (account_id, topic, after_id) values (@Id, @topic, (select coalesce(max(id), 0) from push_messages)) on conflict do nothing
            """, new { call.Caller.Id, topic = Topic(call) }));
        routes.Write("/Push/Unsubscribe", static call =>
            call.Sql.Execute("delete from push_subscriptions where account_id = @Id and topic = @topic", new { call.Caller.Id, topic = Topic(call) }));
    }

    /// <summary>
    /// The same span limits the query in GetMessages, so an old message stops being shown on time
    /// even if this hasn't run yet.
    /// </summary>
    public Task Tidy(Database database) => database.DropBefore("push_messages", "at", clock.StampBefore(Kept));

    private static string Topic(Call call) => Topics[call.Form.Choice("topic", Topics)];

    private static async Task DeleteToken(Call call)
    {
        // Subscriptions go along with the token, so a game that comes with an unknown token gets
        // an empty list until it subscribes again.
        await call.Sql.Execute("delete from push_subscriptions where account_id = @Id", new { call.Caller.Id });
        await call.Sql.Execute("delete from push_tokens where account_id = @Id", new { call.Caller.Id });
    }

    private async Task<PushJson> GetMessages(Call call)
    {
        var (token, after) = (call.Form.Text("token", 64), call.Form.Long("after", 0));
        if (token != await call.Sql.First<string>("select token from push_tokens where account_id = @Id", new { call.Caller.Id }))
        {
            await DeleteToken(call);
            token = Guid.NewGuid().ToString("N");
            await call.Sql.Execute("insert into push_tokens (account_id, token) values (@Id, @token)", new { call.Caller.Id, token });
        }
        // Takes the newest few and then turns them round, so that the game gets them oldest first.
        // With ids 5 to 9 waiting and "after" at 4, the query yields 9, 8, 7 and the reply holds
        // 7, 8, 9.
        var newest = await call.Sql.Query<PushDto>("""
            select m.id, m.topic, m.title, m.body from push_subscriptions s join push_messages m on m.topic = s.topic and m.id > s.after_id
            where s.account_id = @Id and m.id > @after and m.at >= @since order by m.id desc limit @MostAtOnce
            """, new { call.Caller.Id, after, since = clock.StampBefore(Kept), MostAtOnce });
        return new PushJson { token = token, messages = [.. Enumerable.Reverse(newest)] };
    }

    private async Task<string> Send(Sql sql, IReadOnlyList<string> words)
    {
        var (topic, title, body) = (Topics[Array.IndexOf(Words, words[0])], words[1], words[2]);
        if (title.Length is 0 or > LongestTitle || body.Length > LongestText) throw new Refusal($"A title has 1 to {LongestTitle} characters, a text up to {LongestText}.");
        await sql.Execute("insert into push_messages (topic, title, body, at) values (@topic, @title, @body, @Stamp)", new { topic, title, body, clock.Stamp });
        // Counts who is subscribed now. At this point nobody has received the message yet.
        return $"Sent to {await sql.First<long>("select count(*) from push_subscriptions where topic = @topic", new { topic })} players.";
    }
}
