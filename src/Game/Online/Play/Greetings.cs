using System.Collections;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>
/// Three fixed greetings are all that players can say to each other, each once in a game. The first opens a game, the other two close it.
/// Among strangers the server may have them said for an opponent who keeps silent.
/// </summary>
public sealed class Greetings(OnlineGameController game)
{
    public const int Count = 3;

    private const int Opening = 0, Closing = 1;

    private static readonly string[] Keys = ["309", "310", "311"];

    private readonly bool[] _sent = new bool[Count];
    private bool _opened, _closed;
    private int? _early;

    /// <summary>The player has said a greeting.</summary>
    public event Action<int>? Said;

    /// <summary>The opponent has.</summary>
    public event Action<int>? Heard;

    /// <summary>At the table there is greeting only until the player's first move.</summary>
    public bool AreOffered => game.Phase == MatchPhase.Playing && !game.netWorkFirstMoved;

    public static TextSource Words(int greeting) => Localization.Label(Keys[greeting]);

    public bool IsSent(int greeting) => _sent[greeting];

    public void Say(int greeting)
    {
        if (_sent[greeting]) return;
        _sent[greeting] = true;
        game.Match.SetGreeting(greeting);
        Said?.Invoke(greeting);
        game.Touch();
    }

    public void Hear(int greeting)
    {
        if (game.Phase < MatchPhase.Playing)
        {
            _early = greeting;
            return;
        }
        if (greeting == Opening && _opened) return;
        if (greeting == Opening) _opened = true;
        else _closed = true;
        Heard?.Invoke(greeting);
    }

    /// <summary>The players have been introduced.</summary>
    public void Open()
    {
        if (_early is { } greeting) Hear(greeting);
        game.Run(SayForOpponent(Opening, 5, ServerSave.GreetingStartPercent, () => !game.gameEnd));
    }

    /// <summary>The game is over.</summary>
    public void Close() => game.Run(SayForOpponent(Closing, 10, ServerSave.GreetingEndPercent, () => !_closed && game.Rematch.State != Rematch.Stand.Gone));

    private IEnumerator SayForOpponent(int greeting, double earliest, int percent, Func<bool> isDue)
    {
        if (game.FriendMode || game.comebacked || RandomProvider.GetThreadRandom().Next(100) >= percent) yield break;
        yield return Wait.Seconds(earliest + 5 * RandomProvider.GetThreadRandom().NextDouble());
        if (isDue()) Hear(greeting);
    }
}
