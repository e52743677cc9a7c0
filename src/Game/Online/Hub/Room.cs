using Shogi.Stage;
using Shogi.Wire;
using VK;

namespace Shogi.Game.Online;

/// <summary>
/// The client of the hub: one player's seat and the line to it. It is used from one thread, whose context brings its calls back.
/// A call that fails throws an <see cref="IOException"/>, or a <see cref="HubException"/> when the room is full; one that was
/// overtaken by <see cref="Shutdown"/> ends as cancelled, so that nothing goes on for a line that was given up.
/// </summary>
internal sealed class Room(IHubAccess access)
{
    public const int Platform = 0, NoEvent = 999999;

    /// <summary>So often a failed Join or Comeback is tried again at least.</summary>
    public const int RunJoinRetryMax = 2;

    private HubLine? _line;
    private int _shutdowns;

    /// <summary>The own member, as the hub has returned it.</summary>
    public RoomMember Member { get; private set; } = RoomMember.Create();

    public int SignsOfLife => _line?.SignsOfLife ?? 0;

    /// <summary>The line has ended, and everything that came before has been taken.</summary>
    public bool IsLost => _line is { IsSpent: true };

    /// <summary>The hub's next call: a <see cref="JoinResponse"/>, an <see cref="ActResponse"/> or a <see cref="ResultResponse"/>.</summary>
    public object? Take() => _line?.Take();

    /// <summary>Takes a seat, each attempt on a new line.</summary>
    public async Task Join(JoinRequest request)
    {
        for (int tryCount = 0; ; tryCount++)
        {
            try
            {
                var hub = await Connect(comeback: false);
                Member = (await Call(hub.Join(request))).RoomMember;
                if (string.IsNullOrEmpty(Member.RoomId)) throw new IOException("The hub has named no room");
                Log.Info($"JoinSuccess: seat {Member.GetPlayerIndex}");
                return;
            }
            catch (IOException exception)
            {
                Log.Warning($"RunJoin tryCount = {tryCount}: {exception.Message}");
                if (tryCount >= RunJoinRetryMax) throw;
            }
        }
    }

    /// <summary>Asks for the old seat on a new line, once.</summary>
    public async Task<ComebackResult> Comeback()
    {
        var hub = await Connect(comeback: true);
        var result = await Call(hub.Comeback(access.GenerateId, Platform, ApplicationExtensions.Version));
        Member = result.RoomMember;
        Log.Info(string.IsNullOrEmpty(Member.RoomId) ? "Comeback: refused" : $"ComebackSuccess: seat {Member.GetPlayerIndex}");
        return result;
    }

    public async Task<KyokuInit?> Ready(bool requestInit)
    {
        Log.Info($"Ready: Start {requestInit}");
        var init = await Call(Hub.Ready(Member.RoomId, access.GenerateId, Platform, requestInit));
        Log.Info($"Ready: End {requestInit}, {init?.State.ToString() ?? "re == null"}");
        return init;
    }

    /// <summary>The echo, not the reply, tells that the hub has taken the command.</summary>
    public Task Act(ReproductionAction command) => Call(Hub.Act(Member.RoomId, access.GenerateId, Platform, command.GetStringFormat()));

    public Task Leave() => Call(Hub.Leave(Member.RoomId, access.GenerateId, Platform));

    public async Task Pause(double seconds)
    {
        int shutdowns = _shutdowns;
        for (double end = access.Now + seconds; access.Now < end;)
        {
            await Task.Yield();
            if (shutdowns != _shutdowns) throw new OperationCanceledException();
        }
    }

    /// <summary>Ends the line and whatever waits for it.</summary>
    public void Shutdown()
    {
        _shutdowns++;
        Drop();
    }

    private IRoomHub Hub => _line?.Client ?? throw new IOException("There is no line to the hub");

    private async Task<IRoomHub> Connect(bool comeback)
    {
        Log.Info($"RunJoin: comeback = {comeback}");
        Drop();
        var host = await Call(access.Host());
        Log.Info($"ConnectAction: {host.Authority}");
        _line = new HubLine(host, access);
        return _line.Client;
    }

    private void Drop()
    {
        if (_line is null) return;
        Log.Info("Dispose Context");
        _line.Dispose();
        _line = null;
    }

    private async Task<T> Call<T>(Task<T> call)
    {
        int shutdowns = _shutdowns;
        try
        {
            var reply = await access.Await(call);
            if (shutdowns == _shutdowns) return reply;
        }
        catch (Exception exception) when (shutdowns == _shutdowns)
        {
            if (exception is HubException { Message: Define.RoomFull }) throw;
            throw new IOException(Log.Quote(exception.GetBaseException().Message), exception);
        }
        catch (Exception)
        {
            // Nobody waits for it any more.
        }
        throw new OperationCanceledException();
    }
}
