/*
 * Pages through three rules of the stacking game, each a text with a looping scene above it. Turn
 * sets the film's page first and then takes the text and the page number from it. Film works out
 * each scene from its page and running time alone, and Projector moves that time on and wraps it
 * at the end of the loop.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Stacking;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Stacking;

/// <summary>The three things to know, each shown by a small moving picture.</summary>
internal sealed class RuleDialogOnStackShogi : ColumnDialog
{
    private static readonly string[] Texts = ["1193", "1194", "1195"];

    private readonly Film _film = new();
    private readonly UiText _ruleText, _pageNumberText;

    public RuleDialogOnStackShogi() : base(Localization.Label("stack.rules"))
    {
        Body.Put(_film);
        _ruleText = Body.Put(new UiText(0, 0, "", 24, Tone.Mid, TextAlign.Centre) { Fit = TextFit.Wrap, LineHeight = 36, Height = 116 });
        _pageNumberText = new UiText(0, 0, "", 26, align: TextAlign.Centre, font: Font.SansBold) { Height = 76 };
        Body.Put(new UiAcross(new UiButton(0, 0, 0, 76, Icon.Prev) { Clicked = () => Turn(-1) }, _pageNumberText, new UiButton(0, 0, 0, 76, Icon.Step) { Clicked = () => Turn(1) }));
        Body.Buttons(CloseButton());
        Turn(0);
    }

    private void Turn(int by)
    {
        // Adding the length keeps the sum from going negative: back from page 0 gives (0 - 1 + 3)
        // % 3 = 2.
        _film.Show((_film.Page + by + Texts.Length) % Texts.Length);
        (_ruleText.Text, _pageNumberText.Text) = (Localization.Label(Texts[_film.Page]), $"{_film.Page + 1}/{Texts.Length}");
    }

    private sealed class Film : Node
    {
        private const float Length = 3.2f, Cell = 84, Floor = 270;

        private float _time;

        public Film() : base(0, 0, 592, 340) => Attach(new Projector(this));

        public int Page { get; private set; }

        public void Show(int page) => (Page, _time) = (page, 0);

        protected override void Draw(SKCanvas canvas)
        {
            canvas.Save();
            canvas.ClipRound(Box, 16);
            canvas.DrawColor(Palette.Rgb(0xCFDCE2));
            LandArt.DrawBoard(canvas, SKRect.Create(146, Floor, 300, 80));
            float middle = Width / 2, standing = Floor - 40;
            switch (Page)
            {
                case 0:
                    Piece(KOMAINF.KI, middle - 90, standing);
                    // Carried left, then right: at .7 s this piece is 35 - 110 = -75 from the
                    // middle, at 1.4 s +70. It drops from 1.6 s on.
                    Piece(KOMAINF.GI, middle + 70 * Part(0, 1.4f) - 110 * MathF.Sin(MathF.PI * Part(0, 1.4f)), 60 + (standing - 60) * Fall(1.6f, 2.1f));
                    break;
                case 1:
                    // The fall below ends at the same 1.3 s, so the two pieces give way to the
                    // promoted one as they meet.
                    bool merged = _time > 1.3f;
                    Piece(merged ? KOMAINF.TO : KOMAINF.FU, middle, standing + 2);
                    if (!merged) Piece(KOMAINF.FU, middle, 60 + (standing - 132) * Fall(.9f, 1.3f), 180);
                    else Piece(KOMAINF.KI, middle + 50, -60 + standing * Fall(1.7f, 2.2f), 40);
                    break;
                default:
                    Piece(KOMAINF.OU, middle, standing - 2);
                    // The board ends at 446 and this piece comes down centred on 456, so it slips
                    // off: sideways to 516 and from 232 down to 422, below the picture's 340.
                    Piece(KOMAINF.KE, middle + 160 + 60 * Part(1.3f, 2.2f), 60 + (standing - 58) * Fall(.8f, 1.3f) + 190 * Fall(1.3f, 2.2f), 150 * Fall(1.3f, 2.2f));
                    if (_time > 2.2f) Icons.Draw(canvas, Icon.Close, middle + 220, Floor + 16, 64, Palette.Shu, 3);
                    break;
            }
            canvas.Restore();

            void Piece(KOMAINF piece, float x, float y, float degrees = 0) => TumblingArt.Draw(canvas, StackShogiView.Style, (int)piece, x, y, Cell, degrees);
        }

        /// <summary>
        /// 0 before the span and 1 after it; Part(1.3f, 2.2f) at 1.75 s is .5.
        /// </summary>
        private float Part(float from, float to) => Math.Clamp((_time - from) / (to - from), 0, 1);

        /// <summary>
        /// Squared, so a fall gathers speed: after half the time a quarter of the way is done.
        /// </summary>
        private float Fall(float from, float to) => Part(from, to) * Part(from, to);

        private sealed class Projector(Film film) : Component
        {
            protected override void Step()
            {
                film._time = (film._time + (float)App.Current.Clock.Delta) % Length;
                film.Invalidate();
            }
        }
    }
}
