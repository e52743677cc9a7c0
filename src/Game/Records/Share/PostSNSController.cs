using Shogi.Game.Backend;
using Shogi.Game.Board;
using Shogi.Game.Store;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;
using VK;

namespace Shogi.Game.Records;

/// <summary>A finished game on a board of its own, where the player picks a position to share.</summary>
public sealed class PostSNSController : GameControllerBase
{
    private readonly bool _practice, _friend;
    private readonly string _opponentGenerateId;

    /// <summary>The positions that the play history has heard of, by their number of moves.</summary>
    private readonly HashSet<int> postCount = [];

    private PostSNSController(KifuData record, bool practice, string opponentGenerateId, bool friend)
    {
        (kifuData, _practice, _opponentGenerateId, _friend) = (record, practice, opponentGenerateId, friend);
        Start();
        ShowRecord(record.kifu, record.teai, last: record.count).SkipToGameEndTurn();
    }

    /// <summary>The panel lies over the screen of now.</summary>
    public static bool isActive => Shown?.IsOpen == true;

    public KifuData kifuData { get; }

    public override BoardKind Kind => BoardKind.Inset;
    public override int PersonSide => kifuData.order == 1 ? 1 : 0;

    public string myRankStr => RankName(kifuData.player1level);

    /// <summary>What stands for the opponent where no name may: the rank, or the computer with its level.</summary>
    public string opponentRankStr => !_practice ? RankName(kifuData.player2level)
        : IsBetweenPersons ? RecordWords.Opponent(-1)
        : "CPU " + Localization.GetText("27") + RecordWords.LevelName(kifuData.player2level);

    /// <summary>None in a game on this machine.</summary>
    public string? opponentNameStr => _practice ? null : kifuData.player2Name;

    /// <summary>The move shown last; at the end of the game, its result.</summary>
    public string kifuText => gameTurn == 0 ? "" : Record!.AtEnd ? ResultLine : LastMove();

    /// <summary>The words that go with the picture. No name enters them.</summary>
    public string PostText
    {
        get
        {
            string handicap = Localization.GetText(Kyokumen.TeaiNameStringKeyList[Teai]), link = ServerSave.StorePage is { } page ? $"\n{page.AbsoluteUri}" : "";
            // Of two persons at one table either may be the one who shares.
            if (IsBetweenPersons) return Localization.GetText("share.persons", ResultLine, link, handicap);
            string mine = PlayerNames.Side(PersonSide, Teai), theirs = PlayerNames.Side(1 - PersonSide, Teai);
            return Localization.GetText(Result switch { Outcome.Won => "844", Outcome.Lost => "845", _ => "share.drawn" }, opponentRankStr) + (_practice
                ? Localization.GetText("843", mine, theirs, opponentRankStr, link, handicap)
                : Localization.GetText("842", mine, myRankStr, theirs, opponentRankStr, link, handicap));
        }
    }

    private static SharePanel? Shown => App.Current.Scenes.Root!.Children.OfType<SharePanel>().FirstOrDefault();

    private bool IsBetweenPersons => _practice && kifuData.player2level < 0;
    private Outcome Result => (Outcome)kifuData.result;

    private string ResultLine => Result is Outcome.Won or Outcome.Lost
        ? Localization.GetText("846", PlayerNames.Side(Result == Outcome.Won ? PersonSide : 1 - PersonSide, Teai))
        : Localization.GetText("share.draw");

    /// <summary>Shows the panel over the screen of now. It is made at the first call and comes back as it was left.</summary>
    /// <param name="record">With both players' names and levels.</param>
    /// <param name="practice">A game on this machine.</param>
    public static void DisplayPostSNS(KifuData record, bool practice, string opponentGenerateId = "", bool friend = false)
    {
        var panel = Shown ?? App.Current.Scenes.Root!.Add(new SharePanel(new(record, practice, opponentGenerateId, friend)));
        panel.Open();
    }

    public override void PlayerTypeInitialize() => Array.Fill(playerTypes, PlayerType.Player);

    /// <summary>Tells the play history that the position shown has been shared, unless it knows.</summary>
    public void Report()
    {
        if (!postCount.Add(gameTurn)) return;
        GameHistory.InsertPostSNS(
            SaveData.GenerateId, _opponentGenerateId, _friend ? 1 : 0, kifuData.player1level, kifuData.player2level, kifuData.result, kifuData.order,
            gameTurn, Record!.AtEnd ? 1 : 0, platform: 0, Developer.DebugMode ? 1 : 0, ApplicationExtensions.Version);
    }

    private static string RankName(int index) => MyPageData.RankMaster[Math.Clamp(index, 0, MyPageData.RankMaster.Count - 1)].Name;

    private string LastMove()
    {
        var (before, mover) = (gameProgram.kyokumen.Clone(), (gameTurn - 1) % 2);
        before.Back(mover, log[^1]);
        var legal = before.LegalMoves(mover);
        return log[^1].PrintKifuForSNS(1 - mover, before, legal, legal.Length, gameTurn > 1 ? log[^2]._to : default);
    }
}
