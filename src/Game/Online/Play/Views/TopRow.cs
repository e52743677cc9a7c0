/*
 * Chooses what stands in the row above the board. All banners are built once and stay in the tree;
 * a single Follow handler picks at most one from the match's phase, the long thought, the study
 * and the turn, and switches the others off. The turn's own banner always stays and gives up width
 * when another needs the space. A notice about the line hides the chosen banner, though the turn
 * keeps its short form beneath it.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>The row above the board: the turn, one banner beside it, and over both what has to be said about the line.</summary>
internal sealed class TopRow : Node
{
    public TopRow(OnlineGameController game) : base(0, 0, App.CanvasWidth, 96)
    {
        var turn = Add(new OnlineMoveInfo(game));
        Banner ready = Says("match.waiting"), sent = Says("match.claiming"), thinks = Says("match.thinking"), first = FirstMove(), study = StudyTools(game);
        Banner warning = new Warning(game.LongThought);
        Banner[] all = [ready, sent, thinks, first, study, warning];
        foreach (var banner in all) Add(banner);
        // Built before the handler below is registered, since that handler reads notice.Active,
        // which the notice sets in a handler of its own.
        var notice = Add(new NoticeBanner(game));
        this.Follow(game, () =>
        {
            // The order matters, as the first match wins: a pending resignation goes before a
            // study, and a study before the opponent's thinking, during which it takes place.
            // Waiting after a comeback matches no banner and ends as null. The first-move hint is
            // reached only on the player's own turn, with nothing played and no comeback.
            var shown = game.Phase switch
            {
                MatchPhase.Waiting when !game.comebacked => ready,
                MatchPhase.Claiming => sent,
                not MatchPhase.Playing => null,
                _ when game.LongThought.UntilResignation is not null => warning,
                _ when game.Study.From is not null => study,
                _ when game.SideOnTurn != game.PersonSide => thinks,
                _ => game is { Played: 0, comebacked: false } ? first : null,
            };
            // What lies under the notice is out of the keyboard's reach too.
            foreach (var banner in all) banner.Active = banner == shown && !notice.Active;
            // The turn starts at 8, so 268 ends it at 276, short of the banner at 288. With no
            // banner it takes the whole row of 704.
            turn.Width = shown is null ? 704 : 268;
        });
    }

    /// <summary>
    /// The text is centred at 212, half of the banner's default width of 424.
    /// </summary>
    private static Banner Says(string key)
    {
        var banner = new Banner(Palette.Paper, Palette.Line);
        banner.Add(new UiText(212, 38, Localization.Label(key), 24, Tone.Soft, TextAlign.Centre, Font.SerifBold, 392));
        return banner;
    }

    private static Banner FirstMove()
    {
        var banner = new Banner(Palette.GoldTint, Palette.Gold);
        banner.Add(new Picture(40, 8, 60, 60, static (canvas, box) => PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, PieceCode.Pawn, box.MidX, box.MidY, 56)));
        banner.Add(new UiText(246, 38, Localization.Label("match.first"), 27, Palette.GoldDeep, TextAlign.Centre, Font.SerifBold, 290));
        return banner;
    }

    /// <summary>
    /// Builds the tools for a study, all of which act on the game or its Study; the banner only
    /// mirrors IsLocked and keeps no state.
    /// </summary>
    private static Banner StudyTools(OnlineGameController game)
    {
        var banner = new Banner(Palette.AiTint, OnlineMoveInfo.AiLine);
        banner.Add(new UiText(56, 38, Localization.Label("match.study"), 24, Palette.Ai, TextAlign.Centre, Font.SerifBold, 88));
        UiButton[] tools =
        [
            new SmallTool(108, 98, "match.study.reset", Icon.Undo) { Clicked = game.Study.Reset },
            new SmallTool(212, 98, "match.study.flip", Icon.Flip) { Clicked = game.Flip },
            new SmallTool(316, 98, "match.study.lock", Icon.Lock) { Clicked = () => game.Study.Lock(true) },
        ];
        foreach (var tool in tools) banner.Add(tool);
        // Takes the exact place of the three tools, from 108 to 316 + 98 = 414, because they are
        // never shown together with it.
        var unlock = banner.Add(new SmallTool(108, 306, "match.study.unlock", Icon.Lock) { Clicked = () => game.Study.Lock(false) });
        return banner.Follow(game, () =>
        {
            unlock.Active = game.Study.IsLocked;
            foreach (var tool in tools) tool.Active = !unlock.Active;
        });
    }

    private sealed class SmallTool(float x, float width, string key, Icon icon) : UiButton(x, 7, width, 64, Localization.Label(key), icon: icon, size: 20)
    {
        /// <summary>
        /// Leaves 42 of the width to the icon and the edges, so a button of 98 has 56 for its
        /// label.
        /// </summary>
        protected override float TextRoom => Width - 42;
    }

    /// <summary>Counts down to the resignation of a player who gives no sign of life.</summary>
    private sealed class Warning : Banner
    {
        /// <summary>
        /// The last whole second read; a new picture is needed only when it changes, not in every
        /// frame.
        /// </summary>
        private int _seconds;

        public Warning(LongThought thought) : base(Palette.ShuTint, Palette.Shu)
        {
            Add(new UiButton(240, 7, 176, 64, Localization.Label("match.think"), ButtonKind.Primary, Icon.Clock, 23) { Clicked = thought.Declare });
            Run(Count());

            System.Collections.IEnumerator Count()
            {
                while (true)
                {
                    // Cuts off the fraction, so 9.7 seconds show as 9. When nothing is pending the
                    // last number is kept, which isn't seen because TopRow hides the banner then.
                    if (thought.UntilResignation is { } rest) Change(ref _seconds, (int)rest);
                    yield return null;
                }
            }
        }

        protected override string Shows => $"{_seconds}";

        protected override void Draw(SKCanvas canvas)
        {
            base.Draw(canvas);
            WithNumber("955", _seconds, 21, 36, Font.SansBold, 212, TextAlign.Left).Draw(canvas, 18, 41, Palette.Shu);
        }
    }
}
