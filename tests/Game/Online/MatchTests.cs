/*
 * Puts a real match between a scripted hub and a check that plays both its owner and its screen.
 * Every callback adds a word to one list, which Told waits for, returns and empties, so each
 * assertion sees only what is new. Nothing moves by itself: Frames runs the work posted to the
 * loop and then steps the match, and Now changes only where a check changes it. Sit brings the
 * match to the call for a screen, Begin on to a running game.
 */
using Shogi.Game.Online;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;
using Shogi.Wire;

namespace Shogi.Game.Tests.Online;

/// <summary>What a match makes of a hub's words, with its time in the check's hand. The check is its owner and its screen.</summary>
public sealed class MatchTests : GameTest, IHubAccess, IMatchOwner, IMatchScreen
{
    /// <summary>
    /// A command is seat, kind and content; kind 0 is a move, 1 a resignation, 2 a rematch, 3 a
    /// greeting. In a move the fourth field is the error flag, and the fifth and sixth are the time
    /// left to seat 0 and seat 1, here 35.5 and 30, then 35.5 and 38.
    /// </summary>
    private const string First = "0,0,33430#1#1#0#35.5#30#30#90", Second = "1,0,77670#17#2#0#35.5#38#35.5#90";

    private readonly FakeHub _hub = new();
    private readonly List<string> _told = [];
    private readonly MainThread _loop = new();
    private readonly Match _match;
    /// <summary>
    /// Calls to the hub that still wait for their answer.
    /// </summary>
    private int _open;

    public MatchTests()
    {
        _hub.Init = new KyokuInit { Members = _hub.Members, OnePlayUseHaveTime = [30, 30], Friend = "0" };
        _match = new Match(this, this);
    }

    public string GenerateId => "me";
    public string Secret => "secret";
    public double Now { get; private set; }
    public double MachineTime => Now;
    public bool ZevovuThinking { get; private set; }

    private static GameProgram.Te Pawn => SfenUtil.SfenTe(new GameProgram().kyokumen, "7g7f", 0);

    [Fact]
    public void ABadCommandTakesNoOtherWithIt()
    {
        Begin();
        _hub.Tell("", null, "x,0,1", "7,2,1", "1,3,-2", "1,3,3", "0,3,1", "0,9,whatever", "0,0,33430#1#1#0#0f#oops#0f#0f", "1,3,2", Second, Second, "0,6,75");
        // The own move is confirmed although one of its times can't be read, and the opponent's
        // move, sent twice, is told once.
        Assert.Equal(["greeted 0", "confirmed", "greeted 2", "moved", "granted 75"], Told(5));
        Assert.Equal([35.5f, 38], _match.Clocks.RestHaveTime);
        // The hub gave the opponent a grade of 999, and still a rank of 33 must come out.
        Assert.Equal(33, _match.OnlineEnemyData.rank);
    }

    [Fact]
    public void AMoveOrAResignationIsNeverReplacedByWhatFollowsInTheSameFrame()
    {
        Begin();
        _match.SetGreeting(0);
        _match.SetMove(Pawn, true, 1);
        _match.SetGreeting(1);
        _match.SetResign();
        _match.SetZevovu();
        Until(() => _hub.Commands.Count == 3);
        // Both greetings are gone: the move took the place of the first, the resignation that of
        // the second. The move and the resignation themselves stay, in their order.
        Assert.Equal(["0,0,33430#1#1#0#0f#0f#0f#0f", "0,1,", "0,5,"], _hub.Commands);
    }

    [Fact]
    public void TheFirstClockWaitsForTheCardsAndAResignationAtZeroIsALossOnTime()
    {
        Begin();
        Now += Define.FirstClockDelay + 9;
        // The clock starts only after the delay, so of the 30 seconds 9 are gone and 21 are left;
        // the opponent's stand still.
        Assert.Equal((21, 30), (_match.Clocks.Rest(0), _match.Clocks.Rest(1)));
        // Turns the watchdog off, which would otherwise take the leap in time for a silent line.
        ServerSave.OnlineForceReconnectUse = 0;
        Now += 21;
        // The clock of seat 0 now stands at 0, so its resignation becomes a loss on time. The
        // opponent's resignation comes after the end and changes nothing.
        _hub.Tell("0,1,", "1,1,");
        Assert.Equal(["decided TimeUp 0"], Told(1));
    }

