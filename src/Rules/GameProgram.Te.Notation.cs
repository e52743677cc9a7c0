namespace Shogi.Rules;

public partial class GameProgram
{
    public partial struct Te
    {
        private const string NoMove = "合法な指し手がありません";

        /// <summary>A full-width digit, empty outside 1..9.</summary>
        public static string Zenkaku(int n) => n is >= 1 and <= 9 ? ((char)('０' + n)).ToString() : "";

        /// <summary>The move as players write it, for hints, mates and review.</summary>
        /// <param name="sengo">1 when side 0 moves, 0 when side 1 does.</param>
        /// <param name="kyokumen">Not consulted.</param>
        /// <param name="moves">The legal moves before this one, which tell whether two like pieces could go there.</param>
        /// <param name="count">How many of them there are.</param>
        /// <param name="lastTo">Where the previous move ended.</param>
        public readonly string PrintKifuForSNS(
            int sengo, Kyokumen? kyokumen, IReadOnlyList<Te> moves, int count, Pos lastTo)
        {
            if (_to.dan == 0) { return NoMove; }
            var side = sengo != 0 ? "▲" : "△";
            var square = lastTo == _to ? "同" : $"{10 - _to.suji}{danStrings[10 - _to.dan]}";
            string ending;
            if (_from == default) { ending = "打"; }
            else
            {
                ending = WhichOfLikePieces(moves, count);
                if (promote && koma is not (KOMAINF.TO or KOMAINF.NY or KOMAINF.NK or KOMAINF.NG)) { ending += "成"; }
            }
            return side + square + PieceName() + ending;
        }

        /// <summary>The move text of a line in a KIF file.</summary>
        /// <param name="sengo">Not consulted, nor are moves and count.</param>
        /// <param name="promoted">Whether the piece promotes with this very move.</param>
        /// <param name="isHirate">False for a handicap game, whose giver sits on top in these files.</param>
        public readonly string PrintOnly(
            int sengo, IReadOnlyList<Te>? moves, int count, Pos lastTo, bool promoted, bool isHirate)
        {
            if (_to.dan == 0) { return NoMove; }
            var (file, rank) = isHirate ? (10 - _to.suji, 10 - _to.dan) : (_to.suji, _to.dan);
            var square = lastTo == _to ? "同　" : Zenkaku(file) + danStrings[rank];
            var king = defaultType[(int)koma] == KOMAINF.OU;
            var piece = promoted && !king ? Kyokumen.komaGameStr[(int)defaultType[(int)koma]] : PieceName();
            return square + piece + (_from == default ? "打" : promoted && !king ? "成" : "");
        }

        /// <summary>The six-character record form, with the piece as it is after the move.</summary>
        public readonly string PrintData()
        {
            var after = promote && ((int)koma & 15) < 8 ? koma + 8 : koma;
            var name = KyokumenUtil.Name(after);
            // The empty move has no piece, but must keep its place in a record.
            return $"{Digits(_from)}{Digits(_to)}{(name.IsEmpty ? "FU" : name)}";
        }

        private static string Digits(Pos square) => square == default ? "00" : $"{10 - square.suji}{10 - square.dan}";

        private readonly string PieceName() => koma is KOMAINF.NY or KOMAINF.NK or KOMAINF.NG
            ? "成" + Kyokumen.komaGameStr[(int)koma - 8]
            : Kyokumen.komaGameStr[(int)koma];

        /// <summary>左, 右 or 直 when another piece of the kind could make this move.</summary>
        private readonly string WhichOfLikePieces(IReadOnlyList<Te> moves, int count)
        {
            var others = 0;
            Pos first = default;
            bool sameFile = false, sameRank = false;
            for (var i = 0; i < count; i++)
            {
                var other = moves[i];
                if (other.koma != koma || other._to != _to || other._from == _from) { continue; }
                if (others++ == 0) { first = other._from; }
                sameFile |= other._from.suji == _from.suji;
                sameRank |= other._from.dan == _from.dan;
            }
            if (others == 0) { return ""; }

            // As the mover sees it: forwards and to the right.
            var view = koma < KOMAINF.ENEMY ? 1 : -1;
            var straight = (_to.dan - _from.dan) * view >= 1 && _to.suji == _from.suji;
            var isLeftOfFirst = (_from.suji - first.suji) * view < 0;
            if (defaultType[(int)koma] is KOMAINF.KA or KOMAINF.HI)
            {
                return first.dan != _from.dan ? "" : isLeftOfFirst ? "左" : "右";
            }
            if (straight) { return "直"; }
            if (others == 1) { return first.dan != _from.dan ? "" : isLeftOfFirst ? "左" : "右"; }
            if (sameFile && !sameRank) { return ""; }
            return (_to.suji - _from.suji) * view <= 0 ? "右" : "左";
        }
    }
}
