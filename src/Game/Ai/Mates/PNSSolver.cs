using System.Globalization;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.AI;

/// <summary>
/// Looks for a forced mate by proof numbers: it always goes on at the position that would settle the question soonest.
/// What it finds is a mate within the limit, not always the shortest.
/// </summary>
public sealed class PNSSolver : CheckmateExplorer
{
    /// <summary>The number that stands for "cannot be shown".</summary>
    private const int inf = 100000000;

    /// <summary>More nodes than this are given back before the next search.</summary>
    private const int KeptNodes = 1 << 16;

    private Node[] nodes = [];
    private int _count;
    private Kyokumen currentKyokumen = new();
    private int currentSengo;
    private int depthMax = 5;

    /// <summary>A search that needs more nodes ends without a mate.</summary>
    public int nodesMax { get; set; } = 1000000;

    private enum NodeType : byte
    {
        AND,
        OR,
    }

    private enum NodeState : byte
    {
        Proven,
        Disproven,
        Unknown,
    }

    public override int ComputeCheckmate(int sengo, Kyokumen k, int depthMax, ref int countVal, int depth, bool onRoot)
    {
        if (depthMax % 2 == 0) depthMax--;
        if (depthMax < 1 || !PNS(k, sengo, depthMax)) return 0;
        var line = GetCheckmateProcedure();
        firstTe = line[0];
        if (line.Count > 1) secondTe = line[1];
        return line.Count;
    }

    /// <summary>Whether the side to move mates within the limit.</summary>
    public bool PNS(Kyokumen k, int sengo, int depthMax)
    {
        Init();
        (currentKyokumen, currentSengo, this.depthMax) = (k, sengo, depthMax);
        Append(new Node(NodeType.OR, -1, default, 0));
        Evaluate(0, true);
        SetProofAndDisproofNumbers(0);
        var current = 0;
        while (nodes[0].proof != 0 && nodes[0].disproof != 0 && _count <= nodesMax && !Cancelled.IsCancellationRequested)
        {
            if (!SelectMostProvingNode(ref current))
            {
                Log.Error("error!!!!!!!!!!!!!!!!!!!!!!!!");
                break;
            }
            ExpandNode(current);
            current = UpdateAncestors(current, 0);
        }
        for (; current != 0; current = nodes[current].parent) Back(current);
        return nodes[0].proof == 0;
    }

    /// <summary>The moves of the mate that the last search proved.</summary>
    public List<GameProgram.Te> GetCheckmateProcedure()
    {
        var line = new List<GameProgram.Te>();
        for (var v = _count == 0 ? -1 : nodes[0].provenChild; v != -1; v = nodes[v].provenChild) line.Add(nodes[v].te);
        return line;
    }

    /// <summary>The size of the last search.</summary>
    public int GetNodesCount() => _count;

    /// <summary>Writes the last search to the log, for people who look for a fault.</summary>
    public void PrintNodes()
    {
        for (var v = 0; v < _count; v++)
        {
            var node = nodes[v];
            Log.Info(string.Create(CultureInfo.InvariantCulture,
                $"{v}: {node.te.PrintData()}, parent: {node.parent}, depth: {node.depth}, ({node.proof}, {node.disproof})"));
        }
    }

    private void Init()
    {
        if (nodes.Length is 0 or > KeptNodes) nodes = new Node[1024];
        _count = 0;
    }

    private void Append(Node node)
    {
        if (_count == nodes.Length) Array.Resize(ref nodes, Math.Max(_count + 1, Math.Min(_count * 2, nodesMax + Kyokumen.MoveBufferSize)));
        nodes[_count++] = node;
    }

    private void Evaluate(int v, bool virtualExpand)
    {
        var node = nodes[v];
        if (node.type == NodeType.OR)
        {
            var checks = currentKyokumen.MakeOute(currentSengo);
            if (checks.Count == 0) nodes[v].value = NodeState.Disproven;
            if (!virtualExpand || node.childCount > 0) return;
            var first = _count;
            foreach (var te in checks)
            {
                if (!IsKnown(te, first)) Append(new Node(NodeType.AND, v, te, node.depth + 1));
            }
            nodes[v].SetChildren(first, _count - first);
            return;
        }

        var replies = LegalMoves(currentSengo, currentKyokumen, 0);
        if (replies.Length == 0)
        {
            nodes[v].value = NodeState.Proven;
            nodes[v].provenDepth = node.depth;
        }
        else if (node.depth == depthMax) nodes[v].value = NodeState.Disproven;
        if (!virtualExpand || node.childCount > 0) return;
        var start = _count;
        foreach (var te in replies) Append(new Node(NodeType.OR, v, te, node.depth + 1));
        nodes[v].SetChildren(start, replies.Length);
    }