    [Fact]
    public void AResignationCountsOnlyAtItsEchoAndIsSentAgainAfterALostLine()
    {
        Begin();
        _match.SetResign();
        Until(() => _hub.Commands.Count == 1);
        // Set before the cut, as the comeback reads it when it asks for the game again.
        _hub.Init!.State = KyokuState.Playing;
        _hub.Cut();
        Assert.Equal(["lost", "screen"], Told(2));
        _match.Attach(this);
        // The second command is the same resignation, sent anew on the new line without another
        // SetResign.
        Until(() => _hub.Commands.Count == 2);
        _hub.Tell("0,1,");
        Assert.Equal(["started", "decided Resignation 0"], Told(2));
    }

    [Fact]
    public void WhatComesDuringAComebackWaitsForTheNewScreenAndIsPlayedOnce()
    {
        Begin();
        (_hub.Init!.State, _hub.Init.ReproductionKyokuData) = (KyokuState.Playing, KifuUtility.KifuToString([Pawn]));
        _hub.Cut();
        Assert.Equal(["lost", "screen"], Told(2));
        _hub.Tell(First, Second);
        _hub.Tell("1,1,");
        Now += 5;
        Frames(20);
        Assert.Empty(_told);
        // After one move seat 1 is to play, and its clock goes on while the screen is missing: 30
        // - 5 = 25.
        Assert.Equal(25, _match.Clocks.Rest(1));
        _match.Attach(this);
        Assert.Equal(["started", "moved", "decided Resignation 1"], Told(3));
    }

    [Fact]
    public void AHubThatIsAwayIsCalledEveryTwoSecondsForThreeMinutes()
    {
        Begin();
        _hub.Away = true;
        _hub.Cut();
        Assert.Equal(["lost"], Told(1));
        for (int calls = 2; _told.Count == 0; calls++)
        {
            Until(() => _hub.Lines >= calls || _told.Count > 0);
            // The failure has to arrive before the pause can begin.
            Until(() => _open == 0);
            Frames(2);
            Now += 2;
        }
        Assert.Equal(["failed NoLine"], _told);
        // Three minutes are 180 seconds, with some room for the last round.
        Assert.InRange(Now, 180, 190);
    }

    [Theory]
    [InlineData(false, "forfeited")]
    [InlineData(true, "failed NoGame")]
    public void ARefusedComebackIsALossUnlessThereWasNoGame(bool noGame, string told)
    {
        Begin();
        _hub.Refusal = new(RoomMember.Create(), noGame);
        _hub.Cut();
        Assert.Equal(["lost", told], Told(2));
    }

    [Theory]
    [InlineData(1100, 0)]
    [InlineData(1, 1 << 20)]
    public void AHubThatFloodsLosesTheLineButNotOneWhoseMessagesHaveHeapedUp(int messages, int length)
    {
        ServerSave.OnlineForceReconnectUse = 0;
        Begin();
        // Over a thousand messages a minute are borne twice. The greeting at the end shows that
        // all before it have been read before the clock moves on.
        for (int minute = 0; minute < 2; minute++, Now += 60)
        {
            for (int i = 0; i < 1000; i++) _hub.Tell("");
            _hub.Tell("1,3,0");
            Assert.Equal(["greeted 0"], Told(1));
        }
        // Either 1100 short messages within one minute or a single one of 1 << 20 = 1,048,576
        // characters costs the hub the line.
        for (int i = 0; i < messages; i++) _hub.Tell(new string(' ', length));
        Assert.Equal(["lost", "screen"], Told(2));
    }

