namespace Shogi.Rules;

/// <summary>How a game went for one of its players, numbered as records keep it.</summary>
public enum Outcome
{
    Won,
    Lost,
    Drawn,
}
