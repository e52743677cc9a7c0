using Grpc.Core;
using Shogi.Rules;
using Shogi.Wire;

namespace Shogi.Server.Tests;

/// <summary>
/// An opponent that speaks the hub's real protocol and does what it is told. It follows the game by the hub's echoes.
/// Every wait is in real time and ends with a <see cref="TimeoutException"/>.
/// </summary>
internal sealed class ScriptedPlayer(ScriptedAccount account, Uri hub) : IRoomHubReceiver, IAsyncDisposable
{
    private const string Version = "5.9.0";
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    private readonly Lock _gate = new();
    private readonly List<ReproductionAction> _heard = [];
    private List<GameProgram.Te> _moves = [];
    private Kyokumen _position = new GameProgram().kyokumen;
    private TaskCompletionSource _news = new(TaskCreationOptions.RunContinuationsAsynchronously);
    private RoomHubClient? _line;

    public ScriptedAccount Account => account;

    /// <summary>Where the next connection goes.</summary>
    public Uri Hub { get; set; } = hub;

    public RoomHubClient Line => _line ?? throw new InvalidOperationException("Not connected");
    public RoomMember Member { get; private set; }

    /// <summary>What the hub has last said of rule, members and clocks.</summary>
    public KyokuInit? Game { get; private set; }

    public bool HasOpponent => Game?.Members?.Length == Define.MemberMax;
    public bool HasStarted { get; private set; }
    public bool OpponentHasLeft { get; private set; }
    public int AliveChecks { get; private set; }
    public int Seat => Member.GetPlayerIndex;
    public int Side => Seat ^ Game!.FirstPlayer;
    public int MoveCount => Locked(() => _moves.Count);
    public bool IsMyTurn => HasStarted && MoveCount % 2 == Side;
    public string Kifu => Locked(() => KifuUtility.KifuToString(_moves));
    public Kyokumen Position => Locked(_position.Clone);

    /// <summary>All commands that have come from the hub in this game, the own too.</summary>
    public IReadOnlyList<ReproductionAction> Heard => Locked(_heard.ToArray);

    /// <summary>Told of each command when it arrives, on the connection's thread.</summary>
    public event Action<ReproductionAction>? Hearing;

    public static async Task<ScriptedPlayer> Register(Uri server, string name = "Taro", int rank = 0, int rate = 250) =>
        new(await ScriptedAccount.Register(server, name, rank, rate), server);

    /// <summary>Lets two who have joined get ready, and gives them in the order in which they move.</summary>
    public static async Task<(ScriptedPlayer First, ScriptedPlayer Second)> Start(ScriptedPlayer one, ScriptedPlayer other)
    {
        await Task.WhenAll(one.Begin(), other.Begin());
        return one.Side == 0 ? (one, other) : (other, one);
    }

    /// <summary>Looks for a stranger.</summary>
    public Task Join(string ranks = "0_99", int roomType = 0) => Join(Request with { rankRange = ranks, roomType = roomType });

    public Task Host(string password, TimeLimitType rule = TimeLimitType.HaveTime, int number = 10, int teai = 0, bool movesFirst = true) =>
        Join(Request with { friend = password, create = 1, firstPlayer = movesFirst ? 0 : 1, teai = teai, timeType = (int)rule, timeNum = number });

    public Task Visit(string password) => Join(Request with { friend = password });

    /// <summary>Waits for an opponent and gets ready, without waiting for the start.</summary>
    public async Task GetReady()
    {
        await Until(() => HasOpponent);
        while ((await Ready()).State == KyokuState.NextKyokuWait) await Task.Delay(20);
    }

    /// <summary>Gets ready and waits until the game has begun.</summary>
    public async Task Begin()
    {
        await GetReady();
        await Until(() => HasStarted);
    }

    public async Task<KyokuInit> Ready(bool requestInit = true) =>
        Game = await Line.Ready(Member.RoomId, account.Id, 0, requestInit) ?? throw new InvalidOperationException("The hub knows no such room");

    /// <summary>Waits for the own turn, plays a move such as "7g7f", "8h2b+" or "P*5e", and waits for its echo.</summary>
    public async Task Move(string move)
    {
        await Until(() => IsMyTurn);
        await Move(SfenUtil.SfenTe(Position, move, Side));
    }

    /// <summary>The same with any legal move. False when there is none.</summary>
    public async Task<bool> Move(Random dice)
    {
        await Until(() => IsMyTurn);
        if (Position.LegalMoves(Side) is not { Length: > 0 } moves) return false;
        await Move(moves[dice.Next(moves.Length)]);
        return true;
    }

    public async Task Move(GameProgram.Te move)
    {
        int turn = MoveCount + 1;
        if (!await Send(Command(move, turn))) throw new InvalidOperationException($"The hub has refused move {turn}, {move}");
        await Until(() => MoveCount >= turn);
    }

    public ReproductionAction Command(GameProgram.Te move, int turn) =>
        new(Seat) { te = new(move._from.dan, move._from.suji, move._to.dan, move._to.suji, (int)move.koma, move.promote), turn = turn };

    public Task<bool> Resign() => Send(new ReproductionAction(Seat, CommandType.Resign));