    [Theory]
    [InlineData(2.9, true, 1, false, false)]
    [InlineData(3.3, true, 1, false, true)]
    [InlineData(9.9, false, 1, false, false)]
    [InlineData(10.1, false, 1, false, true)]
    [InlineData(60, true, 0, false, false)]
    [InlineData(60, true, 1, true, false)]
    public void TheWatchdogReplacesASilentLine(double seconds, bool moves, int forceReconnectUse, bool thinking, bool replaced)
    {
        Begin();
        (ServerSave.OnlineForceReconnectUse, ZevovuThinking) = (forceReconnectUse, thinking);
        if (moves) _match.SetMove(Pawn, true, 1);
        // This step sends the move at the old time; the one after the leap finds it unanswered.
        _match.Step();
        Now += seconds;
        _match.Step();
        Assert.Equal(replaced ? MatchState.Returning : MatchState.Playing, _match.State);
    }

    [Fact]
    public void TheLogTellsWhyALineWasReplacedButNoSecret()
    {
        List<string> log = [];
        void Hear(LogLevel level, string line) => log.Add(line);
        // The event is static and outlives the check, so the handler is taken off again in any
        // case.
        Log.Written += Hear;
        try
        {
            // Sit would set this too, but the first search runs before it and needs the loop for
            // its awaits.
            SynchronizationContext.SetSynchronizationContext(_loop);
            _hub.Away = true;
            _match.Search(new("me", 0, "", 0, "", "sakura", "0_99", 0, 0, 0, 0, 30, 0));
            Assert.Equal(["failed NoLine"], Told(1));
            _hub.Away = false;
            Begin();
            _hub.Tell(HubMethod.OnResult, new ResultResponse("left\nError: forged", 0, false));
            Assert.Equal(["left"], Told(1));
            _match.SetMove(Pawn, true, 1);
            _match.Step();
            Now += 3.3;
            _match.Step();
        }
        finally { Log.Written -= Hear; }
        // The line break in the hub's text has become a space, so the forged error can't stand as
        // a line of its own.
        Assert.Contains("最終結果: left Error: forged", log);
        Assert.Contains("ForceReconnect info TimeOut TeMove ls send:0,0,33430#1#1#0#0f#0f#0f#0f sec:3.30", log);
        Assert.DoesNotContain(log, static line => line.Contains("secret", StringComparison.Ordinal) || line.Contains("sakura", StringComparison.Ordinal));
    }

    [Theory]
    [InlineData("0,0,33430#1#1#1#0f#0f#0f#0f", "自分の手がエラー", "failed MoveRefused")]
    [InlineData("1,0,77670#17#1#1#0f#0f#0f#0f", "相手の手がエラー", "out of step")]
    [InlineData("1,0,33430#1#1#0#30#30#30#90", "相手の手がエラー", "out of step")]
    [InlineData("0,0,99110#77#1#0#30#30#30#90", "相手の手がエラー", "out of step")]
    public void AMoveThatIsFlaggedOrDoesNotFitIsNeverPlayed(string command, string error, string told)
    {
        ExpectErrors(error);
        Begin();
        _hub.Tell(command);
        // Only the first word counts here, as more may be told after it.
        Assert.Equal(told, Told(1)[0]);
        Assert.Empty(_match.Game.Moves);
    }

    [Theory]
    [InlineData(true, "failed NoRoom")]
    [InlineData(false, "failed NoResponse")]
    public void AReadyReplyWithoutThePlayerEndsTheMatch(bool nil, string told)
    {
        Sit();
        // Init is read when the player calls Ready, which comes only with Attach, so changing it
        // after Sit is early enough. The members are the same objects that Init holds.
        if (nil) _hub.Init = null;
        else _hub.Members[0].gameStatus!.connectType = ConnectType.NoResponse;
        _match.Attach(this);
        Assert.Equal([told], Told(1));
    }

    [Fact]
    public void TheGameBeforeARematchThatNeverBeganDoesNotEndTwice()
    {
        Begin();
        _hub.Tell(First, "1,1,", "1,2,1");
        Assert.Equal(["confirmed", "decided Resignation 1", "rematch"], Told(3));
        // The player's own yes follows the opponent's, and only both together call for a new
        // screen.
        _hub.Tell("0,2,1");
        Assert.Equal(["screen"], Told(1));
        _match.Attach(this);
        Until(() => _match.State == MatchState.Ready);
        (_hub.Init!.State, _hub.Init.ReproductionKyokuData) = (KyokuState.Shukyoku, KifuUtility.KifuToString([Pawn]));
        _hub.Cut();
        Assert.Equal(["lost", "failed NoGame"], Told(2));
    }

