/*
 * Measures drawing of one crowded page without a window, once for each ground style. Each round
 * builds a fresh headless game, fills its persistent node with widgets and times repeated draws on
 * a 720 by 1280 canvas.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Bench;

/// <summary>Draws a screen that is fuller of widgets than any of the game's.</summary>
internal sealed class WidgetsBenchmark : IBenchmark
{
    public string Name => "widgets";

    public void Run()
    {
        foreach (var ground in Enum.GetValues<GroundStyle>())
        {
            Console.WriteLine(ground);
            using var game = new Headless(new SceneRegistry());
            Ground.Style = ground;
            Build(game.App.Persistent);
            game.Wait(1);
            DrawingTimer.Measure(canvas => game.App.Draw(canvas, 720, 1280));
        }
    }

    private static void Build(Node page)
    {
        page.Add(new UiGround());
        page.Add(new UiHeader("設定", Icon.Help));
        page.Add(new UiTabs(32, 108, 656, 72, ["コンピュータ", "オンライン", "棋譜"]));
        page.Add(new UiSegmented(32, 190, 436, 72, ["先手", "後手", "振り駒"]));
        page.Add(new UiDropDown(484, 190, 204, 72, ["平手"]));
        page.Add(new UiHeroCard(32, 276, 320, 176, "オンライン対局", "いま 24人", PieceCode.Rook, HeroColour.Ai));
        page.Add(new UiHeroCard(368, 276, 320, 176, "今日の詰将棋", "12月26日", PieceCode.Pawn));
        var card = page.Add(new UiCard(32, 466, 656, 252));
        // Three rows of 84 fill the card's height of 252 exactly.
        for (int i = 0; i < 3; i++) card.Add(new UiRow(0, i * 84, 656, "効果音と音楽", "初段 · 1542") { Icon = Icon.Sound, Badge = "12" });
        // Three columns 224 apart and five rows 92 apart. The last tile starts at (480, 1100) and
        // ends at y 1184, just above the controls below.
        for (int i = 0; i < 15; i++) page.Add(new UiTile(32 + i % 3 * 224, 732 + i / 3 * 92, 208, 84, "棋譜再生", Icon.Play));
        page.Add(new UiSlider(50, 1210, 280, .4f));
        page.Add(new UiToggle(612, 1210, on: true));
        page.Add(new UiProgress(368, 1204, 220, value: .6f));
    }
}
