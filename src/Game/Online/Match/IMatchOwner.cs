using Shogi.Rules;

namespace Shogi.Game.Online;

/// <summary>Whoever has started a match: brings the screens that it needs and remembers it over a restart.</summary>
public interface IMatchOwner
{
    /// <summary>Nobody else is in the room yet.</summary>
    void Alone();

    /// <summary>A game, new or restored, needs a new screen, which calls <see cref="Match.Attach"/>.</summary>
    void NeedsScreen();

    /// <summary>The game runs, for the first time or again.</summary>
    void Started();

    /// <summary>The hub has passed on a move of the opponent that it flags or that doesn't fit; the game is being fetched anew.</summary>
    void OutOfStep(KOMAINF koma);

    /// <summary>The match has closed itself.</summary>
    void Failed(MatchEnd why);
}
