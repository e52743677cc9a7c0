namespace Shogi.Game.Tsume;

/// <summary>One mating problem.</summary>
/// <param name="startTurn">The length of the move log when the problem begins.</param>
/// <param name="te_num">Moves to mate.</param>
/// <param name="kifu">The position as SFEN, or a whole game that leads through it.</param>
public sealed record TumeshogiData(int id, int startTurn, int te_num, string kifu, bool isSfen);
