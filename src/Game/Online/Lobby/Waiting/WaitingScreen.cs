/*
 * Puts together what the player sees while a match is sought: a practice board, two cards of
 * openings, tips and the curtain with the way out. The curtain follows the match, while the board
 * runs its own game beside it. NewTable builds the board with everything that belongs to one game
 * under a single node, so another game means destroying that node and building the next. Escape
 * and the result dialog work on whichever table is current.
 */
using System.Diagnostics.CodeAnalysis;
using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The wait for an opponent: a board to play the computer on, the player's own openings, and tips.</summary>
internal sealed class WaitingScreen : Node
{
    /// <summary>Seconds for which it is told how to meet somebody, before the tips begin.</summary>
    private const float NoteTime = 10;

    /// <summary>
    /// The table and its game are replaced together for each new game; code that outlives a game
    /// must read these fields afresh.
    /// </summary>
    private Node _table;
    private WaitingGame _game;

    public WaitingScreen(Match match) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        var info = OnlineManager.OnlineInfoJson;
        // One list alone would look as if the other had failed.
        bool known = info is { favoriteSenkeiInfoList: [_, ..], highwinSenkeiInfoList: [_, ..] };
        // The two shares differ: here the games with an opening out of all games, in the next card
        // the wins out of the games with that opening. 12 of 40 games gives 30%.
        Add(new OpeningList(44, 946, "online.wait.favourite", known ? info.favoriteSenkeiInfoList! : [], row => (row.count, info.allSenkeiCount)));
        Add(new OpeningList(366, 946, "online.wait.best", known ? info.highwinSenkeiInfoList! : [], static row => (row.win, row.count)));
        // The note on a home connection goes before the one on a friend's password; a plain search
        // has none and begins with the tips.
        TipsMaster? note = Backend.Connection.IsHome ? Note("online.home", "online.home.short")
            : match.FriendMode ? Note("online.wait.note", "online.wait.password.text") : null;
        Add(new TipsManager(44, 1116, 632) { InOrder = true, First = note });
        var curtain = Add(new WaitMatchingDialog(match, info.matching_time));
        _table = Add(NewTable());
        // The first Escape drops a piece picked up on the board, the next one tries to cancel,
        // which does nothing while the curtain forbids it. The lambda reads the field, not a
        // local, and so reaches the game now on the table.
        EscapeManager.Instance!.EscapeAction += () =>
        {
            if (_game.HasSelection) _game.DropSelection();
            else curtain.MatchingCancel();
        };
    }

    private static TipsMaster Note(string title, string text) => new(0, Localization.Label(title), Localization.Label(text), NoteTime);

    [MemberNotNull(nameof(_game))]
    private Node NewTable()
    {
        var (table, game) = (new Node(0, 0, Width, Height), _game = new WaitingGame());
        // The game is started before the runner and the board are given it.
        game.Start();
        table.Attach(new BoardRunner(game));
        var board = table.Add(new BoardView(game, TableGeometry.Review.Lowered(26)));
        board.Strips[0].Player = SaveData.UserName;
        board.Strips[0].Level = OnlineProfile.Rank(SaveData.OnlineRank).Name;
        board.Strips[1].Player = Localization.Label("setup.computer");
        board.Strips[1].Level = PlayerNames.Level(game.OpponentLevel);
        if (Developer.DebugMode)
        {
            // The number in the verdict is the side that loses, so 1 is a win for the player.
            // These go through GameEnd and change the stored level like a real result.
            table.Add(new DeveloperRow(
                ("Win", () => game.GameEnd(new(EndReason.Mate, 1))), ("Lose", () => game.GameEnd(new(EndReason.Mate, 0))),
                ("Speed", () => game.turnInterbalTime = game.turnInterbalTime > 0 ? 0 : .5)));
        }
        table.Add(new PromotionDialog(game, board));
        table.Add(new ResultWord(game));
        table.Add(new Result(game, () =>
        {
            // The old node takes its board, runner and dialogs with it. The new game reads the
            // level that GameEnd has just stored.
            _table.Destroy();
            _table = Add(NewTable());
        }));
        return table;
    }

    private sealed class Result : ResultDialog
    {
        private readonly Action _again;

        public Result(WaitingGame game, Action again) : base(game)
        {
            _again = again;
            // Over the note, as nothing else here can be done without for a moment.
            Restore.SetBox(44, 1116, 632, 126);
        }

        /// <summary>
        /// Playing again leaves the search untouched; stopping leaves the match itself, not just
        /// the practice game.
        /// </summary>
        protected override IEnumerable<UiButton> Ways() =>
            [Way("online.wait.again", Icon.Retry, _again, ButtonKind.Primary), Way("online.wait.stop", Icon.Home, OnlineManager.RunLeave)];
    }
}
