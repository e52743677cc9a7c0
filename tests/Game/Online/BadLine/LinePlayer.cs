/*
 * Drives one real match through the bad line, one Step at a time, and checks all it is told
 * against its own board. Without a match, Step starts Enter, which searches for the friend or
 * resumes a saved room; with one, it steps the match, attaches itself as the screen and moves when
 * it is its turn. The callbacks rebuild the board, fill Books with finished games and Faults with
 * what went wrong. The saved room and the game count outlive a restart, while board and moves are
 * built anew from the match.
 */
using System.Diagnostics;
using System.Security.Cryptography;
using Shogi.Game.Online;
using Shogi.Rules;
using Shogi.Server.Tests;
using Shogi.Wire;

namespace Shogi.Game.Tests.Online;

/// <summary>
/// Plays one friend again and again with the game's own <see cref="Match"/>. It keeps a board and books of its own, only from what it is told,
/// and now and then forgets all but what the game would have saved.
/// </summary>
internal sealed class LinePlayer(ScriptedAccount account, ServerProcess server, Uri proxy, int pair, bool hosts) : IHubAccess, IMatchOwner, IMatchScreen
{
    /// <summary>Its clocks run faster than the hub's, so that pauses and time-outs don't take the whole day.</summary>
    private const double Haste = 4;

    /// <summary>
    /// The zero of the match's clock; real time since then is multiplied by Haste, so 45 real
    /// seconds count as three minutes.
    /// </summary>
    private readonly long _born = Stopwatch.GetTimestamp();
    private readonly List<GameProgram.Te> _moves = [];
    private Kyokumen _board = new();
    private Match? _match;
    private Task? _entering;
    /// <summary>
    /// The echo flag is set before a move or a resignation goes out, and keeps Step from sending a
    /// second one meanwhile.
    /// </summary>
    private bool _needsScreen, _waitsForEcho;
    private string _savedRoom = "";
    private int _playIdCount, _resignsAt;

    public List<Booking> Books { get; } = [];

    /// <summary>What must never happen.</summary>
    public List<string> Faults { get; } = [];

    public int Comebacks { get; private set; }
    public int Restarts { get; private set; }

    /// <summary>It begins no more games.</summary>
    public bool Tired { get; set; }

    /// <summary>
    /// A saved room keeps a tired player at work, since its game must still be resumed and
    /// finished. A pending Enter counts too, as it may yet make a match.
    /// </summary>
    public bool IsDone => Tired && _match is null && _entering is not { IsCompleted: false } && _savedRoom == "";

    public string GenerateId => account.Id;
    public string Secret => account.Secret;
    public double Now => Haste * Stopwatch.GetElapsedTime(_born).TotalSeconds;
    public double MachineTime => Now / 2;
    public bool ZevovuThinking => false;

    public override string ToString() => $"{account.Name}: {_match?.State} after {_moves.Count} moves in {_savedRoom}";

    public void Step()
    {
        if (_match is not { } match)
        {
            if (!IsDone && _entering is not { IsCompleted: false }) _entering = Enter();
            return;
        }
        match.SitDown();
        // NeedsScreen only raises the flag; attaching waits for the next Step, outside the match's
        // own callback.
        if (_needsScreen) match.Attach(this);
        _needsScreen = false;
        match.Step();
        if (match.State == MatchState.Closed || (Tired && match.State is MatchState.Waiting or MatchState.Ended)) Quit();
        else if (match.State == MatchState.Playing && !_waitsForEcho && _moves.Count % 2 == match.Game.Side) Move(match);
    }

    public Task<Uri> Host() => Task.FromResult(proxy);

    public HttpMessageHandler NewHandler() => new SocketsHttpHandler
    {
        UseProxy = false,
        SslOptions = { RemoteCertificateValidationCallback = (_, shown, _, _) => server.Fingerprint.Equals(shown?.GetCertHashString(HashAlgorithmName.SHA256), StringComparison.OrdinalIgnoreCase) },
    };

    /// <summary>
    /// These four seconds are real ones, not hastened: they make sixteen on the match's clock.
    /// </summary>
    public Task<T> Await<T>(Task<T> reply) => reply.WaitAsync(TimeSpan.FromSeconds(4));

    public void Alone()
    {
    }

    public void NeedsScreen()
    {
        _needsScreen = true;
        // Only the first game of a room is saved this early. For a rematch the count is above 0,
        // and the room is saved once the game has started.
        if (_playIdCount == 0) _savedRoom = _match!.RoomId;
    }

    public void Started() => _savedRoom = _match!.RoomId;

    public void OutOfStep(KOMAINF koma) => Faults.Add($"Out of step: {this}");

    /// <summary>
    /// These three ends are faults even on a bad line. After NoGame or a forfeit there is nothing
    /// to come back to, so the room is forgotten and Enter searches anew.
    /// </summary>
    public void Failed(MatchEnd why)
    {
        if (why is MatchEnd.Forfeited or MatchEnd.MoveRefused or MatchEnd.NoResponse) Faults.Add($"{why}: {this}");
        if (why is MatchEnd.NoGame or MatchEnd.Forfeited) _savedRoom = "";
    }

