/*
 * Draws one crowded page of widgets five times, to show them on each ground and in each language.
 * Build lays out the page and takes its words by index from one of the three text arrays. Japanese
 * appears on all three grounds, English on washi and Chinese on ai. A change to the layout
 * therefore shows on all five pages, and a change to the order of the words has to be made in
 * every array.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>What lies on the three grounds and on paper over them, in each language once.</summary>
public class BackgroundSheet : IGallerySheet
{
    /// <summary>
    /// Build finds these by position, so an entry means the same thing in all three arrays: 0 is
    /// the header, 11 to 13 the rows of the card, 14 to 16 the tiles, 17 to 22 the buttons, 23 the
    /// player and 25 the balloon. A word inserted in the middle would shift everything after it.
    /// </summary>
    public static readonly string[] Japanese =
    [
        "対局の準備", "コンピュータ", "オンライン", "手番", "先手", "後手", "振り駒", "オンライン対局", "いま 24人", "今日の詰将棋", "12月26日",
        "効果音", "音楽の大きさ", "評価ゲージ", "棋譜再生", "成績", "設定", "対局開始", "もう一局", "やめる", "待った", "ヒント", "投了", "あおい", "初段",
        "この相手との成績は8勝5敗です。次は「角換わり」を試してみませんか？", "背景",
    ];

    private static readonly string[] English =
    [
        "Prepare the game", "Computer", "Online", "Who moves first", "Black", "White", "Toss for it", "Play online", "24 people now", "Problem of the day",
        "26 December", "Sound effects", "Volume of the music", "Evaluation gauge", "Replay a game", "Statistics", "Settings", "Start the game",
        "Play once more", "Leave", "Take back", "Hint", "Resign", "Margaret", "1 dan",
        "You have won 8 games against this opponent and lost 5. How about trying the bishop exchange next time?", "Background",
    ];

    private static readonly string[] Chinese =
    [
        "准备对局", "电脑", "在线", "先后手", "先手", "后手", "猜先", "在线对局", "现在24人", "今日残局", "12月26日", "音效", "音乐音量", "形势条",
        "棋谱回放", "战绩", "设置", "开始对局", "再来一局", "退出", "悔棋", "提示", "认输", "小明", "初段",
        "你与这位对手的战绩是8胜5负。下一局要不要试试“角交换”？", "背景",
    ];

    public IEnumerable<GalleryPage> Pages =>
    [
        new("background-washi", canvas => ComponentsStage.Draw(canvas, page => Build(page, Japanese))),
        new("background-ai", canvas => ComponentsStage.Draw(canvas, page => Build(page, Japanese), GroundStyle.Ai)),
        new("background-urushi", canvas => ComponentsStage.Draw(canvas, page => Build(page, Japanese), GroundStyle.Urushi)),
        new("background-english", canvas => ComponentsStage.Draw(canvas, page => Build(page, English), GroundStyle.Washi, TextLanguage.English)),
        new("background-chinese", canvas => ComponentsStage.Draw(canvas, page => Build(page, Chinese), GroundStyle.Ai, TextLanguage.Chinese)),
    ];

    /// <summary>
    /// The array needs at least 26 entries, as index 25 is the highest one read. The page is 720
    /// wide with a margin of 32, so full rows run from 32 to 688.
    /// </summary>
    public static void Build(Node page, string[] text)
    {
        // The ground goes in first so that everything added later lies over it.
        page.Add(new UiGround());
        page.Add(new UiHeader(text[0], Icon.Help));
        page.Add(new UiTabs(32, 108, 656, 72, [text[1], text[2]], size: 26));
        page.Add(new UiSection(32, 214, text[3], text[24]));
        page.Add(new UiSegmented(32, 238, 436, 72, [text[4], text[5], text[6]]));
        page.Add(new UiDropDown(484, 238, 204, 72, [text[6]]));
        page.Add(new UiHeroCard(32, 330, 320, 176, text[7], text[8], PieceCode.Rook, HeroColour.Ai) { Turn = 12 });
        page.Add(new UiHeroCard(368, 330, 320, 176, text[9], text[10], PieceCode.Pawn + 8) { Turn = -8 });
        page.Add(new UiBadge(666, 336, "3"));
        var card = page.Add(new UiCard(32, 526, 656, 232, 18));
        Icon[] icons = [Icon.Sound, Icon.Bell, Icon.Chart];
        // Three rows of 77 make 231 and fill the card's height of 232. Only the second and third
        // have a line, so none is drawn along the card's top edge.
        for (int i = 0; i < 3; i++) card.Add(new UiRow(0, i * 77, 656, text[11 + i], "", 77) { Icon = icons[i], Chevron = false, Line = i > 0 });
        // Positions here count from the card's corner, not the page's. The heights 38, 116 and 193
        // are the middles of the three rows, rounded.
        card.Add(new UiToggle(560, 38, on: true));
        card.Add(new UiSlider(366, 116, 250, .6f));
        card.Add(new UiToggle(560, 193));
        var tiles = new UiButton[3];
        // Tiles 208 wide at steps of 224 leave gaps of 16, and the last ends at 32 + 448 + 208 =
        // 688, on the right margin.
        for (int i = 0; i < 3; i++) tiles[i] = page.Add(new UiTile(32 + i * 224, 774, 208, 94, text[14 + i], icons[i]));
        // The size is shared over the whole group, so this has to wait until all three tiles
        // exist.
        UiButton.ShareSize(tiles);
        page.Add(new UiPlate(32, 884, second: false)
        {
            Player = text[23],
            Level = text[24],
            Side = text[4],
            Clock = "09:41",
            ToMove = true,
            Avatar = (canvas, box) => PieceArt.Draw(canvas, PieceStyle.Japanese, PieceCode.King, box.MidX, box.MidY, 76),
        });
        page.Add(new UiBalloon(332, 884, 356, 116, text[25], size: 18));
        page.Add(new UiSlider(50, 1036, 280, .4f));
        page.Add(new UiProgress(368, 1030, 320, value: .6f));
        page.Add(new UiPageDots(360, 1068, 5, 1));
        page.Add(new UiButton(32, 1086, 320, 84, text[17], ButtonKind.Primary, Icon.Play));
        page.Add(new UiButton(368, 1086, 152, 84, text[18]));
        page.Add(new UiButton(536, 1086, 152, 84, text[19], ButtonKind.Quiet));
        // The buttons are collected in an array first because they are needed twice: to be added
        // to the page and then to share one size.
        UiButton[] tools = [new(32, 1182, 208, 72, text[20], icon: Icon.Undo), new(256, 1182, 208, 72, text[21], icon: Icon.Hint), new(480, 1182, 208, 72, text[22], ButtonKind.Danger, Icon.Flag)];
        foreach (var tool in tools) page.Add(tool);
        UiButton.ShareSize(tools);
    }
}
