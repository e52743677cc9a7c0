using MessagePack;
using Shogi.Server.Online;

namespace Shogi.Server.Hub;

/// <summary>The six calls of a game. Who calls is told by the line: the ids among the arguments are not looked at.</summary>
internal sealed class HubCalls(Hall hall, OnlineSwitches switches, Database database, GameStore games, HubClock clock)
{
    /// <summary>What a call that reads the database counts for against a flood.</summary>
    private const int Costly = 25;

    /// <summary>False when the sender is no game of ours, and the line should end.</summary>
    public async Task<bool> Take(Line line, byte[] bytes)
    {
        HubMessage call;
        try { call = HubMessage.Parse(bytes); }
        catch (MessagePackSerializationException) { return false; }
        if (call.Number is not { } number || !line.Charge(call.Method is HubMethod.Join or HubMethod.Comeback ? Costly : 1, clock.Now)) return false;
        try
        {
            await Answer(line, call);
        }
        catch (Exception exception) when (exception is Refusal or MessagePackSerializationException || database.IsOutage(exception))
        {
            string why = exception switch { Refusal => exception.Message, MessagePackSerializationException => "bad arguments", _ => "no database" };
            line.Send(HubMessage.Failure(number, call.Method, why));
        }
        return true;
    }

    private async Task Answer(Line line, HubMessage call)
    {
        switch (call.Method)
        {
            case HubMethod.Join:
                await Join(line, call);
                break;
            case HubMethod.Comeback:
                await hall.Vacate(line, forGood: false);
                await hall.Comeback(line, call);
                break;
            case HubMethod.Leave:
                line.Reply(call, await hall.Vacate(line, forGood: true));
                break;
            case HubMethod.CheckAlive:
                line.Reply(call, line.Search is not null || line.Table is not null);
                break;
            case HubMethod.Ready:
                var ready = call.Read<(string? Room, string?, int, bool Init)>();
                await AtTable(line, call, ready.Room, (room, seat, now) => room.Ready(seat, ready.Init, now));
                break;
            case HubMethod.Act:
                var act = call.Read<(string? Room, string?, int, string? Command)>();
                await AtTable(line, call, act.Room, (room, seat, now) => room.Act(seat, act.Command, now));
                break;
        }
    }

    private static async Task AtTable<T>(Line line, HubMessage call, string? roomId, Func<Room, int, DateTime, T> ask)
    {
        if (line.Table is { } table && table.Setup.RoomId == roomId) await table.Answer(line, call, ask);
        else line.Reply(call, default(T));
    }

    private async Task Join(Line line, HubMessage call)
    {
        var request = call.Read<JoinRequest?>() ?? throw new Refusal("bad arguments");
        // Maintenance stops new games only: who comes back to a running one must not lose it.
        var (maintenance, caller, profile, more) = await database.Read(async sql => (await Maintenance.EndTime(sql),
            await Doorkeeper.Find(sql, line.Caller.SecretHash), await Profile.Find(sql, line.Caller.Id), await games.MayBegin(sql, line.Caller.Id)));
        if (caller is not { MayPlay: true } || !more) throw new Refusal("the account may no longer play here");
        var player = new Player(caller.Id, request.platform, (profile ?? new Profile()) with { Name = PlayerName.Clean(request.name) }) { SecretHash = caller.SecretHash };
        var search = Search.Of(player, request);
        if (maintenance is not null || !caller.Debug && (switches.IsClosed || search.RoomType == 1 && !switches.HasHandicapRooms)) throw new Refusal("closed");
        await hall.Vacate(line, forGood: false);
        await hall.Join(line, call, search);
    }
}
