using Shogi.Game.AI;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.Board;

/// <summary>A game without a picture, on a clock of its own.</summary>
internal sealed class TestGame : GameMoveController
{
    private readonly PlayerType _first, _second;
    private readonly BoardKind _kind;

    public TestGame(
        PlayerType first = PlayerType.Player, PlayerType second = PlayerType.Player, string? sfen = null, IComputerPlayers? players = null,
        BoardKind kind = BoardKind.Game)
    {
        (_first, _second, _kind) = (first, second, kind);
        Players = players ?? new FakePlayers();
        moveAnimation = false;
        turnInterbalTime = 0;
        Kyokumen.SetTeaiStatus(false, 0);
        Start();
        if (sfen is not null) ShowPosition(SfenUtil.Sfen2Kyokumen(sfen, out int side), side);
        AI_SetUp();
        TeBufUpdate();
        NextTurnStart();
    }

    public override BoardKind Kind => _kind;

    public override void PlayerTypeInitialize() => (playerTypes[0], playerTypes[1]) = (_first, _second);

    /// <summary>Taps a move given by its squares, such as "77 76", or "P 55" for a drop; "+" answers the promotion question.</summary>
    public void Tap(string move)
    {
        var (from, to) = (move[..^3].Trim(), move[^2..]);
        if (move[^1] == '+') (from, to) = (move[..2], move[3..5]);
        if (from.Length == 1) InsertKoma(handPanels[gameProgram.gameSengo]["?PLNSGBR".IndexOf(from[0])]);
        else SelectNode(At(from));
        SelectNode(At(to));
        if (komaNariCheck) AnswerPromotion(move[^1] == '+');
    }

    /// <summary>Moves of the opponent that were not legal.</summary>
    public int Refused { get; private set; }

    protected override void IllegalMoveReceived(GameProgram.Te te) => Refused++;

    /// <summary>Puts the game on the usual table.</summary>
    public PlayLayout Sit(Node parent) => parent.Add(new BoardScreen(this)).Add(new PlayLayout(
        this, static () => { }, Tools.Matta(this, () => Matta()), Tools.Hint(this, () => OnShowHint()), Tools.Resign(this, Resignation), Tools.Settings(this)));

    public PanelNode At(string square) => Panel(KyokumenUtil.ConvertPos(square));

    public void Pass(double seconds, double step = .1)
    {
        for (double time = 0; time < seconds; time += step) Step(step);
    }
}
