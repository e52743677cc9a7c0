using Shogi.Rules;

namespace Shogi.Game.Board;

public static class TeExtensions
{
    extension(GameProgram.Te te)
    {
        public bool IsDrop => te._from.dan == 0;

        /// <summary>Whoever has only this to play has lost.</summary>
        public bool IsEmpty => te._to.dan == 0;
    }
}