    /// <summary>Whether a move is already among the nodes from one on.</summary>
    private bool IsKnown(GameProgram.Te te, int first)
    {
        for (var v = first; v < _count; v++)
        {
            if (nodes[v].te == te) return true;
        }
        return false;
    }

    private void SetProofAndDisproofNumbers(int v)
    {
        ref var node = ref nodes[v];
        if (!node.expanded)
        {
            (node.proof, node.disproof) = node.value switch
            {
                NodeState.Proven => (0, inf),
                NodeState.Disproven => (inf, 0),
                _ => (node.childCount, node.childCount),
            };
            return;
        }

        int least = inf, sum = 0;
        for (var c = node.firstChild; c < node.firstChild + node.childCount; c++)
        {
            ref var child = ref nodes[c];
            var (own, others) = node.type == NodeType.OR ? (child.proof, child.disproof) : (child.disproof, child.proof);
            least = Math.Min(least, own);
            sum = Math.Min(inf, sum + others);
            // The defender takes the line that first reached the longest mate, the attacker the last one that is proved.
            if (node.type == NodeType.OR ? child.proof != 0 : child.provenDepth <= node.provenDepth) continue;
            (node.provenDepth, node.provenChild) = (child.provenDepth, c);
        }
        (node.proof, node.disproof) = node.type == NodeType.OR ? (least, sum) : (sum, least);
    }

    /// <summary>Goes down from a node, whose moves are made, to the one to expand next; false when no child is left to go to.</summary>
    private bool SelectMostProvingNode(ref int v)
    {
        while (nodes[v].expanded)
        {
            var node = nodes[v];
            int best = -1, least = inf;
            for (var c = node.firstChild; c < node.firstChild + node.childCount; c++)
            {
                var number = node.type == NodeType.OR ? nodes[c].proof : nodes[c].disproof;
                if (number < least) (best, least) = (c, number);
            }
            if (best < 0) return false;
            Move(best);
            v = best;
        }
        return true;
    }

    private void ExpandNode(int v)
    {
        var (type, first, count) = (nodes[v].type, nodes[v].firstChild, nodes[v].childCount);
        for (var c = first; c < first + count; c++)
        {
            Move(c);
            Evaluate(c, nodes[c].depth <= depthMax - 1);
            Back(c);
            SetProofAndDisproofNumbers(c);
            if ((type == NodeType.OR ? nodes[c].proof : nodes[c].disproof) == 0) break;
        }
        nodes[v].expanded = true;
    }

    /// <summary>Carries new numbers up as far as they change anything, and returns where the next search goes on.</summary>
    private int UpdateAncestors(int v, int root)
    {
        while (v != root)
        {
            var (proof, disproof) = (nodes[v].proof, nodes[v].disproof);
            SetProofAndDisproofNumbers(v);
            if (nodes[v].proof == proof && nodes[v].disproof == disproof) return v;
            Back(v);
            v = nodes[v].parent;
        }
        SetProofAndDisproofNumbers(root);
        return root;
    }

    private void Move(int v)
    {
        nodes[v].te.capure = currentKyokumen.Move(currentSengo, ref nodes[v].te);
        currentSengo = 1 - currentSengo;
    }

    private void Back(int v)
    {
        currentSengo = 1 - currentSengo;
        currentKyokumen.Back(currentSengo, nodes[v].te);
    }

    /// <summary>A position of the search. Its children stand next to each other.</summary>
    private struct Node(NodeType type, int parent, GameProgram.Te te, int depth)
    {
        public bool expanded;
        public NodeType type = type;
        public NodeState value = NodeState.Unknown;
        public int proof = 1;
        public int disproof = 1;
        public int firstChild;
        public int childCount;
        public int parent = parent;
        public int depth = depth;
        public GameProgram.Te te = te;
        public int provenDepth = -1;
        public int provenChild = -1;

        public void SetChildren(int first, int count) => (firstChild, childCount) = (first, count);
    }
}
