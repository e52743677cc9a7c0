namespace Shogi.Game.Tsume;

/// <summary>The sets of problems: mate in 1, 3 and 5. The numbers are saved and sent.</summary>
public enum Difficulty
{
    Easy,
    Normal,
    Hard,

    /// <summary>Has no problems.</summary>
    Master,
}
