using System.Collections;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Help;

/// <summary>A board with one piece on it, which shows where it can go and goes there when asked.</summary>
public sealed class HelpGameController : GameControllerBase
{
    private const double Rest = .6;

    private static readonly GameProgram.Pos Centre = new(5, 5);

    private GameProgram.Pos _place;
    private Routine? _returning;

    public KOMAINF selectKomaType { get; private set; }

    public override BoardKind Kind => BoardKind.Inset;

    public override void PlayerTypeInitialize() => Array.Fill(playerTypes, PlayerType.Player);

    public void SelectKoma(KOMAINF code)
    {
        EndSlide();
        selectKomaType = code;
        Put(Centre);
    }

    /// <summary>Moves the piece to a marked square. It stays the piece it is, however far it gets.</summary>
    public void Try(PanelNode target)
    {
        if (!target.goAble || animating) return;
        Slide(new GameProgram.Te(_place, target.Pos, selectKomaType, false), backwards: false, () =>
        {
            PlayPieceSound();
            Put(target.Pos);
        });
    }

    private void Put(GameProgram.Pos place)
    {
        _returning?.Stop();
        _place = place;
        var position = new Kyokumen();
        for (int dan = 1; dan <= height; dan++) Array.Fill(position.Board[dan], KOMAINF.EMPTY, 1, width);
        position.Board[place.dan][place.suji] = selectKomaType;
        ShowPosition(position);
        Panel(place).FlyAnimation(true);
        var moves = position.LegalMoves(0);
        foreach (var move in moves) Panel(move._to).GoAbleImageActiceChenge(true);
        if (moves.Length == 0) _returning = Run(Return());
    }

    /// <summary>A piece that only goes forward begins again when it has run out of board.</summary>
    private IEnumerator Return()
    {
        yield return Wait.Seconds(Rest);
        _returning = null;
        Put(Centre);
    }
}
