/*
 * Drives a Room directly, with a time that stands still until Pass moves it. Begin seats both
 * players, Play turns move texts into the messages of a client, and both Play and Pass return what
 * Told takes out of the room. Taking empties the queue, so an assertion sees only what came since
 * the last one. Seat 1 is side 0 here, so a verdict against 0 falls on seat 1.
 */
using Shogi.Rules;
using Shogi.Server.Hub;
using Shogi.Server.Online;

namespace Shogi.Server.Tests.Hub;

/// <summary>The state machine alone. Seat 1 moves first here, so that a seat is never taken for a side.</summary>
public sealed class RoomTests
{
    private DateTime _now = new(2026, 4, 15);
    private Room _room = null!;

    [Theory]
    [InlineData(TimeLimitType.PerOneMovePlus, 5, "31#30", "31#34.5", 31)]
    [InlineData(TimeLimitType.HaveTime, 3, "176#180", "176#179.5", 176)]
    [InlineData(TimeLimitType.OneMoveTime, 20, "20#20", "20#20", 20)]
    public void ClocksRunByTheRuleAndEndTheGameAfterASecondOfGrace(TimeLimitType rule, int number, string afterFirst, string afterSecond, int left)
    {
        Begin(rule, number);
        // The first clock starts only after the delay. The 4 seconds then give 30 - 4 + 5 = 31
        // with a gain per move and 180 - 4 = 176 with a fixed total, while a limit per move is
        // back at 20.
        Pass(Define.FirstClockDelay + 4);
        Assert.Equal(Both($"1,0,33430#1#1#0#{afterFirst}#0#90"), Play("7g7f"));
        Pass(.5);
        Assert.Equal(Both($"0,0,77670#17#2#0#{afterSecond}#0#90"), Play("3c3d"));
        // Nothing happens until a full second past zero: with 31 seconds left, the game ends at
        // 32.
        Assert.Empty(Pass(left + .99));
        Assert.Equal(Both("1,1,"), Pass(.01));
        Assert.Equal((RoomChange.End, new Verdict(EndReason.TimeUp, 0)), (_room.TakeChange(), _room.Game.Progress.Verdict));
        // The move that came too late must not send its player to the title.
        Assert.Empty(Play("2g2f"));
    }

    [Fact]
    public void AMoveInTheGraceLeavesJustWhatAMoveBrings()
    {
        Begin(TimeLimitType.PerOneMovePlus, 10, amongFriends: false);
        // Uses up the 30 seconds and .9 of the grace. The clock doesn't go below 0, so the move
        // leaves 0 + 10 = 10.
        Pass(Define.FirstClockDelay + 30.9);
        Assert.Equal(Both("1,0,33430#1#1#0#10#30#30#90"), Play("7g7f"));
        _room.Act(0, "0,6,0f", _now);
        Assert.Equal(["0: 0,6,90"], Told());
    }

    [Theory]
    [InlineData("7g7f 6a7b 8h3c+ 4a4b 3c4b 5a6a G*5b", EndReason.Mate, 1)]
    [InlineData("2h3h 8b7b 3h2h 7b8b 2h3h 8b7b 3h2h 7b8b 2h3h 8b7b 3h2h 7b8b 2h3h", EndReason.Repetition, null)]
    public void WhatTheBoardDecidesNeedsNoResignAndSurvivesARestart(string moves, EndReason reason, int? loser)
    {
        Begin();
        Play(moves[..moves.LastIndexOf(' ')]);
        // The new room has only setup and progress to go by. In the second case the position after
        // move 1 returns after moves 5, 9 and 13, so the count must reach back to before the
        // restart.
        _room = new Room(_room.Setup, _room.Game.Progress, _now);
        Assert.True(_room.Return(0, _now) && _room.Return(1, _now));
        Assert.Equal(2, Play(moves.Split(' ')[^1]).Count);
        Assert.Equal((RoomChange.End, new Verdict(reason, loser), null), (_room.TakeChange(), _room.Game.Progress.Verdict, _room.Deadline));
    }

    [Fact]
    public void OfTwoWhoAreAwayTheOneWhoWentFirstLosesAndComingBackStartsTheCountAnew()
    {
        Begin();
        _room.Disconnect(1, _now);
        Pass(100);
        _room.Disconnect(0, _now);
        // Seat 1 returns after 179 seconds, and its count starts anew. Seat 0, away since second
        // 100, reaches 180 at second 280, when seat 1 has been gone for only 101.
        Pass(79);
        Assert.True(_room.Return(1, _now));
        _room.Disconnect(1, _now);
        Pass(100);
        Assert.Equal(RoomStage.Playing, _room.Stage);
        Pass(1);
        Assert.Equal((new Verdict(EndReason.Resignation, 1), true), (_room.Game.Progress.Verdict, _room.Game.Progress.ByAbsence));

        _room = new Room(_room.Setup, _room.Game.Progress, _now);
        // The one who lost by absence can't return, but the winner can and still gets the result.
        Assert.Equal((false, true), (_room.Return(0, _now), _room.Return(1, _now)));
        _room.Ready(1, requestInit: true, _now);
        Assert.Empty(Told());
        _room.Ready(1, requestInit: false, _now);
        Assert.Equal(["1: 0,1,", "1: left"], Told());
    }

