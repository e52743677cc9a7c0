/*
 * Gives each gain, use or video a number for reports, with one enum for each kind of thing. The
 * numbers belong to their own enum: Gift is 10 for diamonds but 8 for sakin, so a value must not
 * be cast from one enum to another. The two title lists are read by number, which is why they hold
 * empty texts where a number has no member.
 */
namespace Shogi.Game.Backend;

// The codes by which reports tell what something was for. They are stored at the server: never renumber one.
public static partial class GameHistory
{
    /// <summary>
    /// A new member needs its title at the same index of DiamondUseTitleArray. The list ends at
    /// index 14, so a 15 without a title would be out of range.
    /// </summary>
    public enum DiamondUseType
    {
        Hint = 1, TsumiAnswer = 2, KifuExtend = 3, Zevovu = 4, Avatar = 6, SetAvatar = 7, TryAvatar = 8, ContinueInStackShogi = 9, PlayStackShogi = 10,
        Gacha = 11, Matta = 12, TsumeMatta = 13, EventBoxExchange = 14,
    }

    public enum DiamondGetType
    {
        LoginBonus = 3, Divine = 4, DivineVideo = 5, SakinExchange = 6, Event = 7, Gift = 10, EventVideo = 11, ShishiodoshiEvent = 12, ShishiodoshiEndLap = 13,
        BeginnerMission = 14, DailyMission = 15, CupEvent = 16,
    }

    /// <summary>
    /// Number 3 has no member, and VideoTitleArray keeps an empty text there so that Hint still
    /// finds its title at 4.
    /// </summary>
    public enum VideoType
    {
        Omikuji = 1, Matta = 2, Hint = 4, Event = 5, Furikoma = 6, ContinueInStackShogi = 7, PlayStackShogi = 8, TsumeAnswer = 9, DoubleShishiodoshiReward = 10,
        FreeGacha = 11, DailyMission = 12, TsumeMatta = 13,
    }

    /// <summary>
    /// What a video gave, not what it was watched for: Furikoma is 3 here but 6 in VideoType. Gold
    /// is 0, so a value never set reads as Gold.
    /// </summary>
    public enum VideoGetType
    {
        Gold = 0, Sakin = 1, Zevovu = 2, Furikoma = 3, Hint = 4,
    }

    public enum AvatarGetType
    {
        Buy = 0, SetBuy = 1, Try = 2, Gacha = 4, RevolutionBonus = 5, BeginnerMission = 6,
    }

    public enum SakinGetType
    {
        LoginBonus = 1, TagLike = 2, Calendar = 3, Divine = 4, DivineVideo = 5, Event = 6, Gift = 8, EventVideo = 9, Komaochi = 10, ShishiodoshiEvent = 11,
        ShishiodoshiEndLap = 12, BeginnerMission = 13, DailyMissionEasy = 14, DailyMissionDifficult = 15,
    }

    public enum SakinUseType
    {
        SakinExchange = 1,
    }

    public enum ZevovuGetType
    {
        BuyNormal = 1, Event = 2, OnlineUseReturn = 3, Gift = 4, EventVideo = 5, Gacha = 6, RevolutionBonus = 7, ShishiodoshiEndLap = 8, BeginnerMission = 9,
        TransiteGachaTicket = 10,
    }

    /// <summary>
    /// Gains and uses are numbered apart: 1 is OnlineBattle here and BuyNormal in ZevovuGetType.
    /// </summary>
    public enum ZevovuUseType
    {
        OnlineBattle = 1,
    }

    public enum AvatarTicketGetType
    {
        Furikoma = 1, Gift = 2, ShishiodoshiEvent = 3, ShishiodoshiEndLap = 4, BeginnerMission = 6,
    }

    /// <summary>
    /// The only member is 2, so a default value of 0 names no member.
    /// </summary>
    public enum GachaTicketGetType
    {
        Gift = 2,
    }

    public enum TsumeNavigationType
    {
        Home = 0, NormalBattle = 1, BeginnerMission = 2, DailyMission = 3, Divine = 4,
    }

    /// <summary>By DiamondUseType.</summary>
    public static IReadOnlyList<string> DiamondUseTitleArray { get; } =
    [
        "", "ヒント", "詰め解答", "棋譜拡張", "ゼヴォヴ", "", "アバター購入", "セットアバター購入", "試着アバター購入", "重ね将棋コンティニュー", "重ね将棋プレイ",
        "ガチャ", "待った", "詰将棋待った", "引き出し交換",
    ];

    /// <summary>By VideoType.</summary>
    public static IReadOnlyList<string> VideoTitleArray { get; } =
    [
        "", "おみくじ", "待った", "", "ヒント", "イベント報酬2倍", "振り駒", "重ね将棋コンティニュー", "重ね将棋プレイ", "詰め将棋解答", "ししおどし資材2倍",
        "ガチャ", "デイリーミッション", "詰将棋待った",
    ];
}
