/*
 * Draws a table of buttons, one row for each kind and one column for each state, with a last row
 * of buttons that carry only an icon. Real buttons are forced into a state by Posed, so their own
 * drawing code is what the page shows.
 */
using Shogi.Game.Art;
using Shogi.Game.Shell.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Tests.Gallery;

/// <summary>Every widget in every state.</summary>
public class ComponentsSheet : IGallerySheet
{
    public IEnumerable<GalleryPage> Pages =>
    [
        new("components", canvas => ComponentsStage.Draw(canvas, Buttons)),
    ];

    private static void Buttons(Node page)
    {
        // The order must match the state numbers in Posed, because the column index is passed on
        // as the state.
        string[] states = ["標準", "ホバー", "押下", "無効", "フォーカス"];
        (string Name, ButtonKind Kind, string Text)[] kinds =
        [
            ("主要", ButtonKind.Primary, "対局開始"), ("通常", ButtonKind.Normal, "感想戦"), ("静か", ButtonKind.Quiet, "やめる"),
            ("危険", ButtonKind.Danger, "投了する"), ("報酬", ButtonKind.Reward, "受け取る"),
        ];
        Icon[] icons = [Icon.Home, Icon.Flip, Icon.Star, Icon.Gift, Icon.Undo];
        page.Add(new UiText(20, 32, "部品 一", 28, face: Face.SerifBold));
        for (int i = 0; i < 5; i++) page.Add(new UiText(143 + i * 126, 62, states[i], 18, Tone.Soft, TextAlign.Centre));
        float y = 82;
        foreach (var (name, kind, text) in kinds)
        {
            page.Add(new UiText(20, y + 34, name, 20, face: Face.SerifBold));
            for (int i = 0; i < 5; i++) page.Add(new Posed(86 + i * 126, y, 114, text, kind, Icon.None, i) { Size = 23 });
            y += 88;
        }
        page.Add(new UiText(20, y + 34, "図形", 20, face: Face.SerifBold));
        // The narrower icon buttons start at 107 instead of 86, which keeps their centres under
        // the headings: 107 + 36 and 86 + 57 are both 143.
        for (int i = 0; i < 5; i++) page.Add(new Posed(107 + i * 126, y, 72, "", ButtonKind.Normal, icons[i], i) { Size = 24 });
    }

    /// <summary>A button held in one of its states.</summary>
    private sealed class Posed : UiButton
    {
        public Posed(float x, float y, float width, string text, ButtonKind kind, Icon icon, int state) : base(x, y, width, 72, text, kind, icon)
        {
            // State 0 matches none of these tests and leaves the button enabled and at rest.
            if (state == 1) OnHover(true);
            Pressed = state == 2;
            Enabled = state != 3;
            FocusSeen = state == 4;
        }
    }
}
