using Shogi.Game.Art;
using Shogi.Game.Board;
using Shogi.Game.Ui;

namespace Shogi.Game.Tsume;

/// <summary>The tutorial as it is seen: a real game with both hands, the pages below it, and the cover that leaves only the right move lit.</summary>
public sealed class TutorialScreen : ProblemScreen
{
    private readonly TutorialMode _mode;
    private readonly TutorialCover _cover;
    private readonly TutorialTextDialog _pages;

    public TutorialScreen(TutorialMode mode) : base(mode, Localization.Label("tsume.tutorial"), Icon.Back, TableGeometry.Tutorial)
    {
        _mode = mode;
        _cover = Add(new TutorialCover(Game, Board));
        Corner.BringToFront();
        _pages = Add(new TutorialTextDialog(mode.NextPage));
        this.Follow(Game, Follow);
    }

    private void Follow()
    {
        _pages.Show(_mode.Page);
        _cover.Show(Game.WaitsForPerson ? _mode.Asked : null);
    }
}
