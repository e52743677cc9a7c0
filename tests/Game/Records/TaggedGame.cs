/*
 * Sets up an online game on the test server and drives its review, for tests about tags. The
 * constructor names the user, puts the fake computer in place and stores the game; Tag then writes
 * tags straight into the tables, and Open or OpenList brings up a scene. Review and Play need the
 * scene that Open brings up.
 */
using Shogi.Game.Board;
using Shogi.Game.Records;
using Shogi.Game.Store;
using Shogi.Game.Tests.Board;
using Shogi.Game.Ui;
using Shogi.Server.Hub;
using Shogi.Stage;

namespace Shogi.Game.Tests.Records;

/// <summary>An online game between the player and Haru on the check's server, with tags on it.</summary>
internal sealed class TaggedGame
{
    /// <summary>Another way on after the second move.</summary>
    public const string Exchange = "8822UM3122GI0045KA";

    private readonly Headless _stage;
    private readonly string _playId;
    private readonly int _side;

    /// <param name="side">The player's.</param>
    public TaggedGame(Headless stage, int side = 0, string kifu = SampleGames.SidePawn, int teai = 0)
    {
        (_stage, _side, SaveData.UserName) = (stage, side, "あおい");
        GameMoveController.UsualPlayers = Computer;
        (Me, Haru) = (OnlineGames.Me(), OnlineGames.Other("Haru", 24));
        // The first player given to Keep is the one who moves first, so side 1 puts Haru there.
        _playId = side == 0 ? OnlineGames.Keep(Me, Haru, kifu: kifu, teai: teai) : OnlineGames.Keep(Haru, Me, kifu: kifu, teai: teai);
    }

    public Player Me { get; }
    public Player Haru { get; }
    public FakePlayers Computer { get; } = new() { Value = 500 };

    public OnlineKansouGameController Review => _stage.Find<OnlineKansouGameScreen>().Game;

    /// <summary>Puts a tag into the tables unchecked, as another server might have.</summary>
    public int Tag(Player writer, int turn, string line = "", string comment = "x", int likes = 0)
    {
        Earn(writer, likes);
        // The record id and the time are taken from the stored game of the player's side; Single
        // fails the test if there is no such row.
        return GameTest.Server.Query<int>("""
            insert into tags (record_id, account_id, name, rank, turn, line, comment, like_count, at)
            select id, @Account, @Name, @Rank, @turn, @line, @comment, @likes, at from online_records where play_id = @playId and play_order = @side returning id
            """, new { writer.Account, writer.Profile.Name, writer.Profile.Rank, turn, line, comment, likes, playId = _playId, side = _side }).Single();
    }

    /// <summary>
    /// Adds to what the writer already has: 3 likes and then 2 make 5, and 0 still creates the row.
    /// </summary>
    public static void Earn(Player writer, int likes) => GameTest.Server.Execute("""
        insert into earned_likes (account_id, like_count) values (@Account, @likes) on conflict (account_id) do update set like_count = earned_likes.like_count + @likes
        """, new { writer.Account, likes });

    public void Open(int turn = 0)
    {
        GameFetch.OfSide(_stage.App.Persistent, _playId, 0, _side, static row => OnlineKansouGameController.Open(row));
        _stage.Arrive(Scene.OnlineKansouGame);
        Review.Record!.SkipToTurn(turn);
        _stage.Step();
    }

    public void OpenList(bool own)
    {
        OnOffLineKifuManager.currentTabType = own ? KifuPlaySetUpManager.TabType.TagOwner : KifuPlaySetUpManager.TabType.TagAll;
        SceneChanger.SceneChangeStart(Scene.KifuplaySetUp);
        _stage.Arrive(Scene.KifuplaySetUp);
    }

    /// <summary>Clicks each, and waits for what it brings.</summary>
    public void Tap(params ReadOnlySpan<string> all)
    {
        foreach (string what in all)
        {
            _stage.Tap(what);
            _stage.Settle();
            _stage.Wait(.6);
            // The wait may set off more work, which has to finish before the next click.
            _stage.Settle();
        }
    }

    /// <summary>Plays the moves of a record text on the board, without their clicks.</summary>
    public void Play(string moves)
    {
        // The new moves are read behind those already in the log, and the first gameTurn moves are
        // then skipped. With two moves in the log at turn 2, Exchange leaves three to play. Skip
        // takes the turn once, before the loop's own moves change it.
        foreach (var te in Rules.KifuUtility.StringToKifu(TaikyokuLogManager.KifuToString(Review.log) + moves).Skip(Review.gameTurn))
        {
            // The move read from the text is exchanged for the board's legal one; an illegal move
            // fails the test here.
            Assert.True(Review.gameProgram.kyokumen.TryFindLegal(Review.gameProgram.gameSengo, te, out var legal));
            Review.Move(legal);
            _stage.Wait(.6);
        }
    }
}
