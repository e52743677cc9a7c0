using Shogi.Game.Ui;

namespace Shogi.Game.Avatars;

/// <summary>A frame for the player's card.</summary>
/// <param name="index">The online rank from which it is earned.</param>
/// <param name="getType">0 when it is earned by rank.</param>
public sealed class BattleCardData(int id, int index, string spriteName, string rankJp, string rankEn, int getType)
{
    public int Id => id;
    public int Index => index;
    public string SpriteName => spriteName;
    public string RankJp => rankJp;
    public string RankEn => rankEn;
    public new int GetType => getType;

    public string Rank => Language.Pick(RankJp, RankEn, RankEn);
}