    public override void Dispose()
    {
        _match.Close();
        base.Dispose();
    }

    Task<Uri> IHubAccess.Host() => Task.FromResult(new Uri("http://127.0.0.1:1"));
    HttpMessageHandler IHubAccess.NewHandler() => _hub.NewHandler();

    async Task<T> IHubAccess.Await<T>(Task<T> reply)
    {
        // The finally counts down failed calls as well; the check with the absent hub relies on
        // this to know that a failure has arrived.
        _open++;
        try { return await reply; }
        finally { _open--; }
    }

    void IMatchOwner.Alone() => _told.Add("alone");
    void IMatchOwner.NeedsScreen() => _told.Add("screen");
    /// <summary>
    /// Adds no word, but makes sure that the state has changed before the owner hears of it.
    /// </summary>
    void IMatchOwner.Started() => Assert.Equal(MatchState.Playing, _match.State);
    void IMatchOwner.OutOfStep(KOMAINF koma) => _told.Add("out of step");
    void IMatchOwner.Failed(MatchEnd why) => _told.Add($"failed {why}");
    void IMatchScreen.GameStarted() => _told.Add("started");
    void IMatchScreen.OpponentMoved(GameProgram.Te te) => _told.Add("moved");
    void IMatchScreen.MoveConfirmed() => _told.Add("confirmed");
    void IMatchScreen.Halted() => _told.Add("halted");
    void IMatchScreen.Decided(Verdict verdict) => _told.Add($"decided {verdict.Reason} {verdict.Loser}");
    void IMatchScreen.Forfeited() => _told.Add("forfeited");
    void IMatchScreen.Greeted(int number) => _told.Add($"greeted {number}");
    /// <summary>
    /// Takes the time from the clocks, so it must be entered there before the screen is told.
    /// </summary>
    void IMatchScreen.LongThoughtGranted() => _told.Add($"granted {_match.Clocks.LongThoughtTime}");
    void IMatchScreen.RematchAsked() => _told.Add("rematch");
    void IMatchScreen.OpponentLeft() => _told.Add("left");
    void IMatchScreen.LineLost() => _told.Add("lost");
    void IMatchScreen.OpponentAwaited() => _told.Add("awaited");

    private void Sit()
    {
        // Sends the match's awaits back to the loop, where they go on only when Frames drains it,
        // on the check's own thread.
        SynchronizationContext.SetSynchronizationContext(_loop);
        _match.Search(new("me", 0, "", 0, "", "0", "0_99", 0, 0, 0, 0, 30, 0));
        Until(() => _match.State == MatchState.Waiting);
        _hub.Tell(HubMethod.OnJoin, new JoinResponse { Members = _hub.Members, KyokuInit = _hub.Init });
        Assert.Equal(["screen"], Told(1));
    }

    private void Begin()
    {
        Sit();
        _match.Attach(this);
        // An act without commands, which still carries the members, is what begins the game.
        _hub.Tell();
        Assert.Equal(["started"], Told(1));
    }

    /// <summary>What has been told since the last time, once it is at least so much.</summary>
    private List<string> Told(int count)
    {
        // Waits for at least so many; if more have come they are returned too, and a comparison
        // with the exact list fails.
        Until(() => _told.Count >= count);
        List<string> told = [.. _told];
        _told.Clear();
        return told;
    }

    private void Until(Func<bool> holds)
    {
        // The limit is 20 real seconds and has nothing to do with Now, so waiting never moves the
        // match's clock.
        for (long end = Environment.TickCount64 + 20_000; !holds(); Frames(1))
            Assert.True(Environment.TickCount64 < end, $"Waited in vain; the match is {_match.State} and has told {string.Join(", ", _told)}");
    }

    private void Frames(int count)
    {
        // The pause of a millisecond gives the hub's tasks in the thread pool a chance to run
        // between two steps.
        for (; count > 0; count--, Thread.Sleep(1))
        {
            _loop.Drain();
            _match.Step();
        }
    }
}
