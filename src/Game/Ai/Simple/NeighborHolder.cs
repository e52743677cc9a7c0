using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>The moves of a collection of games, counted by position as its mover sees it.</summary>
public sealed class NeighborHolder
{
    public const string Collection = "books/games.txt";

    private Dictionary<ulong, List<TeElem>> hashMap = [];

    public static NeighborHolder Instance { get; } = new();

    /// <summary>The collection, one record text a line; without one the game's own serves, where it comes with the program.</summary>
    public string? bookFile { get; set; }

    /// <summary>How many of the mover's home ranks tell positions apart, besides the hands.</summary>
    public int referredHeight { get; private set; } = 9;

    public void SetReferredHeight(int height) => referredHeight = height;

    /// <summary>Builds the book for the height set. The last move of a game isn't counted.</summary>
    public void GenerateHashMap()
    {
        hashMap = [];
        var parser = new CSA1Parser(bookFile ?? (Assets.Has(Collection) ? Assets.ReadText(Collection) : ""));
        while (true)
        {
            List<GameProgram.Te> game;
            try { game = parser.ParseNextGame(); }
            catch (FormatException exception)
            {
                Log.Warning("The game collection has a line that is no game: " + exception.Message);
                continue;
            }
            if (game.Count == 0) break;
            Add(game);
        }
        foreach (var list in hashMap.Values) list.Sort(static (a, b) => b.numAppearance - a.numAppearance);
    }

    /// <summary>The moves of a position, the most played first, as the first player sees them.</summary>
    public List<TeElem> GetNeighbors(Kyokumen kyokumen, int turn) => hashMap.GetValueOrDefault(GetHashKey(kyokumen, turn)) ?? [];

    /// <summary>The book's moves that can be played in a position, as the position has them.</summary>
    public List<GameProgram.Te> GetLegalNeighbors(Kyokumen kyokumen, int turn)
    {
        var moves = new List<GameProgram.Te>();
        foreach (var element in GetNeighbors(kyokumen, turn))
        {
            var te = element.te;
            if (turn == 1) te.Reverse();
            if (kyokumen.TryFindLegal(turn, te, out var legal)) moves.Add(legal);
        }
        return moves;
    }

    public ulong GetHashKey(Kyokumen kyokumen, int turn) => ZobristHashKeyGen.Instance.generate(kyokumen, turn, referredHeight);

    private void Add(List<GameProgram.Te> game)
    {
        var position = new Kyokumen();
        position.InitLayout();
        for (var i = 0; i < game.Count - 1; i++)
        {
            var side = i % 2;
            if (!position.TryFindLegal(side, game[i], out var te)) return;
            var key = GetHashKey(position, side);
            position.Move(side, ref te);
            if (side == 1) te.Reverse();
            if (!hashMap.TryGetValue(key, out var list)) hashMap[key] = list = [];
            if (list.Find(element => element.te == te) is { } known) known.numAppearance++;
            else list.Add(new TeElem { numAppearance = 1, te = te });
        }
    }

    public sealed class TeElem
    {
        /// <summary>How often the move was played in positions of its key.</summary>
        public int numAppearance;

        public GameProgram.Te te;
    }
}
