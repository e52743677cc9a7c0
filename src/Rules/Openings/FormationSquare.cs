namespace Shogi.Rules;

/// <summary>A square of a formation and what stands on it.</summary>
public readonly record struct FormationSquare(GameProgram.Pos At, KOMAINF Piece)
{
    /// <summary>The file as players count it, from the first player's right.</summary>
    public int File => 10 - At.suji;

    /// <summary>The rank as players count it, from the far side.</summary>
    public int Rank => 10 - At.dan;

    /// <summary>The same demand where a side builds it.</summary>
    public FormationSquare For(int side) => side == 0 ? this : new(KyokumenUtil.ReversePos(At), KyokumenUtil.SwitchOwner(Piece));
}
