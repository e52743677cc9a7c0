using Shogi.Wire;

namespace Shogi.Game.Online;

/// <summary>Commands leave one a frame. A later one takes the place of one that still waits, unless that is a move or a resignation.</summary>
internal sealed class Outbox
{
    private readonly List<ReproductionAction> _waiting = [];

    public static bool Matters(ReproductionAction command) => command.commandType is CommandType.Te or CommandType.Resign;

    public void Put(ReproductionAction command)
    {
        _waiting.RemoveAll(static earlier => !Matters(earlier));
        _waiting.Add(command);
    }

    public ReproductionAction? Take()
    {
        if (_waiting is not [var first, ..]) return null;
        _waiting.RemoveAt(0);
        return first;
    }

    public void Clear() => _waiting.Clear();
}
