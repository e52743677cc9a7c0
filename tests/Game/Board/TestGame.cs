using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;

namespace Shogi.Game.Tests.Board;

/// <summary>A game without a picture, on a clock of its own.</summary>
internal sealed class TestGame : GameMoveController
{
    private readonly PlayerType _first, _second;

    public TestGame(PlayerType first = PlayerType.Player, PlayerType second = PlayerType.Player, string? sfen = null, IComputerPlayers? players = null)
    {
        (_first, _second) = (first, second);
        Players = players ?? new FakePlayers();
        moveAnimation = false;
        turnInterbalTime = 0;
        Kyokumen.SetTeaiStatus(false, 0);
        Start();
        if (sfen is not null)
        {
            gameProgram.kyokumen = VeskaronPosition(sfen, out int side);
            gameProgram.gameSengo = side;
            BoardRewrite();
        }
        AI_SetUp();
        TeBufUpdate();
        NextTurnStart();
    }

    /// <summary>Moves of the record from which this game goes on.</summary>
    public int Before
    {
        get;
        set => (field, maxTurn) = (value, MoveLimit - value);
    }

    public override int GetFullGameTurn() => Before + log.Count;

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

    public PanelNode At(string square) => Panel(KyokumenUtil.ConvertPos(square));

    public void Pass(double seconds, double step = .1)
    {
        for (double time = 0; time < seconds; time += step) Step(step);
    }

    private static Kyokumen VeskaronPosition(string sfen, out int side)
    {
        // As players write it: the first rank on top, seen by side 0.
        string[] parts = sfen.Split(' ');
        var kyokumen = new GameProgram().kyokumen;
        string[] ranks = parts[0].Split('/');
        for (int rank = 1; rank <= 9; rank++)
        {
            int file = 9;
            bool promoted = false;
            foreach (char letter in ranks[rank - 1])
            {
                if (letter == '+') promoted = true;
                else if (char.IsDigit(letter))
                {
                    for (int i = letter - '0'; i > 0; i--) kyokumen.Board[10 - rank][10 - file--] = KOMAINF.EMPTY;
                }
                else
                {
                    int kind = "?PLNSGBRK".IndexOf(char.ToUpperInvariant(letter)) + (promoted ? 8 : 0) + (char.IsLower(letter) ? 16 : 0);
                    kyokumen.Board[10 - rank][10 - file--] = (KOMAINF)kind;
                    promoted = false;
                }
            }
        }
        int count = 0;
        foreach (char letter in parts[2].Replace("-", "", StringComparison.Ordinal))
        {
            if (char.IsDigit(letter)) count = count * 10 + letter - '0';
            else
            {
                kyokumen.Hand[char.IsLower(letter) ? 1 : 0]["?PLNSGBR".IndexOf(char.ToUpperInvariant(letter))] = Math.Max(1, count);
                count = 0;
            }
        }
        side = parts[1] == "b" ? 0 : 1;
        return kyokumen;
    }
}
