using System.Diagnostics;

namespace Shogi.Rules;

public partial class GameProgram
{
    /// <summary>
    /// One move. The generator's moves carry the piece as it was before the move and can be undone; a move read from a
    /// record text carries the piece after it, so turn it into the matching legal move first
    /// (<see cref="Kyokumen.TryFindLegal"/>).
    /// </summary>
    public partial struct Te : IEquatable<Te>
    {
        public const char arraySplit = '|';
        public const char dataSplit = ':';

        /// <summary>The origin; (0, 0) for a drop.</summary>
        public Pos _from;

        /// <summary>The destination; dan 0 makes this the empty move.</summary>
        public Pos _to;

        /// <summary>The moving piece with its owner.</summary>
        public KOMAINF koma;

        /// <summary>The captured piece, filled in when the move is made.</summary>
        public KOMAINF capure;

        public bool promote;

        public Te(Pos from, Pos to, KOMAINF koma, bool promote)
        {
            _from = from;
            _to = to;
            this.koma = koma;
            this.promote = promote;
        }

        /// <summary>Reads the six-character record form; text that cannot be read gives the empty move.</summary>
        public Te(string text, int turn)
        {
            if (TryReadRecord(text, turn, out this)) { return; }
            Trace.WriteLine("a2");
            koma = capure = KOMAINF.EFU;
        }

        /// <summary>Reads the first six characters as a record move.</summary>
        internal static bool TryReadRecord(ReadOnlySpan<char> text, int turn, out Te te)
        {
            te = default;
            if (text.Length < 6 || !TryReadSquare(text, out var from) || !TryReadSquare(text[2..], out var to)) { return false; }
            var koma = KyokumenUtil.ConvertKomaInf(text[4..6], turn);
            te = new Te(from, to, koma, KyokumenUtil.IsPromoted(koma));
            return true;
        }

        /// <summary>Reads a file and a rank digit; "00" is no square, "07" and the like are nothing.</summary>
        private static bool TryReadSquare(ReadOnlySpan<char> text, out Pos square)
        {
            square = KyokumenUtil.ConvertPos(text[0] - '0', text[1] - '0');
            return square == default || square.IsOnBoard;
        }

        /// <summary>Turns the move 180 degrees, for the other side.</summary>
        public void Reverse()
        {
            if (_from != default) { _from = KyokumenUtil.ReversePos(_from); }
            _to = KyokumenUtil.ReversePos(_to);
            koma = KyokumenUtil.SwitchOwner(koma);
            capure = KyokumenUtil.SwitchOwner(capure);
        }

        /// <summary>The captured piece takes no part: it is known only once the move is made.</summary>
        public static bool operator ==(Te a, Te b) =>
            a._from == b._from && a._to == b._to && a.koma == b.koma && a.promote == b.promote;

        public static bool operator !=(Te a, Te b) => !(a == b);

        public readonly bool Equals(Te other) => this == other;
        public override readonly bool Equals(object? obj) => obj is Te other && this == other;
        public override readonly int GetHashCode() => HashCode.Combine(_from, _to, koma, promote);
        public override readonly string ToString() => _to.dan == 0 ? "-" : PrintData();
    }
}
