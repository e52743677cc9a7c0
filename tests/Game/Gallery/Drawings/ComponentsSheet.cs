/*
 * Shows the widgets of the game on one page, with a grid of buttons that has a column for each
 * state. ComponentsStage.Draw calls the page's callback inside a headless game, and that callback
 * adds the ground and then one block after another from top to bottom. Buttons and Signs have
 * fixed places, while Choices and Fields are told the height at which they begin. Fields also
 * sends focus and a key to App.Current, so it works only while that game is alive.
 */
using Shogi.Game.Art;
using Shogi.Game.Ui;
using Shogi.Stage;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Every widget in every state.</summary>
public class ComponentsSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("components", canvas => ComponentsStage.Draw(canvas, page =>
        {
            page.Add(new UiGround());
            Buttons(page);
            Choices(page, 614);
            Fields(page, 774);
            Signs(page);
        })),
    ];

    private static void Buttons(Node page)
    {
        // The order must match the state numbers that Posed understands, as the column index
        // serves for both.
        string[] states = ["標準", "ホバー", "押下", "無効", "フォーカス"];
        (string Name, ButtonKind Kind, string Text)[] kinds =
        [
            ("主要", ButtonKind.Primary, "対局開始"), ("通常", ButtonKind.Normal, "感想戦"), ("静か", ButtonKind.Quiet, "やめる"),
            ("危険", ButtonKind.Danger, "投了する"), ("報酬", ButtonKind.Reward, "受け取る"),
        ];
        Icon[] icons = [Icon.Home, Icon.Flip, Icon.Star, Icon.Gift, Icon.Undo];
        page.Add(new UiText(20, 32, "部品 一", 28, font: Font.SerifBold));
        for (int i = 0; i < 5; i++) page.Add(new UiText(143 + i * 126, 62, states[i], 18, Tone.Soft, TextAlign.Centre));
        float y = 82;
        foreach (var (name, kind, text) in kinds)
        {
            page.Add(new UiText(20, y + 34, name, 20, font: Font.SerifBold));
            // A button starts at 86 and is 114 wide, so its middle is 143, where the column's
            // heading is centred.
            for (int i = 0; i < 5; i++) page.Add(new Posed(86 + i * 126, y, 114, text, kind, Icon.None, i) { Size = 23 });
            y += 88;
        }
        page.Add(new UiText(20, y + 34, "図形", 20, font: Font.SerifBold));
        // After five rows of 88 y is 522, so these buttons end at 594, just above Choices at 614.
        // At 72 wide they start at 107 to keep the same middle of 143.
        for (int i = 0; i < 5; i++) page.Add(new Posed(107 + i * 126, y, 72, "", ButtonKind.Normal, icons[i], i) { Size = 24 });
    }

    private static void Choices(Node page, float y)
    {
        page.Add(new UiText(20, y + 28, "切替", 20, font: Font.SerifBold));
        page.Add(new UiToggle(86, y + 28, on: true));
        page.Add(new UiToggle(176, y + 28));
        page.Add(new UiToggle(266, y + 28, on: true) { Enabled = false });
        page.Add(new UiCheckbox(626, y + 28, "", on: true));
        page.Add(new UiSegmented(20, y + 72, 332, 72, ["先手", "後手", "振り駒"]));
        page.Add(new UiTabs(368, y + 72, 332, 70, ["対局", "詰将棋", "棋譜"]));
    }

    private static void Fields(Node page, float y)
    {
        page.Add(new UiDropDown(20, y, 332, 72, ["平手"]));
        page.Add(new UiTextField(368, y, 332, 72, "名前を入力"));
        var name = page.Add(new UiTextField(368, y + 84, 332, 72, "") { Text = "あおい" });
        page.Add(new UiTextField(368, y + 168, 332, 72, "") { Text = "あお い！", Problem = "記号は使えません" });
        page.Add(new UiSlider(390, y + 312, 288, .62f));
        page.Add(new UiProgress(368, y + 364, 332, value: .45f));
        // The opened list hangs over the left column, which is kept free below this point.
        page.Add(new UiDropDown(20, y + 84, 332, 72, ["香落ち", "飛車落ち", "二枚落ち"], 2)).Open();
        // Focus comes first because the key goes to the focused field, where End puts the caret
        // behind the text.
        App.Current.Input.SetFocus(name);
        App.Current.Input.KeyDown(new KeyEvent(Key.End));
    }

    private static void Signs(Node page)
    {
        page.Add(new Picture(0, 1170, 720, 110, (canvas, _) =>
        {
            // Counts up through the enum from Home, twelve to a row, so it relies on 24 values in
            // sequence; icon 13 is the second of the second row, at x 104.7 and y 76.
            for (int i = 0; i < 24; i++) Icons.Draw(canvas, Icon.Home + i, 48 + i % 12 * 56.7f, 26 + i / 12 * 50, 34, Palette.Ink);
        }));
    }

    /// <summary>A button held in one of its states.</summary>
    private sealed class Posed : UiButton
    {
        /// <summary>
        /// The state is set directly, without a pointer or real focus, so five buttons can show
        /// five states at once. State 0 leaves the button as it was built.
        /// </summary>
        public Posed(float x, float y, float width, string text, ButtonKind kind, Icon icon, int state) : base(x, y, width, 72, text, kind, icon)
        {
            if (state == 1) OnHover(true);
            Pressed = state == 2;
            Enabled = state != 3;
            FocusSeen = state == 4;
        }
    }
}
