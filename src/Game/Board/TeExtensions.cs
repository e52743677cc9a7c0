using Shogi.Rules;

namespace Shogi.Game.Board;

public static class TeExtensions
{
    extension(GameProgram.Te te)
    {
        public bool IsDrop => te._from.dan == 0;

        /// <summary>Whoever has only this to play has lost.</summary>
        public bool IsEmpty => te._to.dan == 0;

        /// <summary>The squares as the English board names them, which counts its ranks in letters: "7g-7f", "2b-3c+" with a promotion, "5e" for a drop.</summary>
        public string Squares => te.IsDrop ? te._to.Latin : $"{te._from.Latin}-{te._to.Latin}{(te.promote ? "+" : "")}";
    }

    extension(GameProgram.Pos square)
    {
        public string Latin => $"{10 - square.suji}{(char)('a' + 9 - square.dan)}";
    }
}
