/*
 * Holds the opening names and the index of the chosen one, from which GetJosekiName builds a
 * path-like name.
 */
namespace Shogi.Game.AI;

/// <summary>Names of openings for the developers' list on the title screen.</summary>
public static class DozuziZivoJoseki
{
    public static readonly string[] JosekiStrings =
    [
        "なし", "矢倉", "カニカニ銀", "ゴキゲン中飛車(後手)", "ゴキゲン中飛車(先手)", "ひねり飛車", "ミレニアム", "横歩取り", "横歩取り８五飛",
        "角換わり", "雁木", "居飛車穴熊", "空中戦法", "穴熊", "向い飛車(先手)", "向い飛車", "左美濃", "鷺宮定跡", "三間飛車(先手)", "三間飛車",
        "四間飛車(先手)", "四間飛車", "振り飛車穴熊", "早仕掛け", "端歩突き越し", "相掛かり", "相振飛車", "中飛車(先手)", "中飛車",
        "角交換型(後手)", "角交換型(先手)", "美濃囲", "先手居飛車15", "後手居飛車15", "先手振飛車15", "後手振飛車15",
    ];

    public static int JosekiNumber { get; set; }

    public static void JosekiChange(int num) => JosekiNumber = num;

    /// <summary>
    /// JosekiNumber must be an index into JosekiStrings; one outside the list throws here, not in
    /// JosekiChange.
    /// </summary>
    public static string GetJosekiName() => "DozuziZivoJoseki/" + JosekiStrings[JosekiNumber];
}
