using Shogi.Game.Board;
using Shogi.Game.LocalGame;
using Shogi.Game.Tests.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tests.LocalGame;

/// <summary>The whole game at the table, played as a person plays it: by clicks on what is to be seen.</summary>
internal static class LocalTable
{
    /// <summary>The game with computer players that answer at once.</summary>
    public static Headless Start(Action<IPreferences>? prepare = null, FakePlayers? players = null)
    {
        var profile = new Profile();
        prepare?.Invoke(profile);
        var game = GameTest.Start(profile);
        GameMoveController.UsualPlayers = players ?? new FakePlayers();
        return game;
    }

    /// <summary>Goes from the set-up to the table with the choices as they are.</summary>
    public static GameController Begin(this Headless game)
    {
        game.App.Scenes.Load(Scene.NormalTikyokuSetup);
        game.Wait(.1);
        SetUpManager.GameStartButton();
        game.WaitFor(() => game.App.Scenes.Active == Scene.NormalGame);
        return game.Game();
    }

    public static GameController Game(this Headless _) => (GameController)GameMoveController.Instance!;

    /// <summary>Clicks a square, given by its file and rank.</summary>
    public static void TapSquare(this Headless game, string square)
    {
        var board = game.All<BoardView>().First();
        var place = board.PlaceOf(game.Game().Panel(KyokumenUtil.ConvertPos(square)));
        game.Tap(place.MidX, place.MidY);
    }

    /// <summary>Plays a move by two clicks.</summary>
    public static void Move(this Headless game, string from, string to)
    {
        game.TapSquare(from);
        game.TapSquare(to);
    }

    /// <summary>Plays any legal move by clicks, the answer to the promotion question too.</summary>
    public static void Play(this Headless game, GameProgram.Te move)
    {
        var table = game.All<PlayLayout>().First();
        var from = table.Board.PlaceOf(game.Game().Origin(move));
        var to = table.Board.PlaceOf(game.Game().Panel(move._to));
        game.Tap(from.MidX, from.MidY);
        game.Tap(to.MidX, to.MidY);
        if (!game.Game().komaNariCheck) return;
        game.Wait(.25);
        var sheet = table.Question.Sheet.CanvasBox;
        game.Tap(sheet.Left + (move.promote ? 146 : 390), sheet.Top + 180);
    }

    /// <summary>Lets the person mate at once and waits.</summary>
    public static void Mate(this Headless game, double seconds)
    {
        game.Wait(2.5);
        var table = game.Game();
        // The king alone in its corner; the gold on 3a goes to 2a or the one in hand drops beside it.
        var board = table.gameProgram.kyokumen.Board;
        for (int dan = 1; dan <= 9; dan++)
            for (int suji = 1; suji <= 9; suji++) board[dan][suji] = KOMAINF.EMPTY;
        Put("11", KOMAINF.EOU);
        Put("13", KOMAINF.KI);
        Put("23", KOMAINF.GI);
        Put("59", KOMAINF.OU);
        table.gameProgram.kyokumen.Hand[0][(int)KOMAINF.KI] = 1;
        table.TeBufUpdate();
        table.BoardRewrite();
        table.InsertKoma(table.handPanels[0][(int)KOMAINF.KI]);
        game.TapSquare("12");
        game.Wait(seconds);

        void Put(string square, KOMAINF piece)
        {
            var place = KyokumenUtil.ConvertPos(square);
            board[place.dan][place.suji] = piece;
        }
    }
}
