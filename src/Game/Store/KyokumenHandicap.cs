using Shogi.Rules;

namespace Shogi.Game.Store;

/// <summary>
/// The handicap of the game being set up, as <c>Kyokumen.TeaiConfig</c>. A board takes it over once, when it starts; what is set later
/// doesn't reach a game that is running.
/// </summary>
public static class KyokumenHandicap
{
    private static int _teai;
    private static bool _isNormalGame;

    extension(Kyokumen)
    {
        public static int TeaiConfig
        {
            get => _teai;
            set => _teai = value is >= 0 and <= Kyokumen.TeaiNameMaxCount ? value : 0;
        }

        /// <summary>The next board takes the handicap <c>TeaiConfig</c>.</summary>
        public static bool IsNormalGame => _isNormalGame;

        /// <summary>The handicap of a board that starts now.</summary>
        public static int TeaiInForce => _isNormalGame ? _teai : 0;

        /// <summary>The handicap chosen for games on this machine.</summary>
        public static int SaveTeaiConfig
        {
            get => SaveData.TeaiSetting;
            set => SaveData.TeaiSetting = value;
        }

        /// <summary>Every road to a board goes through here; screens that show the even layout pass (false, 0).</summary>
        public static void SetTeaiStatus(bool isNormal, int teai)
        {
            _isNormalGame = isNormal;
            _teai = teai is >= 0 and <= Kyokumen.TeaiNameMaxCount ? teai : 0;
        }
    }
}