    [Fact]
    public void TimeInWhichNobodyCanComeBackRunsOnlyForWhoIsHere()
    {
        Begin();
        Pass(Define.FirstClockDelay);
        _room.Disconnect(1, _now);
        // Excused time counts neither as absence nor on the clock of the absent player, whose turn
        // it is.
        Shut(Define.LongestAbsence + 500);
        Assert.True(_room.Return(1, _now));
        Play("7g7f");
        _room.Disconnect(1, _now);
        // Now it is the turn of seat 0, who is here, so its clock runs through the excused time
        // too. With L as the longest absence it uses L + 10 and then L - 1 seconds, which leaves
        // 600 - 2L - 9.
        Shut(Define.LongestAbsence + 10);
        Pass(Define.LongestAbsence - 1);
        Assert.Equal((RoomStage.Playing, 600, 600 - 2 * Define.LongestAbsence - 9), (_room.Stage, _room.Game.Left(0, _now), _room.Game.Left(1, _now)));
        Pass(1);
        Assert.Equal(new Verdict(EndReason.Resignation, 0), _room.Game.Progress.Verdict);

        void Shut(double seconds)
        {
            // Must come before the tick, which would otherwise end the game for absence.
            _room.Excuse(TimeSpan.FromSeconds(seconds));
            Pass(seconds);
        }
    }

    [Fact]
    public void AGameBeginsOnlyWhenBothHaveAskedForItAndNotAtAllAfterAMinute()
    {
        _room = new Room(Setup(TimeLimitType.HaveTime, 10, true), _now);
        _room.Ready(1, requestInit: true, _now);
        // Without requestInit this doesn't count as asking for the game, so moves and resignations
        // are still refused.
        _room.Ready(0, requestInit: false, _now);
        Assert.Empty(Play("7g7f"));
        Assert.False(_room.Act(0, "0,1,", _now));
        Pass(Room.LongestSeating);
        Assert.Equal((RoomChange.Void, null), (_room.TakeChange(), _room.Ready(0, true, _now)));
    }

    private static GameSetup Setup(TimeLimitType rule, int number, bool amongFriends) =>
        new("room", [new(1, 0, new Profile()), new(2, 0, new Profile())], FirstSeat: 1, 0, 0, TimeRule.Of(rule, number, 30), amongFriends);

    private static string[] Both(string text) => [$"0: {text}", $"1: {text}"];

    private void Begin(TimeLimitType rule = TimeLimitType.HaveTime, int number = 10, bool amongFriends = true)
    {
        _room = new Room(Setup(rule, number, amongFriends), _now);
        _room.Ready(0, true, _now);
        _room.Ready(1, true, _now);
        Assert.Equal(Both(""), Told());
    }

    private List<string> Pass(double seconds)
    {
        // Whole milliseconds keep the sums exact, so that .99 and .01 make one full second.
        _room.Tick(_now = _now.AddMilliseconds(Math.Round(seconds * 1000)));
        return Told();
    }

    private List<string> Play(string moves)
    {
        foreach (string text in moves.Split(' '))
        {
            // A move text can only be read against its board, so the position is rebuilt from the
            // moves so far. The lowest bit of the turn is the side.
            var position = new GameProgram().kyokumen;
            GameProgram.Te[] played = [.. _room.Game.Moves];
            for (int turn = 0; turn < played.Length; turn++) position.Move(turn & 1, ref played[turn]);
            var move = Referee.Travelling(SfenUtil.SfenTe(position, text, _room.Game.SideToMove));
            // The seat is looked up from the side to move, and turns count from 1. A refusal isn't
            // asserted here; callers see it in the letters.
            _room.Act(_room.Setup.SeatOf(_room.Game.SideToMove), new ReproductionAction { te = move, turn = played.Length + 1 }.GetStringFormat(), _now);
        }
        return Told();
    }

    private List<string> Told() =>
        [.. _room.TakeLetters().Select(static letter => $"{letter.Seat}: {(letter.Body is ActResponse act ? string.Concat(act.CommandList!) : ((ResultResponse)letter.Body).Result)}")];
}
