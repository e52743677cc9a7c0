using Shogi.Game.Art;
using Shogi.Game.Avatars;
using Shogi.Game.Board;
using Shogi.Game.Help;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Online;

/// <summary>The wait for an opponent: a board to play the computer on, the commonest openings, and tips.</summary>
internal sealed class WaitingScreen : Node
{
    private Node _table;

    public WaitingScreen(Match match) : base(0, 0, App.CanvasWidth, App.CanvasHeight)
    {
        Add(new UiGround());
        var info = OnlineManager.OnlineInfoJson;
        // One list alone would look as if the other had failed.
        bool known = info is { favoriteSenkeiInfoList: [_, ..], highwinSenkeiInfoList: [_, ..] };
        Add(new OpeningList(44, 946, "online.wait.favourite", known ? info.favoriteSenkeiInfoList! : [], row => (row.count, info.allSenkeiCount)));
        Add(new OpeningList(366, 946, "online.wait.best", known ? info.highwinSenkeiInfoList! : [], static row => (row.win, row.count)));
        if (match.FriendMode) AddNote(Localization.GetText("online.wait.password", match.FriendPassword), "online.wait.password.text");
        else if (Backend.Connection.IsHome) AddNote(Localization.Label("online.home"), "online.home.short");
        else if (TipsManager.IsOffered) Add(new TipsManager(44, 1116, 632) { InOrder = true });
        else AddNote(Localization.Label("online.wait.note"), "online.wait.note.text");
        Add(new WaitMatchingDialog(match, info.matching_time));
        _table = Add(NewTable());
    }

    private void AddNote(TextSource title, string text)
    {
        var card = Add(new UiCard(44, 1116, 632, 126, 14) { Colour = Palette.GoldTint });
        card.Add(new UiText(22, 28, title, 24, Palette.GoldDeep, font: Font.SerifBold, max: 588));
        card.Add(new UiParagraph(22, 50, 588, Localization.Label(text), 22, 32, Palette.Ink));
    }

    private Node NewTable()
    {
        var (table, game) = (new Node(0, 0, Width, Height), new WaitingGame());
        game.Start();
        table.Attach(new BoardRunner(game));
        var board = table.Add(new BoardView(game, TableGeometry.Review.Lowered(26)));
        board.Strips[0].Player = SaveData.UserName;
        board.Strips[0].Level = OnlineProfile.Rank(SaveData.OnlineRank).Name;
        board.Strips[1].Player = Localization.Label("setup.computer");
        board.Strips[1].Level = PlayerNames.Level(game.OpponentLevel);
        if (Developer.DebugMode)
        {
            table.Add(new DeveloperRow(
                ("Win", () => game.GameEnd(new(EndReason.Mate, 1))), ("Lose", () => game.GameEnd(new(EndReason.Mate, 0))),
                ("Speed", () => game.turnInterbalTime = game.turnInterbalTime > 0 ? 0 : .5)));
        }
        table.Add(new PromotionDialog(game, board));
        table.Add(new ResultWord(game));
        table.Add(new Result(game, () =>
        {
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

        protected override IEnumerable<UiButton> Ways() =>
            [Way("online.wait.again", Icon.Retry, _again, ButtonKind.Primary), Way("online.wait.stop", Icon.Home, OnlineManager.RunLeave)];
    }
}