    public Task<bool> Greet(int number) => Send(new ReproductionAction(Seat, CommandType.Message) { messageId = number });

    /// <summary>When the other has asked too, <see cref="Begin"/> starts the next game.</summary>
    public Task<bool> AskRematch() => Send(new ReproductionAction(Seat, CommandType.Retry) { isRetry = true });

    public Task<bool> Send(ReproductionAction command) => Send(command.GetStringFormat());

    public Task<bool> Send(string command) => Line.Act(Member.RoomId, account.Id, 0, command);

    public Task<bool> Leave() => Line.Leave(Member.RoomId, account.Id, 0);

    /// <summary>On a new connection; if the hub takes the player back, the position is the hub's. A game that waits for the other player is not waited for.</summary>
    public async Task<ComebackResult> Comeback()
    {
        await Connect();
        var result = await Line.Comeback(account.Id, 0, Version);
        if (string.IsNullOrEmpty(result.RoomMember.RoomId)) return result;
        Member = result.RoomMember;
        var game = await Ready();
        Change(() =>
        {
            SetUp(game);
            HasStarted = true;
            // Moves may have arrived since the hub wrote its reply.
            _heard.ForEach(Follow);
        });
        await Ready(requestInit: false);
        return result;
    }

    /// <summary>Waits for the first command of a kind in this game.</summary>
    public async Task<ReproductionAction> Hear(CommandType type)
    {
        await Until(() => _heard.Exists(command => command.commandType == type));
        return Heard.First(command => command.commandType == type);
    }

    /// <summary>Waits until the hub's messages have made something true.</summary>
    public async Task Until(Func<bool> holds)
    {
        using var patience = new CancellationTokenSource(Patience);
        while (Locked(() => holds() ? null : _news.Task) is { } news)
        {
            try { await news.WaitAsync(patience.Token); }
            catch (OperationCanceledException) { throw new TimeoutException($"{account.Name} has waited in vain after {MoveCount} moves", _line?.Trouble); }
        }
    }

    public async Task Connect()
    {
        await DisposeAsync();
        Change(_heard.Clear);
        var stream = await account.Stream(Hub);
        _line = new RoomHubClient(this, stream.ResponseStream.ReadAllAsync(), stream.RequestStream.WriteAsync, stream);
    }

    /// <summary>Cuts the line without a word. The player can come back afterwards.</summary>
    public ValueTask DisposeAsync() => _line?.DisposeAsync() ?? default;

    void IRoomHubReceiver.OnJoin(JoinResponse response) => Change(() => SetUp(response.KyokuInit!));

    void IRoomHubReceiver.OnResult(ResultResponse response) => Change(() => OpponentHasLeft = true);

    void IRoomHubReceiver.OnCheckAlive()
    {
        Change(() => AliveChecks++);
        _ = _line?.CheckAlive(account.Id, 0).ContinueWith(static reply => reply.Exception, TaskScheduler.Default);
    }

    void IRoomHubReceiver.OnAct(ActResponse response) => Change(() =>
    {
        HasStarted |= response.Members!.All(static member => member.gameStatus!.connectType == ConnectType.Ready);
        foreach (string? text in response.CommandList!)
        {
            var command = new ReproductionAction();
            command.SetStringFormat(text);
            Hearing?.Invoke(command);
            _heard.Add(command);
            Follow(command);
        }
        if (_heard.Where(static command => command.isRetry).DistinctBy(static command => command.playerIndex).Count() < Define.MemberMax) return;
        _heard.Clear();
        Game!.ReproductionKyokuData = "";
        SetUp(Game);
    });

    private JoinRequest Request => new(account.Id, 0, Version, 999999, account.Name, Define.NoFriend, "0_99", 0, 0, 0, 0, 30, 0);

    private async Task Join(JoinRequest request)
    {
        await Connect();
        Change(() => Game = null);
        Member = (await Line.Join(request)).RoomMember;
        await Until(() => Game is not null);
    }

    private void SetUp(KyokuInit game)
    {
        (Game, HasStarted, OpponentHasLeft, _position) = (game, false, false, new GameProgram(game.Teai).kyokumen);
        _moves = KifuUtility.StringToLegalKifu(game.ReproductionKyokuData ?? "", _position);
        foreach (var (turn, played) in _moves.Index())
        {
            var move = played;
            _position.Move(turn & 1, ref move);
        }
    }

    private void Follow(ReproductionAction command)
    {
        if (command is not { commandType: CommandType.Te, error: 0, te: var te } || command.turn != _moves.Count + 1) return;
        var move = new GameProgram.Te(new(te.FromDan, te.FromSuji), new(te.ToDan, te.ToSuji), (KOMAINF)te.Koma, te.Promote);
        _position.Move(_moves.Count & 1, ref move);
        _moves.Add(move);
    }

    private T Locked<T>(Func<T> read)
    {
        lock (_gate) return read();
    }

    private void Change(Action change)
    {
        lock (_gate)
        {
            change();
            _news.SetResult();
            _news = new(TaskCreationOptions.RunContinuationsAsynchronously);
        }
    }
}
