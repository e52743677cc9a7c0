/*
 * Presents both players with their sides and, in some matches, the handicap between two kings. The
 * cards and the handicap's name are prepared in the constructor; from then on the game's phase
 * alone opens and closes the dialog. Pose animates both, with part running between 0 for hidden
 * and 1 for fully shown.
 */
using Shogi.Game.Art;
using Shogi.Game.Art.Pieces;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using SkiaSharp;

namespace Shogi.Game.Online;

/// <summary>Introduces the two players, until the first clock runs.</summary>
internal sealed class VersusDialog : DialogOpenClose
{
    private const float Left = 32;

    private readonly OnlineVsProfile _enemy, _own;

    public VersusDialog(OnlineGameController game) : base(.8f)
    {
        // Going back must not close it, since the phase decides when it goes.
        ClosesOnBack = false;
        _enemy = Frame.Add(new OnlineVsProfile(Left, 92) { Side = SideOf(1 - game.PersonSide) }.Initialize(game.Enemy));
        _own = Frame.Add(new OnlineVsProfile(Left, 752) { Side = SideOf(game.PersonSide) }.Initialize(OnlineProfile.UserInit()));
        // Empty for friends' games, after a comeback and for other room types; DrawBetween then
        // leaves out the label.
        string handicap = game is { FriendMode: false, comebacked: false, Match.CurrentRoomType: 1 } ? HandicapName(game) : "";
        Frame.Add(new Picture(0, 528, Width, 224, (canvas, _) => DrawBetween(canvas, handicap)) { KeepPicture = true });
        this.Follow(game, () =>
        {
            if (game.Phase == MatchPhase.Introducing) Open();
            else Close();
        });

        (TextSource, bool) SideOf(int side) => (new TextSource(() => game.SideName(side)), side == 1);
    }

    protected override void Pose(float part)
    {
        BackFilter.Alpha = Frame.Alpha = part;
        // The cards slide in from opposite sides: at part 0 the opponent's is at 392 and the
        // player's at -328, and both end at 32. Once the dialog is no longer open they stay put
        // and only fade.
        if (IsOpen) (_enemy.X, _own.X) = (Left + 360 * (1 - part), Left - 360 * (1 - part));
    }

    /// <summary>It is settled by the room's first game. To move first is a handicap too, when the weaker of two who are far apart has it.</summary>
    private static string HandicapName(OnlineGameController game)
    {
        // Later games of the room reuse the name stored by the first, even if the ratings have
        // moved since.
        if (OnlineManager.PlayIdCount > 0) return OnlineManager.Online_TeaiName;
        // Positive when the side that moves first has the lower rate. With 1500 for the opponent,
        // 1200 for the player and isSente true it is 300; if isSente is false it is -300.
        int lead = (game.Enemy.rate - SaveData.OnlineRate) * (game.isSente ? 1 : -1);
        // Counts only in a game with Teai 0, and needs both a gap of 200 in rate and two ranks
        // between the players.
        bool firstMoveGiven = game.Teai == 0 && lead >= 200 && Math.Abs(game.Enemy.rank - SaveData.OnlineRank) >= 2;
        return OnlineManager.Online_TeaiName = Localization.GetText(firstMoveGiven ? "953" : Kyokumen.TeaiNameStringKeyList[game.Teai]);
    }

    private static void DrawBetween(SKCanvas canvas, string handicap)
    {
        foreach (float x in (float[])[Left, 560])
        {
            canvas.Line(x, 109, x + 128, 109, Palette.GoldOnDark, 2);
            canvas.Line(x, 115, x + 128, 115, Palette.GoldOnDark.Fade(.6), 1);
        }
        DrawKing(232, 90, PieceCode.OtherSide(PieceCode.King));
        DrawKing(488, 134, PieceCode.King);
        canvas.Write(Language.Pick("対", "対", "对"), 360, 110, 76, Palette.Paper, TextAlign.Centre, Font.SerifBold);
        if (handicap.Length == 0) return;
        // The text counts for at most 150, so the label never grows wider than 186; a longer name
        // has to fit into the room given to Write.
        float width = Math.Min(Fonts.Width(handicap, 22, Font.SansBold), 150) + 36;
        // Centred at 348, the same point as the text below.
        canvas.FillRound(SKRect.Create(360 - width / 2 - 12, 170, width, 40), 20, Palette.GoldTint);
        canvas.Write(handicap, 348, 190, 22, Palette.GoldDeep, TextAlign.Centre, Font.SansBold, width - 20, fit: TextFit.OneLine);

        void DrawKing(float x, float y, int king)
        {
            canvas.Save();
            canvas.RotateDegrees(10, x, y);
            PieceArt.Draw(canvas, (PieceStyle)SaveData.LooksOfKoma, king, x, y, 112);
            canvas.Restore();
        }
    }
}
