/*
 * Lays out the slip for one fortune and hands its buttons the callbacks it was given. The
 * constructor works out the height, puts a Paper in the frame, adds the rows and perhaps the
 * suggestion to it, and sets the buttons below. Paper draws the borders, title, flowers, grade and
 * name. Nothing here closes the dialog: in DivineManager the callbacks for dismissing and for
 * following do that, and HideVideo is called once the gift has been doubled.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Lettering;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Shell;

/// <summary>The paper with a fortune: its grade, its name, four pieces of advice and perhaps a way to play.</summary>
public sealed class FortuneSlip : DialogOpenClose
{
    /// <summary>
    /// Four rows of 82 from 372 put RowsEnd at 700; the suggestion's place and the paper's height
    /// are counted from there.
    /// </summary>
    private const float PaperWidth = 608, RowsTop = 372, RowHeight = 82, RowsEnd = RowsTop + 4 * RowHeight, SuggestionHeight = 214;

    private readonly UiButton _video = DivineRewardDialog.VideoButton();

    /// <param name="follow">Null for a slip without a suggestion.</param>
    /// <param name="video">Null when the gift can't be doubled.</param>
    public FortuneSlip(Divine divine, Action dismissed, Action? follow, Action? video) : base(.72f)
    {
        Back = dismissed;
        // The paper is 730 high, or 958 with a suggestion. The 116 are the gap of 28 and the 88 of
        // the buttons below it, so paper and buttons are centred together.
        float height = RowsEnd + 30 + (follow is null ? 0 : SuggestionHeight + 14), top = MathF.Round((App.CanvasHeight - height - 116) / 2);
        var paper = Frame.Add(new Paper(divine, top, height));
        (string Label, string Advice)[] rows = [("play", divine.battleText), ("growth", divine.growthText), ("spirit", divine.spiritText), ("strategy", divine.strategyText)];
        foreach (var (at, row) in rows.Index()) AddRow(paper, RowsTop + at * RowHeight, row.Label, row.Advice, ruled: at < rows.Length - 1);
        if (follow is not null) AddSuggestion(paper, divine.recommendMode, follow);
        (_video.Clicked, _video.Active) = (video, video is not null);
        // Narrower when it shares the line with the video button.
        var close = new UiButton(0, 0, video is null ? 320 : 220, 88, Localization.Label("common.close")) { Clicked = dismissed };
        Frame.Add(new UiAcross(close, _video)).SetBox(paper.X, top + height + 28, PaperWidth, 88);
        close.Attach<FirstFocus>();
    }

    public void HideVideo() => _video.Active = false;

    private static void AddRow(Node paper, float y, string label, string advice, bool ruled)
    {
        // In the paper's coordinates: a margin of 42, the label, then a gap of 16. In English the
        // advice starts at 170 and has 608 - 40 - 170 = 398 to wrap in; otherwise it starts at 134
        // and has 434.
        float width = Language.IsEnglish ? 112 : 76, left = 42 + width + 16;
        paper.Add(new Picture(42, y, PaperWidth - 84, RowHeight, (canvas, box) =>
        {
            canvas.FillRound(SKRect.Create(0, box.MidY - 21, width, 42), 8, Palette.GoldTint);
            canvas.Write(Localization.GetText("fortune." + label), width / 2, box.MidY, 24, Palette.GoldDeep, TextAlign.Centre, Font.SerifBold, width - 14, fit: TextFit.OneLine);
            if (ruled) canvas.Line(0, box.Bottom, box.Right, box.Bottom, Palette.Line, 1.5f);
        }));
        paper.Add(new UiText(left, y + RowHeight / 2, Localization.Label(advice), 23, max: PaperWidth - 40 - left) { Fit = TextFit.Wrap, LineHeight = 30 });
    }

    private static void AddSuggestion(Node paper, RecommendMode mode, Action follow)
    {
        // Tsume takes the default arm, and so would a mode added later without an arm of its own.
        var (key, piece) = mode switch
        {
            RecommendMode.Online => ("264", PieceCode.Rook),
            RecommendMode.Normal => ("476", PieceCode.Bishop),
            _ => ("2", PieceCode.Gold),
        };
        string name = Localization.GetText(key);
        var box = paper.Add(new Picture(32, RowsEnd + 10, PaperWidth - 64, SuggestionHeight, (canvas, box) =>
        {
            canvas.FillRound(box, 14, Palette.Sunk);
            PieceArt.Draw(canvas, PieceStyle.Japanese, piece, 76, 136, 112);
        }));
        box.Add(new UiText(box.Width / 2, 42, Localization.GetText("1311", name), 25, Tone.Text, TextAlign.Centre, Font.SerifBold, box.Width - 40));
        box.Add(new UiButton(150, 84, 370, 104, Localization.Label("fortune.follow"), ButtonKind.Primary, Icon.Play, 30) { Clicked = follow });
    }

    private sealed class Paper : Node, IPaper
    {
        private readonly Divine _divine;

        public Paper(Divine divine, float top, float height) : base((App.CanvasWidth - PaperWidth) / 2, top, PaperWidth, height) => (_divine, Touchable) = (divine, true);

        protected override float KeptMargin => 66;

        protected override void Draw(SKCanvas canvas)
        {
            float middle = Width / 2;
            canvas.ShadowRound(Box, 8, 10, 18, .45);
            canvas.FillRound(Box, 8, Palette.Paper);
            canvas.StrokeRound(SKRect.Inflate(Box, -12, -12), 2, Palette.Rgb(0xB58C36), 2.2f);
            canvas.StrokeRound(SKRect.Inflate(Box, -18, -18), 1, Palette.Rgb(0xB58C36), 1.1f);
            canvas.FillRound(SKRect.Create(middle - 110, 0, 220, 56), 0, Palette.Shu);
            canvas.Write(Localization.GetText("fortune.title"), middle, 28, 29, FortuneArt.OnRed, TextAlign.Centre, Font.SerifBold, 196, tracking: 3);
            for (int flower = 0; flower < 4; flower++)
            {
                // Rank 0 colours one flower and rank 3 all four, so even the lowest grade has one
                // in colour.
                bool reached = flower <= _divine.Rank;
                canvas.Plum(middle + (flower - 1.5f) * 66, 104, 26, reached ? 0xD9593Fu : 0xE9DFCB, reached ? 0xF4D27Au : 0xF7F1E4);
            }
            // The text key holds the name of the enum member, as in fortune.Kichi, so renaming a
            // member also needs a new key.
            BigWord.Draw(canvas, Localization.GetText($"fortune.{_divine.Grade}"), middle, 220, 146, Palette.Ink, Width - 110);
            canvas.Write(Localization.GetText(_divine.fortune), middle, 338, 30, Palette.GoldDeep, TextAlign.Centre, Font.SerifBold, Width - 90, tracking: 1);
        }
    }
}