    public void GameStarted()
    {
        (_board, _waitsForEcho, _resignsAt) = (new GameProgram(_match!.Game.Teai).kyokumen, false, pair > 8 && pair % 2 == 0 ? 300 : Random.Shared.Next(8, 90));
        _moves.Clear();
        // The board starts from the game's handicap and replays the match's record, checking each
        // move for legality again.
        foreach (var te in _match.Game.Moves) Play(te);
        if (_match.Game.IsResumed) Comebacks++;
    }

    public void OpponentMoved(GameProgram.Te te) => Play(te);

    public void MoveConfirmed()
    {
        if (!_waitsForEcho) Faults.Add($"An echo without a move: {this}");
        _waitsForEcho = false;
    }

    public void Decided(Verdict verdict)
    {
        var match = _match!;
        // A move that the hub never confirmed was overtaken by the opponent's resignation.
        if (_waitsForEcho && _moves.Count % 2 != match.Game.Side && _moves.Count > match.Game.Moves.Count) _moves.RemoveAt(_moves.Count - 1);
        // The count makes the id unique among the games of one room, such as room_1 and room_2. It
        // goes back to 0 only at a new search, so a resumed room counts on.
        Books.Add(new($"{match.RoomId}_{++_playIdCount}", match.Game.Side, (int)verdict.For(match.Game.Side), (int)verdict.Reason, KifuUtility.KifuToString(_moves)));
        _savedRoom = "";
        if (Random.Shared.Next(4) > 0 && !Tired) match.SetRetry();
        else Quit();
    }

    public void Forfeited() => Failed(MatchEnd.Forfeited);

    public void Halted()
    {
    }

    public void Greeted(int number)
    {
    }

    public void LongThoughtGranted()
    {
    }

    public void RematchAsked()
    {
    }

    public void OpponentLeft() => Quit();

    public void LineLost()
    {
    }

    public void OpponentAwaited()
    {
    }

    /// <summary>
    /// Closes the match but leaves the saved room alone: a restart in the middle of a game thus
    /// leads to a resume, an ended game to a search.
    /// </summary>
    private void Quit()
    {
        _match?.Close();
        (_match, _needsScreen) = (null, false);
    }

    private async Task Enter()
    {
        // Sets the pace of the retries, since Step calls Enter again as soon as it has returned
        // without a match.
        await Task.Delay(100);
        OnlineInfoJson info;
        // Asked of the server directly and not through the proxy.
        try { info = await account.Info(server.Address); }
        catch (HttpRequestException) { return; }
        // Either the server or the own saved room may know of a running game, and one of them is
        // enough to resume.
        bool resumes = info.server_no > 0 || _savedRoom != "";
        if (!resumes && Tired) return;
        _match = new Match(this, this);
        if (resumes) _match.Resume(_savedRoom);
        else
        {
            _playIdCount = 0;
            _match.Search(new(account.Id, 0, "5.9.0", 999999, account.Name, $"pair{pair}", "0_99", hosts ? 1 : 0, pair % 2, pair % 3 * 2, (int)TimeLimitType.HaveTime, 90, 0));
        }
    }

    private void Move(Match match)
    {
        // One turn in 300 plays a crash: the match is dropped before a move is made, and the saved
        // room brings it back.
        if (Random.Shared.Next(300) == 0)
        {
            Restarts++;
            Quit();
            return;
        }
        _waitsForEcho = true;
        if (_moves.Count >= _resignsAt)
        {
            match.SetResign();
            return;
        }
        var te = Choose(match.Game.Side);
        Play(te);
        // Play has already added the move, so the count passed is the move's own number, beginning
        // with 1.
        match.SetMove(te, true, _moves.Count);
        // It must not take the place of the move.
        if (_moves.Count % 7 == 0) match.SetGreeting(0);
    }

    /// <summary>One pair in eight walks its kings to and fro; the others mate when they can.</summary>
    private GameProgram.Te Choose(int side)
    {
        // The four moves bring both kings home again, so the same position comes back every four
        // moves.
        if (pair % 8 == 7) return SfenUtil.SfenTe(_board, ((string[])["5i5h", "5a5b", "5h5i", "5b5a"])[_moves.Count % 4], side);
        var moves = _board.LegalMoves(side);
        // Takes the first move that leaves the opponent without a legal reply, else a random one.
        // The random one is drawn beforehand, so there must be at least one legal move.
        return moves.FirstOrDefault(Mates, moves[Random.Shared.Next(moves.Length)]);

        bool Mates(GameProgram.Te te)
        {
            // Tried on a copy, as the board may change only in Play.
            var after = _board.Clone();
            after.Move(side, ref te);
            return after.LegalMoves(1 - side).Length == 0;
        }
    }

    private void Play(GameProgram.Te te)
    {
        // An illegal move is noted and leaves the board as it was, but still enters the list, so
        // that the count keeps telling whose turn it is.
        if (!_board.TryFindLegal(_moves.Count % 2, te, out var legal)) Faults.Add($"{te} is not legal: {this}");
        else _board.Move(_moves.Count % 2, ref legal);
        _moves.Add(legal);
    }

    internal sealed record Booking(string PlayId, long Side, long Result, long Reason, string Kifu);
}
