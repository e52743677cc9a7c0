using System.Collections;
using Shogi.Game.Board;
using Shogi.Game.Ui;
using Shogi.Rules;
using Shogi.Stage;

namespace Shogi.Game.Tsume;

/// <summary>The first problem, led by the hand: before each turn some pages to read, then only the right move can be played. Nothing of it is kept.</summary>
public sealed class TutorialMode() : TsumeMode(StageManager.GetTutorialTumeshogiData())
{
    /// <summary>The keys of the pages before each of the three moves, and after the mate.</summary>
    private static readonly string[][] Groups = [["222", "223", "224", "225"], ["226"], ["227", "228"], ["229", "230", "231"]];

    private readonly Queue<string> _pages = new();
    private Action? _afterPages;

    /// <summary>The key of the page that is being read.</summary>
    public string? Page => _pages.TryPeek(out string? page) ? page : null;

    /// <summary>The move that the person is asked for now.</summary>
    public GameProgram.Te? Asked { get; private set; }

    public override BoardKind Kind => BoardKind.Tutorial;

    protected override int StageNumber => -1;

    public static void Start() => new TutorialMode().Show();

    public void NextPage()
    {
        if (_pages.TryDequeue(out _) && _pages.Count == 0) _afterPages?.Invoke();
        Game.Touch();
    }

    public override void BeforeTurn(Action start)
    {
        Asked = null;
        // It is looked for while the pages are read.
        var mate = Game.IsPersonToMove ? Game.FindCheckmate(Game.MovesLeft) : null;
        Read(Game.nowTumeTurn - 1, () => Game.Run(Turn()));

        IEnumerator Turn()
        {
            if (mate is not null)
            {
                yield return mate;
                if (mate is { IsCompletedSuccessfully: true, Result.Moves: [var first, ..] }) Asked = first;
                else Log.Info("答えがない　または取得してない");
            }
            start();
        }
    }

    public override bool Allows(GameProgram.Te te) => Asked is not { } asked || te == asked;

    public override void Ended(bool solved)
    {
        Asked = null;
        Read(Groups.Length - 1, Leave);
    }

    public override void Leave()
    {
        TsumeReports.PlayingTime(Game);
        SceneChanger.SceneChangeStart(Scene.StageSelect);
    }

    protected override Node Begin() => new TutorialScreen(this);

    private void Read(int group, Action after)
    {
        foreach (string page in Groups[Math.Clamp(group, 0, Groups.Length - 1)]) _pages.Enqueue(page);
        _afterPages = after;
        Game.Touch();
    }
}
